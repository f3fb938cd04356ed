using Corvane.Battle.Components;
using Corvane.Battle.Equipment;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Rewards;

/// <summary>Sets how much mana a carrier has with it: the later the wave, the more.</summary>
public sealed class MutagenTransporterUnitInitializeSystem : EntitySystem
{
    private const int ManaForWave = 150;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<MutagenTransporter>().With<MutagenTransporterNotInitialized>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Get<MutagenTransporter>().Value = World.Single<CommonWavesData>().WaveNumber * ManaForWave;
        entity.Remove<MutagenTransporterNotInitialized>();
    }
}

/// <summary>
/// Pays the mana of a killed carrier to the side that it attacked. In co-op, a carrier that attacks both sides pays it to each of them.
/// </summary>
public sealed class FragMutagenTransporterInitializerSystem(GameConfig config) : EntitySystem
{
    private Filter _teams = null!;

    public override void Awake()
    {
        base.Awake();
        _teams = World.Filter.With<Team>().With<InTeam>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<FragEvent>().With<MutagenTransporter>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var team in _teams)
            if (team.InSameTeam(entity)) Pay(entity, team);
    }

    private void Pay(Entity entity, Entity team)
    {
        var gain = (float)entity.Get<MutagenTransporter>().Value;
        if (entity.Has<LastHitTowerId>() && team.Has<ManaRewardModificationWithEquipment>())
            gain *= 1 + team.GetEquipmentBonus<ManaRewardModificationWithEquipment>(
                config.TowersConfig.GetConfigByTowerId(entity.Get<LastHitTowerId>().TowerId).FactionType);

        var reward = team.GainMana(gain);
        reward.SetComponentFromEntity<PositionComponent>(entity);
        reward.Set<SoundGetMutagenRequest>();
        reward.Set(new BountyFlag { Carrier = entity.Get<UnitConfigLink>().Config });
    }
}
