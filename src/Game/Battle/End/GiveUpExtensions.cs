using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.End;

public static class GiveUpExtensions
{
    /// <summary>Makes the player give up: he loses all his hearts. A pause is ended, so that the battle can end as well.</summary>
    public static void GiveUp(this World world)
    {
        if (world.First<EndBattleState>() is not null || world.First<GameState>() is not { } state || world.First<Player>() is not { } team) return;
        state.Set<GiveUp>();
        state.Set<PauseDisableRequest>();
        team.Get<PlayerHealthValue>().Value = 0;
    }
}
