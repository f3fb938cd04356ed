using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Meta.Breaks;
using Corvane.Meta.Profile;
using Corvane.Meta.Rewards;
using Corvane.Meta.Settings;
using Corvane.Ui;

namespace Corvane.Dev.Pages;

/// <summary>The developer page that opens popups for which one usually needs patience or luck. They show their content and give nothing.</summary>
[DevPage(EDevGroup.UI, "Screens")]
public sealed class ScreensPage(Screens screens, TowersConfig towers) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(
            2,
            ("Rate us", () => screens.Open<RateUsScreen>()),
            ("No more breaks", () => screens.Open<OfferInterstitialFreeScreen>()),
            ("Reminders?", () => screens.Open<LocalNotificationTurnOnOfferScreen>()),
            ("5 rewards", () => ShowRewards(5)),
            ("20 rewards", () => ShowRewards(20))),
    ];

    /// <summary>Shows cards of different towers, because equal rewards would be merged into one.</summary>
    private void ShowRewards(int count) => screens.Open<GotMultiRewardScreen>(
        screen => screen.Initialize([.. towers.Towers.Take(count).Select(static tower => new InventoryItem(EInventoryType.CharacterCard, 10, tower.Id))]));
}
