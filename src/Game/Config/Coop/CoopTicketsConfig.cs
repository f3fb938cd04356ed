using Corvane.Data;

namespace Corvane.Config.Coop;

/// <summary>How co-op tickets come back, and how battles against rivals bring golden ones.</summary>
/// <param name="GoldenTicketsPvpNoRewardStreak">After so many battles without a ticket, one is sure.</param>
/// <param name="RestoreTime">Hours until the day's tickets are back.</param>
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
