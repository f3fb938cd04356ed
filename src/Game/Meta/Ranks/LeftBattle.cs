using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Ranks;

/// <summary>A battle that the player has left by closing the game is lost, and he pays for it at the next start.</summary>
public sealed class LeftBattle(
    PlayerRatingData rating, RatingConfig config, RatingPointService points, BattleResultsData battles, LocalStorage storage) : IStartStep
{
    /// <summary>What it has cost at this start, until the player was told: 0 or below.</summary>
    public int Cost { get; set; }

    public ETurn Turn => ETurn.Progress;

    /// <summary>Notes what a defeat costs before the battle begins.</summary>
    public void Lend(EBattleMode mode)
    {
        rating.ModeOnLoan = mode;
        rating.RatingOnLoanForLose.Value = -Math.Abs(config.GetRatingDataByPoints(rating.RatingPoints.Value).DefeatRatingPoints);
        storage.Save(rating);
    }

    /// <summary>A defeat still on loan belongs to a battle that never ended.</summary>
    public void Start()
    {
        if (rating.RatingOnLoanForLose.Value == 0) return;
        var before = rating.RatingPoints.Value;
        points.ApplyRatingReward(rating.RatingOnLoanForLose.Value);
        Cost = rating.RatingPoints.Value - before;
        rating.RatingOnLoanForLose.Value = 0;
        battles.ProcessBattleFinish(rating.ModeOnLoan, default, EBattleResultType.LOSE);
        battles.UpdateStreak(won: false);
        storage.Save(battles);
        storage.Save(rating);
        storage.ForceSave();
    }
}
