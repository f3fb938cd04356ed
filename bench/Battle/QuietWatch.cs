using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Tests.Battle;

namespace Corvane.Bench.Battle;

/// <summary>Measures for how much of a battle no unit is hit, and in which parts of a wave.</summary>
internal sealed class QuietWatch(HeadlessBattle battle)
{
    private readonly Filter _hits = battle.World.Filter.With<HealthChangeEvent>().Build();
    private readonly float[] _parts = new float[4];
    private float _time;
    private bool _wasHit;

    /// <summary>The time of the first hit, in seconds.</summary>
    public float First { get; private set; }

    /// <summary>
    /// The seconds in which no unit was hit, for four parts of a wave: while bosses are drawn, while units come, before the bosses, and
    /// during their fight.
    /// </summary>
    public float[] Parts => _parts;

    /// <summary>The share of the battle in which no unit was hit.</summary>
    public float Share => _time == 0 ? 0 : _parts.Sum() / _time;

    /// <summary>Notices hits. Called in each frame.</summary>
    public void Look()
    {
        if (!_hits.IsEmpty) _wasHit = true;
    }

    /// <summary>Counts the last second. Called once a second.</summary>
    public void EndSecond()
    {
        var state = battle.World.First<GameState>()!;
        if (state.Has<EndBattleState>()) return;
        _time++;
        if (First == 0 && _wasHit) First = _time;
        if (!_wasHit) _parts[state.Has<PreFightBossPhase>() ? 2 : state.Has<FightBossPhase>() ? 3 : state.Has<RandomizeBoss>() ? 0 : 1]++;
        _wasHit = false;
    }
}
