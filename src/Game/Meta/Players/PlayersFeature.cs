using Corvane.Data.Features;

namespace Corvane.Meta.Players;

/// <summary>Who meets in a battle: the player as others see him, and whoever is made up to play with him.</summary>
public sealed class PlayersFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(PlayerAvatarController), typeof(GameStatisticController), typeof(PlayersDataBuilder), typeof(PvpPlayersDataBuilder),
        typeof(CoopPlayersDataBuilder),
        typeof(OpponentBuilder), typeof(BotDeckBuilder), typeof(FakeOnlineController),
    ];
}
