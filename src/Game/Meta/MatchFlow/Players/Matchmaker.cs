using Corvane.Battle.Setup;
using Corvane.Data;
using Corvane.Meta.MatchFlow.Search;

namespace Corvane.Meta.MatchFlow.Players;

/// <summary>Keeps the battle that a search has found until it begins.</summary>
public sealed class Matchmaker(PvpPlayersDataBuilder rivals, CoopPlayersDataBuilder partners, SceneDataTransfer transfer) : IMatchmaker
{
    private BattleSetup? _found;

    public (Contestant Player, Contestant Rival) FindRival()
    {
        _found = rivals.Build();
        return (Describe(_found.User), Describe(_found.Opponent));
    }

    /// <summary>The battle that was found last, or a new one. Partners need no search.</summary>
    public BattleSetup TakeBattle()
    {
        var battle = transfer is { BattleMode: EBattleMode.Coop, BattleData: { } stage } ? partners.Build(stage) : _found ?? rivals.Build();
        _found = null;
        return battle;
    }

    private static Contestant Describe(PlayerData player) =>
        new(player.Name, player.HeroId, player.RatingPoints, (int)player.GlobalCrit, [.. player.ShownDeck.Select(static card => card.Tower)], [.. player.ShownDeck.Select(static card => card.Level)]);
}
