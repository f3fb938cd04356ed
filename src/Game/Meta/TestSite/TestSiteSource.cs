using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Menu;
using Corvane.Meta.Rewards.Sources;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.TestSite;

/// <summary>
/// Lists the test site as a place where items can be had: at any time what only comes from there, and while it is open, also the goods of its shop.
/// </summary>
public sealed class TestSiteSource(TestSiteActivityController activity, TestSiteShop shop, TowersConfig towers, LocalizationManager texts) : IItemSource
{
    public int Order => 90;

    public IEnumerable<ItemPlace> FindPlaces() =>
        [new(texts.GetLocalization(activity.Config.NameLocalizationKey), "ui/tab-events", Palette.Purple, activity.IsOpen() ? Always.Concat(Now) : Always, Go)];

    private IEnumerable<InventoryItem> Always =>
    [
        .. towers.Towers.Where(static tower => tower.EventReward).Select(static tower => new InventoryItem(EInventoryType.CharacterCard, 1, tower.Id)),
        new(EInventoryType.TesterToken, 1),
        new(ECustomCurrency.TesterToken, 1),
        new(EInventoryType.TestSiteTicket, 1),
    ];

    private IEnumerable<InventoryItem> Now =>
        shop.Supplies.Where(deal => shop.GetLeft(deal) > 0).Concat(shop.TokenDeals).SelectMany(static deal => deal.Rewards);

    /// <summary>Opens the test site. If it is closed, the player sees on the events tab when it opens.</summary>
    private static Task Go(Screens screens)
    {
        screens.Screen<MainScreen>()?.GoTo<MetaGameActivitiesScreen>(static events => events.OpenActivity<TestSiteActivityController>());
        return Task.CompletedTask;
    }
}
