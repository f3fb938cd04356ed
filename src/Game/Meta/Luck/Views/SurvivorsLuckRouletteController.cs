/*
 * Sells and plays spins of the wheel, which are either free or paid with a short break. OnAwake
 * builds the scene once and has Refresh follow the state of the luck service and of the strip.
 * Spin lets the service decide the prize first; the strip then only rolls to it, and the
 * celebration and the checkout follow. The strip reports and receives prizes by index, so _prizes
 * and the cards given to the strip must keep the same order. ShowPrizes replaces both together,
 * and not while the strip spins.
 */
using Corvane.Engine.Animation;
using Corvane.Services.Analytics;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Meta.Shop.Views;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Luck.Views;

/// <summary>The shelf of the shop with the wheel of luck.</summary>
public sealed class SurvivorsLuckRouletteController(
    SurvivorsLuckRewardsService luck,
    LuckStrip strip,
    Checkout checkout,
    InventoryItemScreenService itemScreens,
    ItemCards cards,
    RewardedBreaks breaks,
    ArrivingRewards arriving,
    Screens screens,
    ClockPill countdown,
    AnalyticsHelper analytics,
    Random random) : ShopSection, IUpdate
{
    /// <summary>
    /// How long each of the two looks of the wheel stays. Time runs three times as fast during a
    /// spin, which leaves about 0.13 seconds.
    /// </summary>
    private const float BulbSeconds = 0.4f;

    private readonly Visual _wheel = new(new WheelLook(0));
    private readonly Button _spin = new(new()) { Breathes = true };
    private readonly Marker _marker = new(new(Palette.Purple, "", 20));
    /// <summary>
    /// The wheel that _prizes was made from. It is null at first, so that the first refresh fills
    /// the strip.
    /// </summary>
    private SurvivorsLuckRewardsConfig? _shown;
    private SurvivorsLuckRewardConfig[] _prizes = [];
    private float _time;

    public override int Order => 45;

    public override float Height => 800;

    public override void Refresh()
    {
        ShowPrizes();
        var (isFree, left) = (luck.CanGetPremiumRewards, luck.AdsRewardsLeft);
        var look = new ButtonLook(Text("LUCK_SPIN").ToUpper(Texts)) { Lip = 14, Radius = 40, TextSize = 76 };
        // The free spin goes before those paid with a break. With no free spin and 2 of 5 others
        // left, the text ends in "(2/5)". With none left, the button is blank and the countdown
        // lies over it.
        _spin.Look = isFree ? look with { Text = Text("BUTTON_FREE").ToUpper(Texts), Tones = Palette.Yellow }
            : left > 0 ? look with { Text = $"{look.Text} ({left}/{luck.AdsRewardsMax})", Picture = breaks.Sign }
            : look with { Text = "", IsDisabled = true };
        _spin.Interactable = (isFree || left > 0) && !strip.IsSpinning;
        (countdown.Object.Active, _marker.Object.Active) = (!isFree && left == 0, isFree || (left > 0 && !breaks.AreFree));
        _marker.Look = isFree ? new(Palette.Red, "1") : new(Palette.Purple, "", 20);
    }

    public void Update(float deltaTime)
    {
        // At a _time of 0.9, the division gives 2.25, which is cut to 2, so look 0 is shown; from
        // 1.2 on it is look 1.
        _time += strip.IsSpinning ? 3 * deltaTime : deltaTime;
        _wheel.Look = new WheelLook((int)(_time / BulbSeconds) % 2);
    }

    protected override void OnAwake()
    {
        _spin.Clicked += () => Forget(Spin());
        strip.Asked += prize => Explain(itemScreens.TryOpenInventoryItemInfoScreen(_prizes[prize].InventoryItem));
        countdown.Until = () => luck.RestoreTime;
        Object.Add(new SceneObject("Wheel", Rect.At(30, 66, 1020, 690))
        {
            _wheel,
            new SceneObject("Title", Rect.At(200, -34, 620, 108)) { new Visual(new RibbonLook(Text("LUCK_TITLE").ToUpper(Texts), Palette.Yellow)) },
            Parts.Show(Rect.At(62, 126, 896, 246), new PanelLook(Palette.Track) { Radius = 24, HasShadow = false }),
            new SceneObject("Prizes", Rect.At(62, 126, 896, 246)) { strip },
            Parts.Show(Rect.At(404, 122, 212, 254), new WheelHandsLook()),
            new SceneObject("Chances", Rect.At(76, 450, 120, 130))
            {
                new Button(ButtonLook.Info with { Radius = 34, Lip = 11 }, ShowChances),
            },
            new SceneObject("Spin", Rect.At(224, 450, 720, 130))
            {
                _spin,
                new ImpressionItem { Type = AdPlacement.ShopAdsRoulette.AnalyticsName() },
                new SceneObject("Back in", Rect.At(235, 30, 250, 70)) { countdown },
                new SceneObject("Not yet", Rect.Fill()) { new DisabledButtonArea(_spin, () => countdown.Object.Pop(1.2f)) },
                new SceneObject("Marker", Rect.At(710, 10, 0, 0)) { _marker },
            },
        });
        // The spinning state is watched too, because the button has to be locked and unlocked with
        // it, and because a change of wheel that ShowPrizes skipped during a spin is made up for
        // afterwards.
        KeepTrue(Refresh, () => (luck.Wheel, luck.CanGetPremiumRewards, luck.AdsRewardsLeft, strip.IsSpinning));
    }

    /// <summary>Updates the prizes if the player's rank, and with it his wheel, has changed.</summary>
    private void ShowPrizes()
    {
        // New prizes in the middle of a spin would make the row stop at a card other than the won
        // one.
        if (_shown == luck.Wheel || strip.IsSpinning) return;
        _shown = luck.Wheel;
        _prizes = [.. _shown.Small, .. _shown.Large];
        // Shuffled, because similar prizes are next to each other in the table.
        random.Shuffle(_prizes);
        strip.Show([.. _prizes.Select(prize => cards.LookOf(prize.InventoryItem))]);
    }

    private void ShowChances() => Explain(screens.ShowScreenOnMainLayer<InfoRewardItemsPopup>(
        popup => popup.Initialize([.. _prizes.Select(static prize => (prize.InventoryItem, prize.Probability))])));

    private void Explain(Task popup)
    {
        // The strip needs the task to know when the row may drift again. The callers are plain
        // click handlers, which can't await it.
        strip.Popup = popup;
        Forget(popup);
    }

    /// <summary>Turns the wheel. The player receives the prize before the animation begins.</summary>
    private async Task Spin()
    {
        if (strip.IsSpinning) return;
        // Read once before the break, so that the same answer decides whether a break is needed
        // and which kind of spin is requested.
        var isPremium = luck.CanGetPremiumRewards;
        if (!isPremium) analytics.LogTapTab("shop", nameof(ShopScreen), "ads_roulette", $"placement:{AdPlacement.ShopAdsRoulette.AnalyticsName()}");
        if (!isPremium && !await breaks.Take(AdPlacement.ShopAdsRoulette)) return;
        // Checked again, because another spin may have begun while the break was awaited.
        if (strip.IsSpinning) return;
        // Without a turn nothing has been held back yet, so there is nothing to release either.
        if (luck.Spin(isPremium) is not { } turn) return;
        // Until the animation has ended, the counters leave out the prize, so that they don't reveal it.
        arriving.Hold(turn.Receipt.Received);
        // Whatever fails in the animation or the popup, the held items have to be released, or the
        // counters would go on leaving them out.
        try
        {
            ShowPrizes();
            // The button can be seen without the prizes above it.
            Object.GetInParents<ScrollView>()?.Reveal(strip.Object, 0.4f);
            // Kept in locals, because a refresh after the spin may put another wheel into _prizes,
            // and the index is only valid for this array.
            var (prizes, won) = (_prizes, Array.IndexOf(_prizes, turn.Prize));
            await strip.SpinTo(won);
            await screens.ShowScreenOnMainLayer<SurvivorsLuckRouletteScreen>(
                screen => screen.Initialize([.. prizes.Select(static prize => prize.InventoryItem)], won));
        }
        finally
        {
            arriving.Land(turn.Receipt.Received);
        }
        await checkout.Show(turn.Receipt, new(AdPlacement.ShopAdsRouletteDouble, WasCelebrated: true));
    }
}
