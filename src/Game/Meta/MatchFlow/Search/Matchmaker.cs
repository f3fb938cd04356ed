using Corvane.Battle;
using Corvane.Data;
using Corvane.Meta.Factions;
using Corvane.Meta.Players;
using Corvane.Meta.TestSite;
using Corvane.Meta.Tutorial.Lesson;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>Creates the setup of the next battle, and keeps it from the search until the battle begins.</summary>
public sealed class Matchmaker(
    PvpPlayersDataBuilder rivals,
    CoopPlayersDataBuilder partners,
    TestSitePlayersDataBuilder testSite,
    LessonPlayersBuilder lesson,
    FactionController factions,
    FakeOnlineController moods,
    SceneDataTransfer transfer)
{
    private BattleSetup? _found;

    /// <summary>Creates the next battle and returns both players. Replaces the last one if it hasn't begun.</summary>
    public (Contestant Player, Contestant Other) FindOther()
    {
        _found = Build();
        return (Describe(_found, _found.User), Describe(_found, _found.Opponent));
    }

    /// <summary>Returns the battle that was found last. If there is none for the present mode, creates one.</summary>
    public BattleSetup TakeBattle()
    {
        if (transfer.IsTutorial) return lesson.Build();
        var battle = _found?.Mode == transfer.BattleMode ? _found : Build();
        _found = null;
        return moods.Decide(battle with { Faction = transfer.IsTestBattle ? null : factions.ForBattle(battle.Mode), IsTest = transfer.IsTestBattle });
    }

    private BattleSetup Build() => transfer switch
    {
        { BattleMode: EBattleMode.Coop, BattleData: { } stage } => partners.Build(stage),
        { BattleMode: EBattleMode.TestSite, TestSite: { } battle } => testSite.Build(battle),
        _ => rivals.Build(),
    };

    private static Contestant Describe(BattleSetup battle, PlayerData player) =>
        new(
            player.Name,
            player.HeroId,
            player.RatingPoints,
            (int)player.GlobalCrit,
            [.. player.ShownDeck.Select(static card => card.Tower)],
            [.. player.ShownDeck.Select(static card => card.Level)])
        {
            IsHidden = battle.AreClones,
        };
}
