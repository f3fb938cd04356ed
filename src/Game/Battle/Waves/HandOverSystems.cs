using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Waves;

/// <summary>Makes killed units come over to the other side, if their kind does so. Their souls fly there first.</summary>
public sealed class PVPSpawnOnUnitDieSystem(BattleSetup setup) : EntitySystem
{
    private const float Delay = 0.5f, SoulSeconds = 0.8f;

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<DeathAnnounced>().With<HealthValue>().With<UnitConfigLink>().With<PositionComponent>().With<InTeam>()
            .Without<Boss>().Without<NcPortalProcess>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (setup.IsLesson || !entity.IsDying()) return;
        if (!entity.Get<UnitConfigLink>().Config.NeedToSpawnOpponentAfterDeath) return;
        var request = World.CreateEntity();
        request.Set<PVPSpawnOpponentUnitOnUnitDie>();
        request.Set(new Delay { DelayTime = Delay });
        request.Set(entity.Get<UnitConfigLink>());
        request.Set(entity.Get<InTeam>());
        request.Set(entity.Get<PositionComponent>());
        request.Set(new CreateSoulTrailFlag { Seconds = SoulSeconds, Crosses = true });
        entity.PlayOwnSound(ESound.Battle_SoulFliesOver);
    }
}

/// <summary>Adds killed units to those that wait for a gap on the other side's road, when their souls have arrived.</summary>
public sealed class PVPSpawnOpponentUnitOnUnitDieSystem : EntitySystem
{
    private Filter _spawners = null!;

    public override void Awake()
    {
        base.Awake();
        _spawners = World.Filter.With<PVPUnitSpawn>().With<InTeam>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<PVPSpawnOpponentUnitOnUnitDie>().With<UnitConfigLink>().With<InTeam>().Without<ClearEntity>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (World.First<GameState>() is not { } state || state.Has<Pause>()) return;
        foreach (var spawner in _spawners)
            if (!spawner.InSameTeam(entity) && !state.Has<FightBossPhase>())
                spawner.Get<PVPUnitSpawn>().NeedToSpawnUnitsFromOpponent.Add(entity.Get<UnitConfigLink>().Config);
        entity.Set<ClearEntity>();
    }
}

/// <summary>Counts down until a unit from the other side may enter the road.</summary>
public sealed class UnitSpawnDelayTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PVPUnitSpawn>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!World.IsPaused()) entity.Get<PVPUnitSpawn>().LastOpponentSpawnTimeDelay -= deltaTime;
    }
}

public static class HandOverExtensions
{
    /// <summary>
    /// The length of a frame in seconds. The time has to be followed frame by frame, since a gap between two units is sometimes hardly long
    /// enough for a third one.
    /// </summary>
    private const float Step = 1 / 60f;

    /// <summary>How many units from the other side still find a gap between this side's own units before the bosses come.</summary>
    /// <param name="waiting">How many units would like to come.</param>
    public static int CountGuests(this Entity team, int waiting)
    {
        var state = team.World!.First<GameState>();
        if (waiting == 0 || state is null || !state.Has<PVPWavesData>() || !state.Get<PVPWavesData>().HasWave || state.Has<FightBossPhase>()) return 0;
        var (wave, spawn, guests) = (state.Get<PVPWavesData>().WaveConfigs[team.Get<Team>().Id], team.Get<PVPUnitSpawn>(), 0);
        var (own, special, delay) = (spawn.UnitSpawnedByCurve, spawn.SpecialSpawnedUnits.Count, spawn.LastOpponentSpawnTimeDelay);
        for (var time = state.Get<CommonWavesData>().TimeSinceStartWave; time <= state.Get<PVPWavesData>().LastUnitTime && guests < waiting; time += Step)
        {
            var due = wave.CountDue(time, own);
            var isSpecial = special < wave.SpecialSpawnUnits.Count && wave.SpecialSpawnUnits[special].TimeSpawn <= time;
            if (due > 0 || isSpecial) delay = spawn.DefaultOpponentSpawnTimeDelay;
            else if (delay <= 0) (guests, delay) = (guests + 1, spawn.DefaultOpponentSpawnTimeDelay);
            (own, special, delay) = (own + due, special + (isSpecial ? 1 : 0), delay - Step);
        }
        return guests;
    }
}
