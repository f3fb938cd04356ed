using Corvane.Battle.Components;
using Corvane.Battle.Equipment;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Rewards;

/// <summary>Sets how much mana the death of a new unit will pay, by the number of the wave.</summary>
public sealed class ManaRewardInitializerSystem(GameConfig config) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ManaRewardNotInitialized>().With<ManaReward>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (World.First<CommonWavesData>() is not { } state) return;
        var (rewards, wave) = (config.ResourcesConfig.ManaConfig, state.Get<CommonWavesData>().WaveNumber);
        entity.Get<ManaReward>().Value = entity.Has<Boss>() ? rewards.GetBossReward(wave) : rewards.GetUnitReward(wave);
        entity.Remove<ManaRewardNotInitialized>();
    }
}

/// <summary>Works out how much mana a killed unit pays, with all bonuses, and has it paid.</summary>
public sealed class FragManaRewardInitializerSystem(GameConfig config) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<FragEvent>().With<TargetEntity>().Without<ManaReward>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TargetEntity>().Target is not { } unit || !unit.IsValid() || !unit.Has<ManaReward>()) return;
        var reward = unit.Get<ManaReward>();
        var team = unit.GetTeam();
        if (unit.Has<ManaRewardAdd>()) reward.Value += unit.Get<ManaRewardAdd>().Value;
        if (unit.Has<ManaRewardMultiplier>()) reward.Value *= unit.Get<ManaRewardMultiplier>().Value;
        if (unit.Has<LastHitTowerId>() && team.Has<ManaRewardModificationWithEquipment>())
        {
            var faction = config.TowersConfig.GetConfigByTowerId(unit.Get<LastHitTowerId>().TowerId).FactionType;
            reward.Value *= 1 + team.GetEquipmentBonus<ManaRewardModificationWithEquipment>(faction);
        }
        if (team.Has<DnaMoreMutagenForZombie>()) reward.Value += team.Get<DnaMoreMutagenForZombie>().Value;

        entity.Set(reward);
        entity.Set(unit.GetTeam(opposite: reward.IsReverseTeamRewards).Get<InTeam>());
        entity.Set<ManaAddRequest>();
        entity.SetComponentFromEntity<ShowManaRewardOnUnit>(unit);
    }
}

/// <summary>Pays mana for a Scientist that a boss has destroyed, as much as for a merged one.</summary>
public sealed class BossRemoveTowerEventManaRewardSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.On<RemoveTowerEvent>().With<TargetEntity>().With<KilledByBossTag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TargetEntity>().Target is not { } tower || !tower.IsValid() || !tower.Has<AbilityList>()) return;
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
        {
            if (ability.IsValid() && ability.Has<NcScientist>())
                tower.GetTeam().GainMana(ability.Get<NcScientist>().MutagenReward, tower.Get<TransformComponent>().Position);
        }
    }
}

/// <summary>Adds gained mana to what a side has. All mana is gained in this way.</summary>
public sealed class ManaRewardSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ManaReward>().With<InTeam>().On<ManaAddRequest>();

    protected override void Update(Entity entity, float deltaTime) =>
        entity.GetTeam().Get<Mana>().Value += entity.Get<ManaReward>().Value;
}

/// <summary>Plays a sound when the player gains mana beside the usual.</summary>
public sealed class SoundGetMutagenSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<SoundGetMutagenRequest>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime) => entity.PlayOwnSound(ESound.Battle_ExtraMutagen);
}

internal static class ManaRewardExtensions
{
    /// <summary>Multiplies the mana that the unit's death will pay. Several factors are multiplied with each other.</summary>
    public static void MultiplyManaReward(this Entity unit, float factor)
    {
        var own = unit.Has<ManaRewardMultiplier>() ? unit.Get<ManaRewardMultiplier>().Value : 1;
        unit.Set(new ManaRewardMultiplier { Value = own * factor });
    }
}
