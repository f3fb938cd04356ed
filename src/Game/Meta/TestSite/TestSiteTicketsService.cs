using Corvane.Data;
using Corvane.Data.Records.TestSite;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Items;

namespace Corvane.Meta.TestSite;

/// <summary>The tickets for battles at the test site. A few come each day; others are earned or bought.</summary>
public sealed class TestSiteTicketsService(
    TestSitePlayerData data, TestSiteConfig config, PremiumStatusController premium, DateTimeService dateTime, LocalStorage storage) : ITicketBox
{
    public EInventoryType Ticket => EInventoryType.TestSiteTicket;

    public ISaveData Record => data;

    public TestSiteTicketsConfig Config => config.TicketsConfig;

    public int Count => data.TestSiteTickets.Value;

    public bool IsFull => Count >= Config.TicketsLimit;

    /// <summary>Whether none of it would be lost.</summary>
    public bool HasRoomFor(InventoryItem item) => item.InventoryType != Ticket || Count + item.Count <= Config.TicketsLimit;

    public bool HasMaxAdsTicketsGot => data.GotAdsTicketCount >= Config.TicketsForAdsWatchingLimit;

    public DateTime NextRestore => data.NextRestoreTicketsDate;

    /// <summary>How many come then, as far as there is room.</summary>
    public int TicketsToRestore => Math.Clamp(RestoreLimit - Count, 0, premium.Active ? Config.TicketsPerTimeWithPremium : Config.TicketsPerTime);

    private int RestoreLimit => premium.Active ? Config.TicketsPerTimeWithPremiumLimit : Config.TicketsPerTimeLimit;

    /// <summary>A new week: whatever was left is gone.</summary>
    public void AddTicketsOnStart()
    {
        data.TestSiteTickets.Value = premium.Active ? Config.TicketsOnStartWithPremium : Config.TicketsOnStart;
        data.NextRestoreTicketsDate = dateTime.Today.AddDays(1);
        storage.Save(data);
    }

    /// <summary>What doesn't fit is lost, but nobody has fewer than before.</summary>
    public void AddTickets(int count)
    {
        data.TestSiteTickets.Value = Math.Max(Count, Math.Min(Count + count, Config.TicketsLimit));
        storage.Save(data);
    }

    public void AddTicketsOnPremiumBought() => AddTickets(Config.TicketsForPremiumActivation);

    public void AddTicketsOnAdsReward()
    {
        data.GotAdsTicketCount++;
        AddTickets(Config.TicketsForAdsWatching);
    }

    public void Spend(int tickets)
    {
        data.TestSiteTickets.Value = Math.Max(0, Count - tickets);
        storage.Save(data);
    }

    /// <summary>Brings the day's tickets, once, however many days have passed.</summary>
    /// <returns>Whether a new day has begun.</returns>
    public bool TryRestore()
    {
        if (dateTime.IsDue(data.NextAdsRestoreTicketsDateUtc, dateTime.UtcNow))
        {
            (data.GotAdsTicketCount, data.NextAdsRestoreTicketsDateUtc) = (0, dateTime.UtcNow.Date.AddDays(1));
            storage.Save(data);
        }
        if (!dateTime.IsDue(data.NextRestoreTicketsDate, dateTime.Now)) return false;
        // Whoever hears of new tickets asks when the next ones come.
        data.NextRestoreTicketsDate = dateTime.Today.AddDays(1);
        data.TestSiteTickets.Value += TicketsToRestore;
        storage.Save(data);
        return true;
    }
}
