using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Ranks;

/// <summary>
/// Settles battles that the player has left by closing the game: they are lost, and their rating points are taken at the next start.
/// </summary>
public sealed class AbandonedBattle(
    PlayerRatingData rating, RatingConfig config, RatingPointService points, BattleResultsData battles, LocalStorage storage) : IStartStep
{
    public ETurn Turn => ETurn.Progress;

    /// <summary>Saves before a battle what a defeat would cost. If the battle never ends, the next start takes these points.</summary>
    public void Lend(EBattleMode mode)
    {
        rating.ModeOnLoan = mode;
        rating.RatingOnLoanForLose.Value = -Math.Abs(config.GetRatingDataByPoints(rating.RatingPoints.Value).DefeatRatingPoints);
        storage.Save(rating);
    }

    /// <summary>If a defeat is still saved, its battle has never ended: counts it as lost, and takes the points.</summary>
    public void Start()
    {
        if (rating.RatingOnLoanForLose.Value == 0) return;
        var before = rating.RatingPoints.Value;
        points.ApplyRatingReward(rating.RatingOnLoanForLose.Value);
        rating.CostOfLeaving += rating.RatingPoints.Value - before;
        rating.RatingOnLoanForLose.Value = 0;
        battles.ProcessBattleFinish(rating.ModeOnLoan, default, EBattleResultType.LOSE);
        battles.UpdateStreak(won: false);
        storage.Save(battles);
        storage.Save(rating);
        storage.ForceSave();
    }
}
