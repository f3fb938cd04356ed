/*
 * Runs four powerups that act on enemy units or send more of them, with one update for each
 * matching powerup entity. Two make a lasting change: they look through the units in each update,
 * skip those already marked by a tag or a buff, and undo the change once the powerup entity
 * carries ClearEntity. The other two run on timers in the powerup's own component, which stand
 * still in a pause. They leave the work itself to others, through tags and spawn requests.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Powerups;

/// <summary>Takes a share of their health from all enemies. They don't get it back when the powerup ends.</summary>
public sealed class SluggishZombiesPowerupSystem : LastingPowerupSystem<SluggishZombiesPowerup>
{
    private const float HealthLeft = 0.75f;

    /// <summary>
    /// Units still marked HealthNotInitialized are left for a later update. The applied tag keeps
    /// the factor from being multiplied in again each frame, which would leave 0.75, then 0.5625 of
    /// the health.
    /// </summary>
    protected override FilterBuilder Untouched(FilterBuilder filter) =>
        filter.With<Unit>().With<HealthValue>().Without<HealthNotInitialized>().Without<SluggishZombiesPowerupAppliedTag>();

    protected override FilterBuilder Changed(FilterBuilder filter) => filter.With<SluggishZombiesPowerupAppliedTag>();

    protected override void Change(Entity entity)
    {
        // Scaling both values keeps their ratio: 80 of 100 becomes 60 of 75.
        ref var health = ref entity.Get<HealthValue>();
        (health.StartValue, health.Value) = (health.StartValue * HealthLeft, health.Value * HealthLeft);
        if (entity.Has<UnitAnimatorLink>()) entity.Get<UnitAnimatorLink>().Animator.SetSluggish(true);
        entity.Set<SluggishZombiesPowerupAppliedTag>();
    }

    protected override void TakeBack(Entity entity)
    {
        if (entity.Has<UnitAnimatorLink>()) entity.Get<UnitAnimatorLink>().Animator.SetSluggish(false);
        entity.Remove<SluggishZombiesPowerupAppliedTag>();
    }
}

/// <summary>Makes all enemies faster, and gives them running shoes.</summary>
public sealed class SportsZombiesPowerupSystem : EntitySystem
{
    private const float Percent = 25;

    private Filter _units = null!;

    public override void Awake()
    {
        base.Awake();
        _units = World.Filter.With<Unit>().With<Buffs>().Without<ClearEntity>().Build();
    }

    /// <summary>
    /// Unlike the filter of PowerupSystem, this one lets ClearEntity through, because Update has to
    /// see the ending powerup to take the buffs away.
    /// </summary>
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Powerup>().With<SportsZombiesPowerup>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var isOver = entity.Has<ClearEntity>();
        foreach (var unit in _units)
        {
            // The buff itself marks a changed unit. While the powerup runs, units that have it are
            // skipped; when it is over, units without it are.
            if (unit.HasBuff<SportsZombiesEffect>() != isOver) continue;
            if (isOver) unit.RemoveBuffs(static buff => buff is SportsZombiesEffect);
            else unit.AddBuff(new SportsZombiesEffect { AccelerationPercent = Percent });
            if (unit.Has<UnitAnimatorLink>()) unit.Get<UnitAnimatorLink>().Animator.SetSport(!isOver);
        }
    }
}

/// <summary>Frees all enemies from debuffs every few seconds.</summary>
public sealed class UnstoppableZombiesPowerupSystem : PowerupSystem<UnstoppableZombiesPowerup>
{
    private const float Seconds = 2;

    private Filter _units = null!, _cured = null!;

    public override void Awake()
    {
        base.Awake();
        _units = World.Filter.With<Unit>().Without<DispelEntityTag>().Without<ClearEntity>().Build();
        _cured = World.Filter.On<EntityDispelledEvent>().Build();
    }

    protected override void Update(Entity entity, float deltaTime)
    {
        // Comes before the pause check, so cures are shown even in a pause.
        foreach (var cure in _cured)
            if (cure.Get<EntityDispelledEvent>().Entity is var unit && unit.IsValid()) World.CreateVfx(VfxIds.UnstoppablePowerup, unit, canFollowParent: true);
        if (World.IsPaused()) return;
        ref var powerup = ref entity.Get<UnstoppableZombiesPowerup>();
        powerup.Cooldown -= deltaTime;
        if (powerup.Cooldown > 0) return;
        // Restarts at the full length, so an overshoot is dropped: from -0.1 the next cure is
        // again 2 seconds away, not 1.9.
        powerup.Cooldown = Seconds;
        foreach (var unit in _units) unit.Set<DispelEntityTag>();
    }
}

/// <summary>Sends a unit with a bomb to each side every few seconds, as long as the usual enemies of a wave come.</summary>
public sealed class MoreExpensivePowerupSystem(ResourcesConfig config) : PowerupSystem<MoreExpensivePowerup>
{
    private const float Seconds = 5;

    /// <summary>
    /// First throws if no unit of this type is configured, so the system can't be created without
    /// one.
    /// </summary>
    private readonly UnitConfig _carrier = config.UnitsConfigs.UnitConfigs.First(static unit => unit.UnitType == EUnitType.BOOM);
    private Filter _teams = null!;

    public override void Awake()
    {
        base.Awake();
        _teams = World.Filter.With<Team>().With<InTeam>().Build();
    }

    protected override void Update(Entity entity, float deltaTime)
    {
        // Outside a wave both timers keep their values and go on from there in the next one.
        if (World.IsPaused() || !IsWaveComing(World.First<CommonWavesData>())) return;
        ref var carriers = ref entity.Get<MoreExpensivePowerup>();
        carriers.Delay = Math.Max(0, carriers.Delay - deltaTime);
        if (carriers.Delay > 0) return;
        // Runs only once the delay is used up. The frame that brings the delay to 0 already counts
        // towards the cooldown.
        carriers.Cooldown -= deltaTime;
        if (carriers.Cooldown > 0) return;
        carriers.Cooldown = Seconds;
        foreach (var team in _teams)
        {
            var request = World.RaiseEvent(new SpawnUnitRequest { SpawnOnSameTeam = true });
            request.Set(new UnitConfigLink { Config = _carrier });
            request.Set(team.Get<InTeam>());
        }
    }

    /// <summary>
    /// True from just after the wave's start until its last spawn: with a LastMobSpawnTime of 20 it
    /// holds at 12, but not at 0 or 20. A boss phase or a missing state gives false.
    /// </summary>
    private static bool IsWaveComing(Entity? state) =>
        state is not null && !state.Has<FightBossPhase>() && state.Get<CommonWavesData>() is { TimeSinceStartWave: > 0 } wave
            && wave.LastMobSpawnTime > wave.TimeSinceStartWave;
}
