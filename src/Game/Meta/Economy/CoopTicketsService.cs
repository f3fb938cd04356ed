using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy;

/// <summary>Tickets that make co-op battles pay more. Some come back each day; what does not fit under the limit is lost.</summary>
public sealed class CoopTicketsService(
    CoopPlayerData data, CoopConfig config, PremiumStatusController premium, DateTimeService dateTime, LocalStorage storage, Random random) : IUpToDate
{
    public CoopTicketsConfig TicketsConfig => config.TicketsConfig;

    public int SilverTicketsLimit => premium.Active ? TicketsConfig.SilverTicketsWithPremiumLimit : TicketsConfig.SilverTicketsLimit;

    /// <summary>The day's tickets, for whoever has none.</summary>
    public int SilverTicketsAtStart => premium.Active ? TicketsConfig.SilverTicketsPerDayWithPremium : TicketsConfig.SilverTicketsPerDay;

    public int GoldenTicketsAtStart => premium.Active ? TicketsConfig.GoldenTicketsPerDayWithPremium : 0;

    /// <summary>How many come next, as far as there is room.</summary>
    public int SilverTicketsToRestore => Math.Clamp(SilverTicketsLimit - data.SilverTickets, 0, SilverTicketsAtStart);

    public int GoldenTicketsToRestore => Math.Clamp(TicketsConfig.GoldenTicketsLimit - data.GoldenTickets, 0, GoldenTicketsAtStart);

    /// <summary>Only the player's own tickets can be chosen, but some may have gone since.</summary>
    public void Spend(ECoopTicketKind ticket)
    {
        if (ticket == ECoopTicketKind.Golden) AddGoldenTicket(-1);
        if (ticket == ECoopTicketKind.Silver) AddSilverTicket(-1);
    }

    public void BringUpToDate() => TryRestoreTickets();

    public void AddGoldenTicket(int amount)
    {
        data.GoldenTickets = Add(data.GoldenTickets, amount, TicketsConfig.GoldenTicketsLimit);
        storage.Save(data);
    }

    public void AddSilverTicket(int amount)
    {
        data.SilverTickets = Add(data.SilverTickets, amount, SilverTicketsLimit);
        storage.Save(data);
    }

    /// <summary>Draws whether a won battle against a rival brings golden tickets. The caller pays.</summary>
    public bool TryCalculateRewardForPvp(int maxRank)
    {
        if (maxRank < GameConstants.OpenCoopRank) return false;
        data.PvpWithoutRewardStreak++;
        storage.Save(data);
        if (data.GotPvpRewardCount >= TicketsConfig.GoldenTicketsPvpRewardLimit || data.GoldenTickets >= TicketsConfig.GoldenTicketsLimit) return false;
        if (random.NextSingle() >= TicketsConfig.GoldenTicketsPvpRewardChance
            && data.PvpWithoutRewardStreak < TicketsConfig.GoldenTicketsPvpNoRewardStreak) return false;
        data.PvpWithoutRewardStreak = 0;
        data.GotPvpRewardCount++;
        return true;
    }

    public void TryRestoreTickets()
    {
        var now = dateTime.Now;
        if (!dateTime.IsDue(data.RestoreTicketsDate, now)) return;
        // A short restore time may have passed several times since midnight.
        var next = now.Date;
        while (next <= now) next += TimeSpan.FromHours(TicketsConfig.RestoreTime);
        data.RestoreTicketsDate = next;
        data.GotPvpRewardCount = 0;
        // What only the premium status had room for goes with it.
        data.SilverTickets = Math.Min(data.SilverTickets + SilverTicketsAtStart, SilverTicketsLimit);
        storage.Save(data);
        if (premium.Active) AddGoldenTicket(GoldenTicketsAtStart);
    }

    /// <summary>What doesn't fit is lost, but nobody has fewer than before: the limit may have fallen since.</summary>
    private static int Add(int tickets, int amount, int limit) =>
        amount < 0 ? Math.Max(0, tickets + amount) : Math.Max(tickets, Math.Min(tickets + amount, limit));
}
