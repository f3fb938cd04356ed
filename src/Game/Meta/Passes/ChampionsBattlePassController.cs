using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using R3;

namespace Corvane.Meta.Passes;

/// <summary>
/// The champions pass, a second pass for players of a high rank. Its points are medals: the player wins them, and gets one for each gem that he
/// spends.
/// </summary>
public sealed class ChampionsBattlePassController(
    ChampionsBattlePassData data,
    ChampionsPassConfigs configs,
    ShopConfig shop,
    PlayerRank ranks,
    PlayerCurrencyData currencies,
    InventoryItemsService items,
    SeasonPassServices services) : SeasonPass(data, configs, services), IEventsNews
{
    private int _gems;

    public override bool IsAccessible =>
        ranks.MaxRank >= GameConstants.ChampionsBpOpenRankNumber || ranks.CurrentRank >= GameConstants.ChampionsBpOpenRankNumber;

    public override EInventoryType PointsType => EInventoryType.Medal;

    public override (string Name, string Picture) Premium => ("Ui/CHAMPIONS_TITLE", "ui/premium");

    public override IReadOnlyList<Deal> PremiumDeals => [Sell(shop.ChampionsBattlePassItem), Sell(shop.ChampionsPlusBattlePassItem)];

    public override string Letter => "champion_battle_pass";

    protected override string Placement => "champions_battle_pass_reward";

    public override void Start()
    {
        base.Start();
        _gems = currencies.HardCurrency.Value;
        currencies.HardCurrency.Skip(1).Subscribe(Count);
    }

    /// <summary>
    /// Returns the rewards that the player has left on the track. None if he never had a medal: the first level needs no points, but then he doesn't
    /// know of the pass.
    /// </summary>
    public override IEnumerable<InventoryItem> TakeUnclaimed() => Points > 0 || IsPremium ? base.TakeUnclaimed() : [];

    private void Count(int gems)
    {
        var spent = _gems - gems;
        _gems = gems;
        if (spent > 0 && IsAccessible) items.PipelineApplyReward(new InventoryItem(EInventoryType.Medal, spent), "changed_hard");
    }
}
