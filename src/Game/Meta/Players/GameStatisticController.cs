using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Meta.Players;

/// <summary>Counts wins and defeats, played decks and past seasons for the player's profile.</summary>
public sealed class GameStatisticController(
    PlayerRatingData rating,
    BattleResultsData battles,
    ProfileStatisticData statistic,
    CharactersStateData characters,
    TowersConfig towers,
    RatingConfig ranks,
    GameEventsController events,
    LocalStorage storage) : IStartStep, IGameDay
{
    public int WinsCount => battles.CommonWinsCount.Value;

    public int LosesCount => battles.CommonCompletedBattles.Value - WinsCount;

    /// <summary>The share of won battles against rivals, from 0 to 1.</summary>
    public float PVPWinRate => GetWinrateByMode(EBattleMode.Pvp);

    public ETurn Turn => ETurn.Records;

    public void StartGameDay()
    {
        battles.ClearDayData();
        storage.Save(battles);
    }

    public void Start()
    {
        events.OnStartedNewSeason.Listen(AddPreviousSeason);
        events.StartBattle.Listen(battle =>
        {
            statistic.AddDeckToStatistic(battle.Value);
            storage.Save(statistic);
        });
    }

    /// <summary>Returns the share of won battles in a mode, from 0 to 1. It is 0 before the first battle.</summary>
    public float GetWinrateByMode(EBattleMode mode, ETestSiteMode testSiteMode = ETestSiteMode.DreamTeam)
    {
        var (wins, count) = (mode, testSiteMode) switch
        {
            (EBattleMode.Coop, _) => (battles.COOPWinsCount, battles.COOPCompletedBattles),
            (EBattleMode.TestSite, ETestSiteMode.DreamTeam) => (battles.TestSiteDreamTeamWins, battles.TestSiteDreamTeamBattles),
            (EBattleMode.TestSite, ETestSiteMode.ClonesWar) => (battles.TestSiteClonesWarWins, battles.TestSiteClonesWarBattles),
            (EBattleMode.TestSite, ETestSiteMode.CommanderSelection) =>
                (battles.TestSiteCommanderSelectionWins, battles.TestSiteCommanderSelectionBattles),
            _ => (battles.PVPWinsCount, battles.PVPCompletedBattles),
        };
        return count == 0 ? 0 : (float)wins / count;
    }

    /// <summary>Returns how many towers the player owns, and how many there are.</summary>
    public (int Found, int All) GetFindingCardsProgress() =>
        (characters.CharacterStates.Count(state => state.Found), towers.Towers.Count);

    /// <summary>Adds the season that has just ended to the player's statistics.</summary>
    private void AddPreviousSeason()
    {
        // If the rating was already lowered for the new season, its old best is the saved one.
        var best = Math.Max(rating.GoneSeasonMaxRating.Value, rating.MaxRatingPoints.Value);
        statistic.AddPreviousSeason(ranks.GetRatingDataByPoints(best).RatingNumber, best);
        storage.Save(statistic);
    }
}
