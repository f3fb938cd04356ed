using Corvane.Data;
using Corvane.Data.Records.TestSite;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Items;

namespace Corvane.Meta.TestSite;

/// <summary>Keeps the tickets for battles at the test site. Some come each day, and the player can earn or buy more.</summary>
public sealed class TestSiteTicketsService(
    TestSitePlayerData data, TestSiteConfig config, PremiumStatusController premium, DateTimeService dateTime, LocalStorage storage) : ITicketBox
{
    public EInventoryType Ticket => EInventoryType.TestSiteTicket;

    public ISaveData Record => data;

    public TestSiteTicketsConfig Config => config.TicketsConfig;

    public int Count => data.TestSiteTickets.Value;

    public bool IsFull => Count >= Config.TicketsLimit;

    /// <summary>Whether the player can get the item without losing tickets to the limit. Always true for other items than tickets.</summary>
    public bool HasRoomFor(InventoryItem item) => item.InventoryType != Ticket || Count + item.Count <= Config.TicketsLimit;

    /// <summary>How many more short breaks bring a ticket today.</summary>
    public int AdsTicketsLeft => Math.Max(0, Config.TicketsForAdsWatchingLimit - data.GotAdsTicketCount);

    /// <summary>When the next tickets come by themselves.</summary>
    public DateTime NextRestore => data.NextRestoreTicketsDate;

    /// <summary>How many tickets come at <see cref="NextRestore"/>, as far as there is room for them.</summary>
    public int TicketsToRestore => Math.Clamp(RestoreLimit - Count, 0, premium.Active ? Config.TicketsPerTimeWithPremium : Config.TicketsPerTime);

    private int RestoreLimit => premium.Active ? Config.TicketsPerTimeWithPremiumLimit : Config.TicketsPerTimeLimit;

    /// <summary>Gives the player the tickets with which a week begins. Those that he had left are gone.</summary>
    public void AddTicketsOnStart()
    {
        data.TestSiteTickets.Value = premium.Active ? Config.TicketsOnStartWithPremium : Config.TicketsOnStart;
        data.NextRestoreTicketsDate = dateTime.Today.AddDays(1);
        storage.Save(data);
    }

    /// <summary>Adds tickets up to the limit. The rest is lost, but tickets that the player has above the limit stay.</summary>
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

    /// <summary>Adds the tickets that come each day. This happens once, however many days have passed.</summary>
    /// <returns>Whether a new day has begun.</returns>
    public bool TryRestore()
    {
        if (dateTime.IsDue(data.NextAdsRestoreTicketsDateUtc, dateTime.UtcNow))
        {
            (data.GotAdsTicketCount, data.NextAdsRestoreTicketsDateUtc) = (0, dateTime.UtcNow.Date.AddDays(1));
            storage.Save(data);
        }
        if (!dateTime.IsDue(data.NextRestoreTicketsDate, dateTime.Now)) return false;
        // Set before the tickets are added, because their listeners ask at once when the next ones come.
        data.NextRestoreTicketsDate = dateTime.Today.AddDays(1);
        data.TestSiteTickets.Value += TicketsToRestore;
        storage.Save(data);
        return true;
    }
}
