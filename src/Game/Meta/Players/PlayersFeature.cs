using Corvane.Data.Features;

namespace Corvane.Meta.Players;

/// <summary>Registers the services that describe the player and create his rivals and partners.</summary>
public sealed class PlayersFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(PlayerAvatarController), typeof(GameStatisticController), typeof(PlayersDataBuilder), typeof(PvpPlayersDataBuilder),
        typeof(CoopPlayersDataBuilder),
        typeof(OpponentBuilder), typeof(BotDeckBuilder), typeof(FakeOnlineController),
    ];
}
