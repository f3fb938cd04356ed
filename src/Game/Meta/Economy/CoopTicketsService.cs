using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy;

/// <summary>Manages the tickets that make co-op battles pay more. Some are restored each day. Tickets above the limit are lost.</summary>
public sealed class CoopTicketsService(
    CoopPlayerData data, CoopConfig config, PremiumStatusController premium, DateTimeService dateTime, LocalStorage storage, Random random) : IUpToDate
{
    public CoopTicketsConfig TicketsConfig => config.TicketsConfig;

    public int SilverTicketsLimit => premium.Active ? TicketsConfig.SilverTicketsWithPremiumLimit : TicketsConfig.SilverTicketsLimit;

    /// <summary>How many silver tickets a day restores if the player has none left.</summary>
    public int SilverTicketsAtStart => premium.Active ? TicketsConfig.SilverTicketsPerDayWithPremium : TicketsConfig.SilverTicketsPerDay;

    /// <summary>How many golden tickets a day restores if the player has none left. 0 without the premium status.</summary>
    public int GoldenTicketsAtStart => premium.Active ? TicketsConfig.GoldenTicketsPerDayWithPremium : 0;

    /// <summary>How many silver tickets the next restoring will add, given the limit.</summary>
    public int SilverTicketsToRestore => Math.Clamp(SilverTicketsLimit - data.SilverTickets, 0, SilverTicketsAtStart);

    /// <summary>How many golden tickets the next restoring will add, given the limit.</summary>
    public int GoldenTicketsToRestore => Math.Clamp(TicketsConfig.GoldenTicketsLimit - data.GoldenTickets, 0, GoldenTicketsAtStart);

    /// <summary>Takes one ticket of the kind. If the player has none left, nothing happens.</summary>
    public void Spend(ECoopTicketKind ticket)
    {
        if (ticket == ECoopTicketKind.Golden) AddGoldenTicket(-1);
        if (ticket == ECoopTicketKind.Silver) AddSilverTicket(-1);
    }

    public void BringUpToDate() => TryRestoreTickets();

    /// <summary>Adds golden tickets up to their limit. A negative amount takes some.</summary>
    public void AddGoldenTicket(int amount)
    {
        data.GoldenTickets = Add(data.GoldenTickets, amount, TicketsConfig.GoldenTicketsLimit);
        storage.Save(data);
    }

    /// <summary>Adds silver tickets up to their limit. A negative amount takes some.</summary>
    public void AddSilverTicket(int amount)
    {
        data.SilverTickets = Add(data.SilverTickets, amount, SilverTicketsLimit);
        storage.Save(data);
    }

    /// <summary>Draws whether a won battle against a rival brings golden tickets. The caller adds them.</summary>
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

    /// <summary>Restores the day's tickets if the time for it has come.</summary>
    public void TryRestoreTickets()
    {
        var now = dateTime.Now;
        if (!dateTime.IsDue(data.RestoreTicketsDate, now)) return;
        // A short restore time may have passed several times since midnight.
        var next = now.Date;
        while (next <= now) next += TimeSpan.FromHours(TicketsConfig.RestoreTime);
        data.RestoreTicketsDate = next;
        data.GotPvpRewardCount = 0;
        // Silver tickets above today's limit are removed. The limit is lower after the premium status has ended.
        data.SilverTickets = Math.Min(data.SilverTickets + SilverTicketsAtStart, SilverTicketsLimit);
        storage.Save(data);
        if (premium.Active) AddGoldenTicket(GoldenTicketsAtStart);
    }

    /// <summary>Returns the new number of tickets, at most the limit. Tickets that are already above the limit stay.</summary>
    private static int Add(int tickets, int amount, int limit) => Math.Clamp(tickets + amount, 0, Math.Max(tickets, limit));
}
