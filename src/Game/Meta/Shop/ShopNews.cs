/*
 * Computes the numbers for the shop's badge from the trader, the legend shelf, the daily power,
 * the luck rewards and the gem packs. The counts are worked out anew at each read and nothing is
 * stored here. The constructor ties changes of luck, premium status, shop data and chips to
 * Changed, which tells listeners to read the counts again.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records.Shop;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Luck;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Ui.Items;
using R3;

namespace Corvane.Meta.Shop;

/// <summary>Counts for the shop's badge: what is free now, and what the player can get for a short break.</summary>
public sealed class ShopNews : INews
{
    private readonly Trader _trader;
    private readonly GemPacks _gems;
    private readonly DailyPower _power;
    private readonly LegendForChips _legend;
    private readonly PlayerRank _ranks;
    private readonly PurchaseService _purchases;
    private readonly SurvivorsLuckRewardsService _luck;

    public ShopNews(
        Trader trader, GemPacks gems, DailyPower power, LegendForChips legend, PlayerRank ranks, CurrencyService currencies, PurchaseService purchases,
        SurvivorsLuckRewardsService luck, PremiumStatusController premium, ShopStateData data)
    {
        (_trader, _gems, _power, _legend, _ranks, _purchases, _luck) = (trader, gems, power, legend, ranks, purchases, luck);
        luck.Changed.Listen(Changed.Raise);
        premium.ChangedPremiumStatusEvent.Listen(Changed.Raise);
        data.Changed.Listen(Changed.Raise);
        // Skip(1) drops the value that a reactive property sends on subscription, so only later
        // changes of the chips raise Changed.
        currencies.GetReactiveCurrency(ECustomCurrency.Chip).Skip(1).Subscribe(_ => Changed.Raise());
    }

    public Signal Changed { get; } = new();

    /// <summary>Whether batteries and accumulators are offered, because the player has unlocked the summons that use them.</summary>
    public bool HasPower => _ranks.MaxRank >= GameConstants.SummonOpenRankNumber;

    /// <summary>
    /// Gem packs count one by one, the other sources at most 1 each: a gift and two free packs
    /// within their limit give 3. A null price means free.
    /// </summary>
    public int Ready => (_trader.HasGift ? 1 : 0)
        + (_legend.IsReady ? 1 : 0)
        + (HasPower && _power.HasBattery ? 1 : 0)
        + (_luck.CanGetPremiumRewards ? 1 : 0)
        + _gems.Packs.Select(_gems.GetDeal).Count(deal => _purchases.GetPrice(deal) is null && _purchases.Check(deal) == EPurchase.Done);

    public int New => 0;

    /// <summary>
    /// Ordinary and premium calls of the trader add 1 together, however many are left.
    /// </summary>
    public int ForBreak =>
        (_trader.CallsLeft > 0 || _trader.PremiumCallsLeft > 0 ? 1 : 0) + (HasPower && _power.HasAccumulator ? 1 : 0) + (_luck.CanGetAdsRewards ? 1 : 0);
}
