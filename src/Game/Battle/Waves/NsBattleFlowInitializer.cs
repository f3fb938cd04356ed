/*
 * Prepares a battle before its systems run. One initializer performs the opening tree, the other
 * puts clocks and counters on the GameState entity. Whether that entity gets COOPWavesData or
 * PVPWavesData decides which of the wave systems match it later.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

/// <summary>Performs the tree with which every battle begins.</summary>
public sealed class NsBattleFlowInitializer(IBuildContext context) : EcsInitializer
{
    public override void Awake() => context.Storage.Trees.Common.BattleStartFlow.Build(context).Perform(null);
}

/// <summary>Creates the clocks and counters of the battle.</summary>
public sealed class GameStateInitializer(BattleSetup setup) : EcsInitializer
{
    private const float SecondsBeforeWin = 0.5f;

    public override void Awake()
    {
        if (World.First<GameState>() is not { } state) return;
        state.Set<CommonWavesData>();
        if (setup.Stage is { } stage)
        {
            // Round -1 lies below round 0, so COOPWaveInitSystem treats even the first round as
            // new and asks for powerups. The LoadWaveRequest set next makes it load the first
            // wave.
            state.Set(new COOPWavesData
            {
                Chapter = stage.CoopChapter, Stage = stage.CoopStage, RoundIndex = -1, WaveData = [], Bosses = [], DelayBeforeWin = SecondsBeforeWin,
            });
            state.Set<LoadWaveRequest>();
        }
        else state.Set(new PVPWavesData { WaveConfigs = [] });
        state.Set(new PawnsUpgradeCount { UpgradeForEachWave = new int[GameConstants.MaxWaveCount] });
        state.Set<BattleTime>();
        state.Set<GameFrame>();
    }
}
