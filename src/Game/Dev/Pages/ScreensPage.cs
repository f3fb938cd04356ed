using Corvane.Data;
using Corvane.Dev.Panel;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Meta.Breaks;
using Corvane.Meta.Profile;
using Corvane.Meta.Rewards;
using Corvane.Meta.Settings;
using Corvane.Ui;

namespace Corvane.Dev.Pages;

/// <summary>Popups that else need patience or luck. They show their content and give nothing.</summary>
[DevPage(EDevGroup.UI, "Screens")]
public sealed class ScreensPage(Screens screens, Errors errors) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(
            2, ("Rate us", Show<RateUsScreen>), ("No more breaks", Show<OfferInterstitialFreeScreen>), ("Reminders?", Show<LocalNotificationTurnOnOfferScreen>),
                ("5 rewards", () => ShowRewards(5)), ("20 rewards", () => ShowRewards(20))),
    ];

    private void Show<T>()
        where T : Screen => errors.Forget(typeof(T).Name, screens.ShowScreenOnMainLayer<T>());

    private void ShowRewards(int count) => errors.Forget(nameof(GotMultiRewardScreen), screens.ShowScreenOnMainLayer<GotMultiRewardScreen>(
        screen => screen.Initialize([.. Enumerable.Range(0, count).Select(static _ => new InventoryItem(EInventoryType.SoftCurrency, 10))])));
}
