/*
 * Turns the completed waves of a co-op stage into reward lines. GetRewards first computes the gold
 * and pass points of the waves, then derives the premium line from that result, and adds lines for
 * a break's extra and a returned ticket where they apply. It changes shared state by clearing the
 * flag of the extra, so calling it twice for a battle can give different lines.
 */
using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Meta.Economy;
using Corvane.Meta.Passes;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>Computes the rewards of a co-op battle: gold for each completed wave, even if the battle was lost. A ticket multiplies it.</summary>
public sealed class CoopRewardsCounter(
    CoopConfig config,
    CoopPlayerData coop,
    PremiumStatusController premium,
    SceneDataTransfer transfer,
    AdsBattleRewardConfig adsReward,
    InterstitialAdsData breaks,
    BPPointsBufferController passPoints)
{
    /// <summary>Returns the lines of rewards. The caller pays them and saves the records.</summary>
    public List<BattleReward> GetRewards(BattleData place, BattleResultData battle, int wavesCompleted)
    {
        var stage = config.GetCoopStageRewardData(place.CoopChapter, place.CoopStage);
        // An unpaid battle counts as 0 waves. The line for the waves is still added, with gold and
        // points computed from 0.
        var paidWaves = battle.IsPaid ? wavesCompleted : 0;
        // Reads whether the stage is completed at this moment, so marking it as completed before
        // this call would lose the first clear multiplier.
        var gold = CalculateSoftCountForCoopStage(
            transfer.CoopTicket, stage, coop.GetOrAddStage(place.CoopChapter, place.CoopStage).IsCompleted, paidWaves);
        // Kept as an array because both the line for the waves and the premium line read it.
        InventoryItem[] waves = [.. passPoints.Pay([new(EInventoryType.SoftCurrency, gold), new(EInventoryType.BPPoint, stage.WaveBPPoints * paidWaves)])];
        List<BattleReward> lines = [Line(EBattleRewardType.CoopWaves, waves)];
        if (breaks.IsCoopRewardIncreased && battle.IsPaidInFull)
        {
            // Uses up the extra. A battle that isn't paid in full skips this block, so the flag
            // stays set.
            breaks.IsCoopRewardIncreased = false;
            lines.Add(Line(EBattleRewardType.IncreasedByAds, [.. adsReward.CoopRewards.Select(static item => new InventoryItem(item))]));
        }
        // Scales what Pay returned for the waves, not the raw amounts, and drops fractions: 25
        // gold at 0.5 brings 12.
        if (premium.Active && paidWaves > 0)
            lines.Add(Line(EBattleRewardType.Premium, [.. passPoints.Pay(waves.Select(item =>
                new InventoryItem(
                    item.InventoryType,
                    (int)((item.InventoryType == EInventoryType.BPPoint ? stage.PremBPPointsCoeff : stage.PremSoftCoeff) * item.Count))))]));
        // Doesn't depend on the waves, so a ticket can come back even if nothing else is paid.
        if (transfer is { ReturnCoopTicket: true, CoopTicket: not ECoopTicketKind.None and var ticket })
            lines.Add(Line(
                EBattleRewardType.ReturnCoopTicket,
                new InventoryItem(ticket == ECoopTicketKind.Golden ? EInventoryType.GoldenTicket : EInventoryType.CoopSilverTicket, 1)));
        return lines;
    }

    /// <summary>Returns the gold for the completed waves of a stage.</summary>
    public static int CalculateSoftCountForCoopStage(ECoopTicketKind ticket, CoopStageRewardData stage, bool isStageCompleted, int completedWaves)
    {
        var factor = ticket switch { ECoopTicketKind.Golden => stage.GoldMultiplier, ECoopTicketKind.Silver => stage.TicketMultiplier, _ => 1 };
        // For example, 10 waves of 5 gold with a ticket factor of 3 bring 150, or 300 if a first
        // clear doubles it.
        return completedWaves * factor * (isStageCompleted ? 1 : stage.FirstClearMultiplier) * stage.WaveSoft;
    }

    private static BattleReward Line(EBattleRewardType type, params InventoryItem[] items)
    {
        var line = new BattleReward(type);
        line.RewardItems.AddRange(items);
        return line;
    }
}
