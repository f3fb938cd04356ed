using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Meta.Economy.Purchases;
using Corvane.Services.Ads;

namespace Corvane.Meta.Shop.Shelves;

/// <summary>Gives the player a free battery each day and then an accumulator for a short break. Both are used for summons.</summary>
public sealed class DailyPower(ShopStateData data, RewardedBreaks breaks, DateTimeService clock, LocalStorage storage) : IUpToDate
{
    /// <summary>Whether the player can still take today's battery.</summary>
    public bool HasBattery => !data.GotFreeBattery;

    /// <summary>Whether the player can still get today's accumulator.</summary>
    public bool HasAccumulator => !data.GotAdsAccum;

    /// <summary>Whether the accumulator is next, and the player has to take a short break for it.</summary>
    public bool NeedsBreak => !HasBattery && HasAccumulator && !breaks.AreFree;

    public void BringUpToDate()
    {
        if (!clock.IsBack(data.LastRegenerateFreeAccums, clock.Today, TimeSpan.FromDays(1))) return;
        (data.GotFreeBattery, data.GotAdsAccum, data.LastRegenerateFreeAccums) = (false, false, clock.Today);
        data.Changed.Raise();
        storage.Save(data);
    }

    /// <summary>
    /// Returns the deal for the battery or, if it was taken today, for the accumulator. The caller has to let the player take his short break before.
    /// </summary>
    public Deal GetDeal() => HasBattery
        ? new("shop_free_battery", Power(ECustomCurrency.Battery)) { IsLeft = () => HasBattery, Grant = () => Take(() => data.GotFreeBattery = true) }
        : new("shop_ads_accum", Power(ECustomCurrency.Accumulator)) { IsLeft = () => HasAccumulator, Grant = () => Take(() => data.GotAdsAccum = true) };

    private static InventoryItem Power(ECustomCurrency currency) => new(currency, 1);

    private void Take(Action mark)
    {
        mark();
        data.Changed.Raise();
        storage.Save(data);
    }
}
