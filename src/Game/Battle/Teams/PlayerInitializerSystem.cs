using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Teams;

/// <summary>Counts what the player builds in each wave.</summary>
public sealed class PlayerInitializerSystem : EcsInitializer
{
    public override void Awake()
    {
        if (World.First<Player>() is not { } player) return;
        player.Set(new PlayerInstalledTowers { CountByWaves = new int[GameConstants.MaxWaveCount] });
        player.Set(new PlayerMergedTowers { CountByWaves = new int[GameConstants.MaxWaveCount] });
    }
}
