using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Tests.Battle;

namespace Corvane.Bench.Battle;

/// <summary>Counts for each wave how many dead come over to the other side, and how much mana players get. Both sides are counted together.</summary>
internal sealed class WaveWatch(HeadlessBattle battle)
{
    private readonly Entity[] _teams = [battle.User, battle.Opponent];
    private readonly float[] _mana = new float[2];
    private readonly int[] _waiting = new int[2];

    public List<float> Crossed { get; } = [0];

    public List<float> Mana { get; } = [0];

    /// <summary>Notices what has changed. Called in each frame.</summary>
    public void Look()
    {
        var state = battle.World.First<GameState>()!;
        for (var wave = state.Get<CommonWavesData>().WaveNumber; Crossed.Count <= wave; Mana.Add(0)) Crossed.Add(0);
        for (var i = 0; i < _teams.Length; i++)
        {
            var (waiting, mana) =
                (_teams[i].Has<PVPUnitSpawn>() ? _teams[i].Get<PVPUnitSpawn>().NeedToSpawnUnitsFromOpponent.Count : 0, _teams[i].Get<Mana>().Value);
            // Units that still wait when the bosses come never cross.
            if (waiting < _waiting[i] && !state.Has<FightBossPhase>()) Crossed[^1] += _waiting[i] - waiting;
            if (mana > _mana[i]) Mana[^1] += mana - _mana[i];
            (_waiting[i], _mana[i]) = (waiting, mana);
        }
    }
}
