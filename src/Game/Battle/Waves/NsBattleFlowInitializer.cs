using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

/// <summary>Makes the entity that stands for the battle itself.</summary>
public sealed class NsBattleFlowInitializer(BattleSetup setup) : EcsInitializer
{
    public override void Awake() => World.CreateEntity().Set(new GameState { Mode = setup.Mode });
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
