/*
 * Turns the sacrifice of units before a boss fight into things to see and hear. A flagged unit
 * sends out a pooled light that flies to the boss gate of its own side, or to the start of the
 * other side's road. Before the fight, one system creates a counter entity per side, and another
 * advances its time and plays a sound when the boss swells. The two share
 * BossHpCounterTextStarted: while one exists, no more are created, and the Souls stored at its
 * creation decide how the swells are counted. Soul trails and boss displays both get their place
 * from GetBossGate.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Battle.View;
using Corvane.Battle.View.Board;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Waves;

/// <summary>Makes the soul of a unit fly to where the boss will come out, or over to the other side.</summary>
public sealed class CreateSoulTrailSystem(BattleTemplates templates) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<CreateSoulTrailFlag>().With<PositionComponent>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var flight = entity.Get<CreateSoulTrailFlag>();
        // The flag goes as soon as it is read, so a unit sends out one soul per flag. The steps
        // below work with the local copy.
        entity.Remove<CreateSoulTrailFlag>();
        var (from, to) = (
            entity.Get<PositionComponent>().Position,
            flight.Crosses ? entity.GetTeam(opposite: true).Get<UnitPath>().Path[0].Position : entity.GetTeam().Get<UnitPath>().GetBossGate());
        var template = templates.GetShot(flight.Crosses ? "ghost" : "soul");
        var light = World.Single<ObjectPool>().GetObject(template, from);
        var soul = World.CreateEntity();
        soul.Set(new PoolData { SceneObject = light, Template = template });
        soul.Set(new TransformComponent { Transform = light.Transform });
        soul.Set(new PositionComponent { Position = from });
        // The speed follows from the distance, so the flight takes the same time however long the
        // way is: 12 units in 1.5 seconds give a speed of 8.
        soul.Set(new MoveSpeed { Speed = Vector3.Distance(from, to) / flight.Seconds });
        soul.Set(new MoveDestination { Destination = to });
        soul.Set<ClearReachPoint>();
    }
}

/// <summary>Shows the coming boss and its growing health on each side, while units are sacrificed to it.</summary>
public sealed class BossHpGrowerTextInitializerSystem(BattleTemplates templates) : EntitySystem
{
    private Filter _teams = null!, _shown = null!;

    public override void Awake()
    {
        base.Awake();
        _teams = World.Filter.With<Team>().With<InTeam>().With<UnitPath>().Build();
        _shown = World.Filter.With<BossHpCounterTextStarted>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<PreFightBossPhase>().With<PVPWavesData>().With<CommonWavesData>().With<ComingBoss>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Counters are looked for before the loop, so all sides get theirs in the same update. A
        // null or empty list of bosses ends here too; of several bosses, the first is shown.
        if (!_shown.IsEmpty || entity.Get<ComingBoss>().PickedBosses is not [var boss, ..]) return;
        foreach (var team in _teams)
        {
            var wave = entity.Get<PVPWavesData>().WaveConfigs[team.Get<Team>().Id];
            var health = wave.GetBossHpAtTime(entity.Get<CommonWavesData>().TimeSinceStartWave);
            var template = templates.GetBossHealth(boss);
            var counter = World.CreateEntity();
            counter.Set(new BossHpCounterTextStarted
            {
                DefaultStartBossHp = health,
                ActuallyStartBossHp = BossHealth.Get(team, health * boss.HealthFactor),
                Souls = team.Has<SacrificingBossExtraLife>() ? team.Get<SacrificingBossExtraLife>().Souls : 0,
            });
            counter.Set(team.Get<InTeam>());
            counter.Set(new ClearEntityTimer { LastTimeAlive = entity.Get<PreFightBossPhase>().LastTime });
            var shown = World.Single<ObjectPool>().GetObject(template, team.Get<UnitPath>().GetBossGate());
            shown.Get<ComingBossView>()?.Show(counter);
            counter.Set(new PoolData { SceneObject = shown, Template = template });
        }
    }
}

/// <summary>Updates how often the coming bosses have swelled from the souls.</summary>
public sealed class BossHpGrowerTextUpdaterSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<BossHpCounterTextStarted>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Taken by reference, so that the new time and swells are kept in the component.
        ref var counter = ref entity.Get<BossHpCounterTextStarted>();
        counter.CurrentTime += deltaTime;
        var swells = BossMeal.GetSwells(counter.CurrentTime, counter.Souls);
        // Time grows with every update, but swells change in steps. Without this check the sound
        // would start again each frame. A jump from 2 to 4 plays one sound, with 4.
        if (swells == counter.Swells) return;
        counter.Swells = swells;
        entity.PlayOwnSound(ESound.Battle_BossSwells, swells);
    }
}

internal static class BossGateExtensions
{
    /// <summary>
    /// Share of the way from the first path point to the second: if they are 10 apart, the boss
    /// stands 3 from the first. The path needs at least two points.
    /// </summary>
    private const float Place = 0.3f;

    /// <summary>Where a boss is shown before it comes: beside the portal, on the first part of the road.</summary>
    public static Vector3 GetBossGate(this in UnitPath path) => Vector3.Lerp(path.Path[0].Position, path.Path[1].Position, Place);
}
