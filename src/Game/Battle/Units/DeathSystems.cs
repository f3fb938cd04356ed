using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

// When a unit's health has run out, it is reported, shown dying and cleared by these systems, in the same frame. If it dies too late in the
// frame to be reported, it waits for the next one: its death would pay nothing otherwise.

/// <summary>Raises a <see cref="FragEvent"/> for each unit whose health has run out.</summary>
public sealed class NsFragEventSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<HealthValue>().Without<HealthNotInitialized>().Without<NcPortalProcess>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<HealthValue>().Value > 0)
        {
            entity.Remove<DeathAnnounced>();
            return;
        }
        // Some units stay on the board without health, but they are reported only once.
        if (entity.Has<DeathAnnounced>()) return;
        entity.Set<DeathAnnounced>();
        var frag = World.RaiseEvent(new FragEvent());
        frag.Set(new TargetEntity { Target = entity });
        frag.SetComponentFromEntity<PositionComponent>(entity);
        frag.SetComponentFromEntity<UnitConfigLink>(entity);
        frag.SetComponentFromEntity<InTeam>(entity);
        frag.SetComponentFromEntity<CommonUnit>(entity);
        frag.SetComponentFromEntity<MutagenTransporter>(entity);
        frag.SetComponentFromEntity<LastHitTowerId>(entity);
        frag.SetComponentFromEntity<ShowManaRewardOnUnit>(entity);
        // Nobody has killed a unit that has reached the house.
        if (!entity.Has<UnitReachTarget>()) frag.SetComponentFromEntity<AbilityLink>(entity);
    }
}

/// <summary>Keeps the scene object of a dead unit on the board for a moment, for its last animation.</summary>
public sealed class UnitDeathProcessSystem : EntitySystem
{
    private const float Seconds = 0.5f, BossSeconds = 2;

    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<HealthValue>().With<DeathAnnounced>().With<UnitAnimatorLink>().With<TransformComponent>().With<InTeam>().Without<NcPortalProcess>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<HealthValue>().Value > 0) return;
        var longer = entity.Has<UnitConfigLink>() ? entity.Get<UnitConfigLink>().Config.KillAnimationLengthDelta : 0;
        var death = World.CreateEntity();
        death.Set<DeathProcess>();
        death.Set(entity.Get<TransformComponent>());
        death.Set(entity.Get<UnitAnimatorLink>());
        death.Set(entity.Get<InTeam>());
        death.Set(new ClearEntityTimer { LastTimeAlive = (entity.Has<Boss>() ? BossSeconds : Seconds) + longer });
        death.SetComponentFromEntity<PoolData>(entity);
        entity.Get<UnitAnimatorLink>().Animator.SetDeath(bursts: entity.Has<Boss>() && !entity.Has<UnitReachTarget>());
        entity.Remove<TransformComponent>();
        entity.Remove<PoolData>();
    }
}

/// <summary>Marks units whose health has run out for clearing.</summary>
public sealed class MarkClearZeroHealthEntity : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<HealthValue>().With<DeathAnnounced>().With<PositionComponent>().With<InTeam>().Without<NcPortalProcess>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<HealthValue>().Value > 0) return;
        entity.Set<ClearEntity>();
        entity.GetTeam().Get<TeamUnits>().Units.Remove(entity);
        if (entity.Has<CommonUnit>()) entity.GetTeam(opposite: true).Get<TeamUnits>().Units.Remove(entity);
        World.CreateVfx(VfxIds.UnitDie, entity.Get<PositionComponent>().Position);
        if (entity.Has<MutagenTransporter>() || entity.Has<RacketeerPuddleManaEffect>())
            World.CreateVfx(VfxIds.SpreadOutMutagen, entity.Get<PositionComponent>().Position);
    }
}

/// <summary>Gives new units the armour of their wave.</summary>
public sealed class UnitArmorInitializeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<Unit>().With<ArmorNotInitializedFlag>().With<Buffs>().With<InTeam>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (World.First<PVPWavesData>() is not { } state || !state.Get<PVPWavesData>().HasWave) return;
        entity.Remove<ArmorNotInitializedFlag>();
        var armor = state.Get<PVPWavesData>().WaveConfigs[entity.GetTeam().Get<Team>().Id].Armor;
        if (armor == 0) return;
        entity.Get<Buffs>().Buffers!.Add(new NcUnitArmorBuff { ArmorValue = armor });
        entity.Set<ChangedBuffsFlag>();
    }
}
