using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Teams;

/// <summary>Creates the counters of the towers that the player places and merges in each wave.</summary>
public sealed class PlayerInitializerSystem : EcsInitializer
{
    public override void Awake()
    {
        if (World.First<Player>() is not { } player) return;
        player.Set(new PlayerInstalledTowers { CountByWaves = new int[GameConstants.MaxWaveCount] });
        player.Set(new PlayerMergedTowers { CountByWaves = new int[GameConstants.MaxWaveCount] });
    }
}
