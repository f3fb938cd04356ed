using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Content;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

/// <summary>Performs the tree with which every battle begins.</summary>
public sealed class NsBattleFlowInitializer(IBuildContext context) : EcsInitializer
{
    public override void Awake() => CommonTrees.BattleStartFlow.Build(context).Perform(null);
}

/// <summary>Sets the battle's clocks and counters to their start.</summary>
public sealed class GameStateInitializer : EcsInitializer
{
    public override void Awake()
    {
        if (World.First<GameState>() is not { } state) return;
        state.Set<CommonWavesData>();
        if (state.Get<GameState>().Mode != EBattleMode.Coop) state.Set(new PVPWavesData { WaveConfigs = [] });
        state.Set(new PawnsUpgradeCount { UpgradeForEachWave = new int[GameConstants.MaxWaveCount] });
        state.Set<BattleTime>();
        state.Set<GameFrame>();
        state.Set<RoundUIData>();
    }
}
