using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Passes;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>Computes the rewards of a battle against a rival, with a line for each reason.</summary>
public sealed class BattleRewardsCounter(
    PlayerRatingData rating,
    BattleResultsData battles,
    PlayerRank ratings,
    RatingConfig ranks,
    PvpRewardConfig rewards,
    PremiumStatusController premium,
    CoopTicketsService tickets,
    AdsBattleRewardConfig adsReward,
    InterstitialAdsData breaks,
    BattlePassController pass,
    BPPointsBufferController passPoints,
    LocalStorage storage)
{
    /// <summary>
    /// Returns the lines of rewards, which the caller has to pay. Also adds the battle's rating to what was won today, which decides how strong the
    /// next rivals are.
    /// </summary>
    /// <param name="additionalRatingLimitPoints">Rating that counts as won today in addition to the battle's own.</param>
    public List<BattleReward> GetRewards(BattleResultData battle, int additionalRatingLimitPoints)
    {
        var rank = ranks.GetRatingDataByPoints(rating.RatingPoints.Value);
        var row = rewards.GetRewardByRank(ratings.MaxRank);
        var points = battle.IsWon ? rank.VictoryRatingPoints : -Math.Abs(rank.DefeatRatingPoints);
        var lines = battle.IsWon
            ? [.. GetVictory(rank, row)]
            : new List<BattleReward> { Line(EBattleRewardType.Defeat, points, battle.IsPaid ? GetConsolation(row) : []) };
        if (breaks.IsPvpRewardIncreased && battle.IsPaidInFull)
        {
            var bonus = new BattleReward(EBattleRewardType.IncreasedByAds);
            bonus.RewardItems.AddRange(adsReward.PvpRewards.Select(static item => new InventoryItem(item)));
            lines.Add(bonus);
            breaks.IsPvpRewardIncreased = false;
        }
        rating.LimitRatingPoints.Value += additionalRatingLimitPoints + points;
        storage.Save(rating);
        return lines;
    }

    private IEnumerable<BattleReward> GetVictory(RatingPositionData rank, ItemBattleRewardConfig row)
    {
        InventoryItem[] items = [.. passPoints.Pay(row.WinRewards)];
        yield return Line(EBattleRewardType.Victory, rank.VictoryRatingPoints, items);

        if (tickets.TryCalculateRewardForPvp(ratings.MaxRank))
            yield return new(EBattleRewardType.GoldenTicket)
            {
                RewardItems = { new(EInventoryType.GoldenTicket, tickets.TicketsConfig.GoldenTicketsPvpRewardAmount) },
            };

        var streak = battles.WinStreak.Value;
        if (streak > 0 && rank.WinStreakExtraRatingPoints > 0)
            yield return Line(
                EBattleRewardType.WinStreak,
                Math.Min(streak * rank.WinStreakExtraRatingPoints, rank.MaxWinStreakExtraRatingPoints),
                passPoints.Pay(row.WinRewards.Where(item => row.WinStreakBPPIsEffect || item.InventoryType != EInventoryType.BPPoint)
                    .Select(item => new InventoryItem(item.InventoryType, GetStreakBonus(row, streak, item.Count)))));

        if (premium.Active)
        {
            var again = new BattleReward(EBattleRewardType.Premium);
            again.RewardItems.AddRange(
                passPoints.Pay(items.Where(static item => item.InventoryType is EInventoryType.SoftCurrency or EInventoryType.BPPoint)).Select(static item =>
                    new InventoryItem(item)));
            yield return again;
        }
    }

    /// <summary>Returns the reward of a defeat. Once the player has the pass, the points' reserve limits it like that of a victory.</summary>
    private IEnumerable<InventoryItem> GetConsolation(ItemBattleRewardConfig row) =>
        pass.IsAccessBattlePass ? passPoints.Pay(row.LoseRewards) : row.LoseRewards;

    private static int GetStreakBonus(ItemBattleRewardConfig row, int streak, int count) =>
        Math.Min((int)(row.WinStreakNormalizePercent * streak * count), (int)(row.MaxWinStreakNormalizePercent * count));

    private static BattleReward Line(EBattleRewardType type, int ratingPoints, IEnumerable<InventoryItem> items)
    {
        var line = new BattleReward(type) { RewardItems = { new(EInventoryType.RatingPoints, ratingPoints) } };
        line.RewardItems.AddRange(items.Select(item => new InventoryItem(item)));
        return line;
    }
}
