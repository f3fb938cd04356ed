/*
 * Fills the pause between the last units and the bosses. In its first frame it schedules the roar,
 * takes the remaining units off each team and stores their number as the bonus that BossHealth
 * reads. After that it only counts down. Removing PreFightBossPhase at the end lets the wave clock
 * and the boss schedule go on.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Waves;

/// <summary>Sacrifices all units that are still on the board before the bosses come, which makes the bosses stronger.</summary>
public sealed class PreFightBossPhaseSystem : EntitySystem
{
    /// <summary>
    /// With 5 souls and a boss of 1000 health, the bonus is 0.100005 * 1000 = 100.005, which
    /// BossHealth truncates to 100. The small surplus over 0.02 keeps rounding errors from costing
    /// a point there.
    /// </summary>
    private const float ExtraLifePerUnit = 0.020001f;

    private Filter _teams = null!;

    public override void Awake()
    {
        base.Awake();
        _teams = World.Filter.With<Team>().With<TeamUnits>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PreFightBossPhase>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var phase = ref entity.Get<PreFightBossPhase>();
        phase.LastTime -= deltaTime;
        if (!phase.SacrificingInitialized)
        {
            phase.SacrificingInitialized = true;
            var roar = World.CreateEntity();
            roar.Set(new PlaySoundRequest { Sound = ESound.Battle_BossSpawn });
            roar.Set(new Delay { DelayTime = phase.LastTime - BossMeal.RoarSeconds });
            foreach (var team in _teams) Sacrifice(team);
        }
        if (phase.LastTime <= 0) entity.Remove<PreFightBossPhase>();
    }

    private static void Sacrifice(Entity team)
    {
        var units = team.Get<TeamUnits>().Units;
        var souls = new List<Entity>();
        // Runs backwards because RemoveAt moves the later units down.
        for (var i = units.Length - 1; i >= 0; i--)
        {
            var unit = units[i];
            // A unit that was killed late in the last frame still pays its killer.
            if (unit.IsValid() && (unit.Has<Boss>() || unit.IsDying())) continue;
            units.RemoveAt(i);
            // Units that are gone or already being cleared leave the list, but don't count as
            // souls.
            if (!unit.IsValid() || unit.Has<ClearEntity>()) continue;
            unit.Set<ClearEntity>();
            souls.Add(unit);
        }
        // Needs the final count, hence a loop of its own. Three souls arrive after 0.9, 2.1 and
        // 3.3 seconds.
        foreach (var (i, unit) in souls.Index()) unit.Set(new CreateSoulTrailFlag { Seconds = BossMeal.GetArrival(i, souls.Count) });
        team.Set(new SacrificingBossExtraLife { ExtraLifeMultiplier = souls.Count * ExtraLifePerUnit, Souls = souls.Count });
    }
}
