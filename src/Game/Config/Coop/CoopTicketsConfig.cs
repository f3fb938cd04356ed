using Corvane.Data;

namespace Corvane.Config.Coop;

/// <summary>
/// How players get the tickets that make co-op battles pay more. Silver ones come back each day. Golden ones come with the premium status,
/// and by chance with wins against rivals.
/// </summary>
/// <param name="GoldenTicketsPvpRewardLimit">How many wins can bring golden tickets until the daily tickets come back.</param>
/// <param name="GoldenTicketsPvpNoRewardStreak">The number of wins without a golden ticket after which the next ones come for sure.</param>
/// <param name="RestoreTime">The number of hours between two times at which tickets come back, counted from midnight.</param>
public sealed record CoopTicketsConfig(
    int SilverTicketsPerDay,
    int SilverTicketsLimit,
    int SilverTicketsPerDayWithPremium,
    int SilverTicketsWithPremiumLimit,
    int GoldenTicketsPerDayWithPremium,
    int GoldenTicketsLimit,
    int GoldenTicketsPvpRewardAmount,
    int GoldenTicketsPvpRewardLimit,
    [Limits(0, 1)] float GoldenTicketsPvpRewardChance,
    int GoldenTicketsPvpNoRewardStreak,
    [Limits(1)] int RestoreTime);
