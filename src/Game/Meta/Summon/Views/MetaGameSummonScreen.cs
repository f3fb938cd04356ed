/*
 * Shows one summon tab at a time and runs its summons. Compose builds the objects, and Choose
 * stores the tab in _tab and refreshes what depends on it. ShowCard and ShowPrices are separate
 * because they also run after a summon, and ShowPrices on each change of currency. A button leads
 * to Summon or SummonForBreak, where CardSummon completes the purchase before Show plays the
 * animation. While Show runs, _lock is active, which refuses further summons and closing with
 * escape.
 */
using Corvane.Data.Records.Activities;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Sources;
using Corvane.Meta.Shop;
using Corvane.Services.Ads;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using Corvane.Ui;
using R3;
using SkiaSharp;

namespace Corvane.Meta.Summon.Views;

/// <summary>The screen where the player summons cards. It has a tab for each featured tower of the week, and one for common cards.</summary>
public sealed class MetaGameSummonScreen(
    CardSummon summon,
    LegendCardGenerationForMetaActivitySummon legends,
    SummonMachine machine,
    SummonPromise promise,
    CurrencyService currencies,
    Data.Records.PlayerCurrencyData money,
    CardUpgrades upgrades,
    ItemCards cards,
    InventoryItemScreenService itemScreens,
    Checkout checkout,
    ItemSources sources,
    IWayToMore way,
    RewardedBreaks breaks,
    SoundController sounds,
    Func<Countdown> createCountdown,
    Countdown week,
    Countdown adsBack,
    Counter power,
    Counter gems) : Screen
{
    private static readonly Shade LegendarySky = new(Palette.Rgb(0x3A2AA8), Palette.Rgb(0x141246)),
        CommonSky = new(Palette.Rgb(0x2A6AD0), Palette.Rgb(0x0F2456));

    private readonly Visual _sky = new(new SummonSkyLook(LegendarySky)), _name = new(new RibbonLook("", Palette.Yellow));
    private readonly Card _card = new(new("", ERarityType.Legendary));
    private readonly Picture _any = new("items/card-random-2-rare") { Floats = true };
    private readonly Button _forBreak = new(new()), _one = new(new()), _ten = new(new());
    private readonly Label _rule = new("", Lettering.Plain(34, Palette.SoftText));
    /// <summary>
    /// The active state of _lock doubles as the flag for a running animation, so there is no
    /// separate field to keep in step.
    /// </summary>
    private readonly SceneObject _lock = new("Lock", Rect.Fill()), _flash = Parts.Show(Rect.Fill(), new FlatLook(SKColors.White));
    private readonly Dictionary<ESummonTabCode, Tab> _tabs = [];
    private readonly Dictionary<ESummonTabCode, Marker> _ready = [];
    private readonly Dictionary<ESummonTabCode, SceneObject> _ends = [];
    private SceneObject _week = null!, _adsBack = null!, _breakDot = null!, _stage = null!;
    /// <summary>
    /// Holds the growing of the card, the one part of the animation that a tap can finish early.
    /// Null until the first summon.
    /// </summary>
    private Tween? _show;
    private ESummonTabCode _tab;

    /// <summary>Whether the player has agreed to pay with gems since he has opened the screen.</summary>
    private bool _paysGems;

    /// <summary>
    /// Needs Compose to have run, because Choose uses the tabs and objects that are created there.
    /// </summary>
    public void Initialize(ESummonTabCode tab) => Choose(tab);

    protected override IEnumerable<SceneObject> Compose()
    {
        // Has to come first: the tabs below take their pictures and names from the featured
        // towers, which would otherwise still be last week's.
        legends.BringUpToDate();
        week.Until = () => legends.End;
        // Reads _tab on each call, so one countdown serves whichever legendary tab is chosen.
        adsBack.Until = () => summon.GetAdsBack(_tab);
        // Once the time is up, GetAdsLeft returns the full number again, and ShowPrices has to
        // enable the button.
        adsBack.Expired += ShowPrices;
        _one.Clicked += () => Forget(Summon(1));
        _ten.Clicked += () => Forget(Summon(10));
        _forBreak.Clicked += () => Forget(SummonForBreak());
        _lock.Add(new PointerArea(() => _show?.Finish()));
        (_lock.Active, _flash.Alpha, _flash.TakesInput) = (false, 0, false);
        return
        [
            new("Sky", Rect.Fill()) { _sky, new PointerArea() },
            new("Rays", Rect.At(-760, -660, 2600, 2600)) { new Rays(Palette.Rgb(0x8FA8FF).Fade(0.3f), 22) },
            new("Machine", Rect.At(0, 0, 1080, 1920)) { machine },
            _stage = new("Card", Rect.At(350, 456, 380, 497))
            {
                _card, new PointerArea(ExplainCard), new SceneObject("Any card", Rect.At(-20, 40, 420, 420)) { _any },
            },
            new("Name", Rect.At(240, 246, 600, 108)) { _name },
            _week = new("Week", Rect.At(240, 180, 600, 66)) { new SceneObject("Left", Rect.Fill()) { week } },
            new("Promise", Rect.At(44, 1168, 992, 148)) { new PointerArea(Explain), promise },
            new("For a break", Rect.At(44, 1350, 232, 238))
            {
                _forBreak,
                (_adsBack = new("Back in", Rect.At(16, 150, 200, 60)) { adsBack }),
                (_breakDot = new("Ready", Rect.At(220, 10, 0, 0)) { new Marker(new(Palette.Purple, "", 20)) }),
            },
            new("Summon 1", Rect.At(304, 1350, 300, 238)) { _one },
            new("Summon 10", Rect.At(632, 1350, 404, 238)) { _ten },
            new("Rule", Rect.At(90, 1624, 900, 56)) { _rule },
            .. ComposeTop(),
            ComposeTabs(),
            _flash,
            _lock,
        ];
    }

    protected override Task OnOpeningAsync() => FadeIn();

    protected override void OnStart()
    {
        base.OnStart();
        // A price can change its currency with the player's balance. On a legendary tab with 9
        // accumulators, ten summons cost gems; with 10, they cost accumulators.
        Keep(currencies.GetReactiveCurrency(ECustomCurrency.Accumulator).Subscribe(_ => ShowPrices()));
        Keep(currencies.GetReactiveCurrency(ECustomCurrency.Battery).Subscribe(_ => ShowPrices()));
        Keep(money.HardCurrency.Subscribe(_ => ShowPrices()));
        // The end of the week is stored in the same step as the new pair of towers, so a changed
        // end also means changed towers.
        KeepTrue(ShowWeek, () => legends.End);
    }

    protected override void OnEscape()
    {
        if (!_lock.Active) Close();
    }

    /// <summary>
    /// Meaningful on legendary tabs only. For the common tab, legends.Of returns the second
    /// featured tower.
    /// </summary>
    private InventoryItem Featured => new(EInventoryType.UnblockCharacterCard, 1, legends.Of(_tab).Id);

    private IEnumerable<SceneObject> ComposeTop() =>
    [
        Parts.Text(Rect.At(36, 40, 390, 72), Text("SUMMON_TITLE").ToUpper(Texts), Lettering.Loud(46), TextAlign.Left),
        new("Power", Rect.At(476, 44, 124, 58)) { power },
        new("Gems", Rect.At(664, 44, 160, 58)) { gems.Show(new(EInventoryType.HardCurrency, 0), () => money.HardCurrency.Value) },
        Parts.Button(Rect.At(852, 34, 88, 80), ButtonLook.Info, Explain),
        Parts.Button(Rect.At(968, 34, 88, 80), ButtonLook.ClosePage, () => Close()),
    ];

    private void ExplainCard()
    {
        if (_tab == ESummonTabCode.Common) Explain();
        else itemScreens.Explain(Featured);
    }

    private void Explain() => OpenAbove<MetaGameSummonInfoScreen>(info => info.Initialize(_tab));

    private SceneObject ComposeTabs()
    {
        var bar = new SceneObject("Tabs", Rect.Bottom(178)) { new Visual(new TabBarLook()) };
        foreach (var code in Enum.GetValues<ESummonTabCode>())
        {
            var tab = _tabs[code] = new(PictureOf(code), NameOf(code));
            // The loop variable is new in each round, so each handler keeps its own tab.
            tab.Clicked += () => Choose(code);
            _ready[code] = new(new(Palette.Green, "", 18));
            // The position follows from the number of the enum value: a tab with the value 1
            // starts at 360, and its countdown below at 420. Renumbering the enum would move the
            // tabs.
            bar.Add(new SceneObject($"Tab {code}", Rect.At((int)code * 360, 0, 360, 178))
            {
                tab,
                new SceneObject("Ready", Rect.At(300, 34, 0, 0)) { _ready[code] },
            });
            // Common cards don't change with the week, so this tab gets no countdown and no entry
            // in _ends.
            if (code == ESummonTabCode.Common) continue;
            var ends = createCountdown();
            ends.Until = () => legends.End;
            bar.Add(_ends[code] = new SceneObject("Ends", Rect.At((int)code * 360 + 60, 134, 240, 40)) { ends });
        }
        return bar;
    }

    private string PictureOf(ESummonTabCode code) => code == ESummonTabCode.Common ? "items/battery" : legends.Of(code).TowerUpgradeSprite;

    private string NameOf(ESummonTabCode code) =>
        (code == ESummonTabCode.Common ? Text("SUMMON_COMMON") : Texts.GetLocalization(legends.Of(code).NameKey)).ToUpper(Texts);

    /// <summary>
    /// Chooses the same tab again, because the ribbon, the card and the promise depend on the
    /// featured towers too.
    /// </summary>
    private void ShowWeek()
    {
        foreach (var (code, tab) in _tabs) tab.Show(PictureOf(code), NameOf(code));
        Choose(_tab);
    }

    private void Choose(ESummonTabCode code)
    {
        // Set before anything is refreshed, because ShowCard, ShowPrices and the countdown for
        // breaks read the tab from this field.
        _tab = code;
        // If the player leaves for the shop and comes back, the screen opens with the same tab.
        Initializer = screen => ((MetaGameSummonScreen)screen).Initialize(code);
        var isCommon = code == ESummonTabCode.Common;
        foreach (var (other, tab) in _tabs) tab.IsChosen = other == code;
        // For the chosen tab, the remaining time is shown at the top of the screen.
        foreach (var (other, ends) in _ends) ends.Active = other != code;
        _sky.Look = new SummonSkyLook(isCommon ? CommonSky : LegendarySky);
        machine.Show(isCommon ? "items/battery" : "items/accumulator", isCommon ? ERarityType.Rare : ERarityType.Legendary);
        (_card.Enabled, _any.Object.Active, _week.Active) = (!isCommon, isCommon, !isCommon);
        _name.Look = new RibbonLook(NameOf(code), isCommon ? Palette.Blue : Palette.Of(ERarityType.Legendary));
        power.Show(new(CardSummon.CurrencyOf(code), 0), () => currencies.GetCurrencyCount(CardSummon.CurrencyOf(code)));
        _rule.Text = Text(isCommon ? "SUMMON_RULE_COMMON" : "SUMMON_RULE").With(summon.Config.BetterEvery);
        week.Sentence = Text("SUMMON_WEEK_LEFT");
        ShowCard();
        ShowPrices();
    }

    private void ShowCard()
    {
        promise.Show(_tab);
        // On the common tab this is the second featured tower, which doesn't matter there, because
        // Choose disables the card.
        var tower = legends.Of(_tab);
        var (state, needed) = (upgrades.GetState(tower), upgrades.GetPrice(tower).CardsCount);
        _card.Look = cards.LookOf(Featured, state) with { Sign = null };
        // With 30 cards where 20 are needed, the bar stops at 1 while the text still gets 30 and
        // 20. The check for needed > 0 prevents a division by zero, and then there is no bar.
        _card.Progress = state.Found && needed > 0
            ? new(Math.Min(1, state.Cards / (float)needed), Texts.Progress(state.Cards, needed), state.Cards >= needed)
            : null;
    }

    private void ShowPrices()
    {
        foreach (var (code, marker) in _ready)
        {
            // Both legendary tabs are paid with accumulators, so a single one makes both ready.
            // Green stands for currency and wins over purple, which means that only a summon for a
            // break is left.
            var isReady = currencies.GetCurrencyCount(CardSummon.CurrencyOf(code)) > 0;
            marker.Object.Active = code != _tab && (isReady || (code != ESummonTabCode.Common && summon.GetAdsLeft(code) > 0));
            marker.Look = marker.Look with { Tones = isReady ? Palette.Green : Palette.Purple };
        }
        // The two prices are worked out separately: with 5 accumulators on a legendary tab, one
        // summon costs an accumulator while ten cost gems.
        _one.Look = checkout.PutPrice(new(Text("BUTTON_SUMMON_1").ToUpper(Texts)) { Tones = Palette.Green, Radius = 44, Lip = 13 }, summon.GetPrice(_tab, 1));
        _ten.Look = checkout.PutPrice(
            new(Text("BUTTON_SUMMON_10").ToUpper(Texts)) { Tones = Palette.Yellow, Radius = 44, Lip = 13 }, summon.GetPrice(_tab, 10));

        var (isCommon, left) = (_tab == ESummonTabCode.Common, summon.GetAdsLeft(_tab));
        _forBreak.Object.Active = !isCommon;
        // Without the button for breaks, the other two share the row evenly: 130 to 526 and 554 to
        // 950, which leaves 130 on both sides of the 1080 wide screen. On legendary tabs they move
        // right to make room for it. The gap is 28 in both cases.
        _one.Rect.Put(new(isCommon ? 130 : 304, 1350), new(isCommon ? 396 : 300, 238));
        _ten.Rect.Put(new(isCommon ? 554 : 632, 1350), new(isCommon ? 396 : 404, 238));
        // The text is empty when no summon is left, because the countdown then appears on the
        // button.
        _forBreak.Look = new(left > 0 ? $"{Text("BUTTON_FREE").ToUpper(Texts)} {left}/{summon.Config.AdsPerDay}" : "")
        {
            Picture = breaks.AreFree ? "ui/gift" : "ui/time", Tones = Palette.Blue, Radius = 44, Lip = 13, TextSize = 38,
        };
        (_forBreak.Interactable, _adsBack.Active, _breakDot.Active) = (left > 0, left == 0, left > 0 && !breaks.AreFree);
    }

    private async Task Summon(int count)
    {
        if (_lock.Active) return;
        var price = summon.GetPrice(_tab, count);
        // The question is left out if the player has too few gems, since there is nothing to agree
        // to. The purchase is then tried at once, and if it isn't done, the player is offered
        // sources for the price.
        if (price.InventoryType == EInventoryType.HardCurrency && money.HardCurrency.Value >= price.Count && !await AskForGems(price, count)) return;
        // CardSummon works out the price again. If accumulators have arrived while the question
        // was open, it takes those instead of gems.
        var summoned = summon.Summon(_tab, count);
        if (summoned.Receipt.IsDone) await Show(summoned);
        else await sources.Offer(price);
    }

    /// <summary>
    /// Asks once whether the player wants to pay with gems. The same button has just cost accumulators, or will again. They are cheaper in the shop.
    /// </summary>
    private async Task<bool> AskForGems(InventoryItem price, int count)
    {
        var toShop = false;
        // Consent is kept for as long as the screen lives, and the question is then skipped. A
        // refusal isn't kept: the field stays false, and the next press asks again.
        _paysGems = _paysGems
            || await checkout.AskForGems(price, Text("TOO_FEW_ACCUMULATORS"), new(Text("BUTTON_TO_SHOP"), Palette.Blue, () => toShop = true));
        // Only now that the question has closed. Otherwise, the way back from the shop would lead to it.
        if (toShop) way.Go(new(ECustomCurrency.Accumulator, count));
        return _paysGems;
    }

    private async Task SummonForBreak()
    {
        // Checked before the break, so that the player doesn't take one without getting a summon
        // for it.
        if (_lock.Active || summon.GetAdsLeft(_tab) < 1) return;
        // If the break isn't completed, nothing is drawn or counted.
        if (!await breaks.Take(AdPlacement.SummonLegendaryRV)) return;
        var summoned = summon.SummonForBreak(_tab);
        if (summoned.Receipt.IsDone) await Show(summoned);
    }

    /// <summary>Plays the animation of the summon and shows the cards, which the player already has. A tap skips the animation.</summary>
    private async Task Show(SummonedCards summoned)
    {
        // Set before the first await, so that a second press during the animation finds the lock
        // active.
        _lock.Active = true;
        // The finally block releases the lock even if a step throws or returns early. Otherwise, a
        // screen that is still alive would stay blocked.
        try
        {
            sounds.PlaySound(ESound.UX_EnergySummonAnimation);
            machine.Drain();
            // Lasts as long as the machine's animation. Finishing it early completes the wait
            // below, and the flash follows at once.
            _show = _stage.Play(_stage.ScaleTo(1.12f, SummonMachine.Seconds, Ease.In));
            await _show.WhenDone();
            // The screen may have been closed during the wait, so this is checked before its
            // objects are used again.
            if (!IsAlive) return;
            await _flash.Play(_flash.FadeTo(1, 0.12f)).WhenDone();
            if (!IsAlive) return;
            // The task is kept instead of awaited here, so that the flash can fade while the
            // reveal is already opening.
            var reveal = summoned.Cards.Count == 1
                ? itemScreens.OpenRewardScreen(summoned.Cards)
                : OpenSubScreen<SummonRevealScreen>(screen => screen.Initialize(summoned.Cards));
            _flash.Play(_flash.FadeTo(0, 0.3f));
            await reveal;
        }
        finally
        {
            if (IsAlive)
            {
                machine.Stop();
                (_stage.Transform.Scale, _flash.Alpha, _lock.Active) = (1, 0, false);
                // The new cards may have changed the progress on the card. ShowPrices is needed as
                // well, because a summon for a break lowers the number left without changing a
                // currency, so no subscription from OnStart would refresh the button.
                ShowCard();
                ShowPrices();
            }
        }
    }
}
