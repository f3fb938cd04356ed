using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Meta.Economy.Purchases;
using Corvane.Services.Ads;

namespace Corvane.Meta.Shop.Shelves;

/// <summary>A battery a day for nothing, and after it an accumulator for a break.</summary>
public sealed class DailyPower(ShopStateData data, RewardedBreaks breaks, DateTimeService clock, LocalStorage storage) : IUpToDate
{
    public bool HasBattery => !data.GotFreeBattery;

    public bool HasAccumulator => !data.GotAdsAccum;

    public bool NeedsBreak => !HasBattery && HasAccumulator && !breaks.AreFree;

    public void BringUpToDate()
    {
        if (!clock.IsBack(data.LastRegenerateFreeAccums, clock.Today, TimeSpan.FromDays(1))) return;
        (data.GotFreeBattery, data.GotAdsAccum, data.LastRegenerateFreeAccums) = (false, false, clock.Today);
        data.Changed.Raise();
        storage.Save(data);
    }

    /// <summary>The battery, and then the accumulator. Whoever needs a break for it takes it first.</summary>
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
