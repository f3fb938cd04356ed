/*
 * Builds a panel with one button for each of three summon tabs, or with a lock and the rank that
 * opens them while the summons are closed. OnAwake chooses between the two; in the open case it
 * calls Add for each tab, which composes a button and stores its changing parts in _buttons. Show
 * then walks that dictionary to refresh the amounts and markers, and KeepTrue ties it to
 * news.Changed. Taps go through Open, which hands the tab to the summon screen.
 */
using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Summon.Views;

/// <summary>A panel with buttons that lead to the summons, one for each tab. It can be used on any page.</summary>
public sealed class SummonButton(
    LegendCardGenerationForMetaActivitySummon legends,
    SummonNews news,
    CurrencyService currencies,
    InventoryItemScreenService itemScreens,
    Screens screens,
    LocalizationManager texts,
    Func<Countdown> createCountdown) : Behaviour
{
    /// <summary>The size of the panel, in canvas units.</summary>
    public const float Width = 1032, Height = 196;

    /// <summary>
    /// Filled by Add and read by Show; it stays empty while the summons are closed. Ready and
    /// ForBreak lie on the same spot of a button, so at most one of them may be active.
    /// </summary>
    private readonly Dictionary<ESummonTabCode, (Label Count, SceneObject Ready, SceneObject ForBreak)> _buttons = [];

    protected override void OnAwake()
    {
        Object.Add(new Visual(new SummonPanelLook(texts.GetLocalization("SUMMON", "Ui").ToUpper(texts))));
        var panel = new PointerArea();
        Object.Add(panel);
        // The return in this branch leaves the locked panel without buttons and without a link to
        // news.Changed.
        if (!news.IsOpen)
        {
            panel.Clicked += () => itemScreens.Explain(new(ECustomCurrency.Battery, 1));
            Object.Add(Parts.Picture(Rect.At(300, 58, 80, 80), "ui/lock"));
            Object.Add(Parts.Text(Rect.At(390, 58, 560, 80), texts.OpensAtRank(Config.GameConstants.SummonOpenRankNumber), Lettering.Loud(44)));
            return;
        }
        // A tap beside the buttons opens the summons, too.
        panel.Clicked += () => Open(ESummonTabCode.FirstLegend);
        // The places leave gaps of 20 units: this button ends at 216 + 248 = 464 and the next
        // begins at 484. The last one ends at 1004, inside the panel's width of 1032.
        Add(ESummonTabCode.FirstLegend, 216, 248);
        Add(ESummonTabCode.SecondLegend, 484, 248);
        Add(ESummonTabCode.Common, 752, 252);
        // Comes after the Add calls, because Show refreshes only what _buttons already holds.
        KeepTrue(Show, news.Changed);
    }

    private void Open(ESummonTabCode tab) => screens.Open<MetaGameSummonScreen>(screen => screen.Initialize(tab));

    private void Add(ESummonTabCode tab, float x, float width)
    {
        var isCommon = tab == ESummonTabCode.Common;
        var face = new Button(new("") { Tones = isCommon ? Palette.Blue : Palette.Yellow, Lip = 12, Radius = 32 }, () => Open(tab));
        var count = new Label("", Lettering.Loud(38)) { Align = Engine.Text.TextAlign.Left };
        var ready = new SceneObject("Ready", Rect.At(width - 6, 6, 0, 0)) { new Marker(new(Palette.Red, "1")) };
        var forBreak = new SceneObject("For a break", Rect.At(width - 6, 6, 0, 0)) { new Marker(new(Palette.Purple, "", 17)) };
        var picture = new Picture("ui/cards-pack");
        var item = new SceneObject($"Summon {tab}", Rect.At(x, 24, width, 138))
        {
            face,
            new SceneObject("Picture", isCommon ? Rect.At(8, 12, 116, 116) : Rect.At(4, 18, 106, 106)) { picture },
        };
        if (!isCommon)
        {
            var countdown = createCountdown();
            // Has to come before End and Of are read below. Until gets a function instead of a
            // fixed time, so a later read sees the end of the next legend.
            legends.BringUpToDate();
            (countdown.Until, countdown.Style) = (() => legends.End, Lettering.Loud(27));
            countdown.Expired += ShowLegend;
            // Replaces the card pack with the current legend's sprite at once; Expired repeats
            // this when the time runs out.
            ShowLegend();

            void ShowLegend() => picture.Name = legends.Of(tab).TowerUpgradeSprite;

            item.Add(new SceneObject("Week", Rect.At(112, 20, 128, 48)) { countdown });
        }
        // On the legend tabs the currency sits 28 units lower, which leaves room for the countdown
        // above it.
        var y = isCommon ? 34 : 62;
        item.Add(Parts.Picture(Rect.At(132, y, 62, 62), isCommon ? "items/battery" : "items/accumulator"));
        item.Add(new SceneObject("Count", Rect.At(190, y + 6, 56, 50)) { count });
        item.Add(ready);
        item.Add(forBreak);
        Object.Add(item);
        _buttons[tab] = (count, ready, forBreak);
    }

    private void Show()
    {
        foreach (var (tab, button) in _buttons)
        {
            var currency = CardSummon.CurrencyOf(tab);
            button.Count.Text = texts.Amount(currencies.GetCurrencyCount(currency));
            button.Ready.Active = news.CanSummon(currency);
            // The marker for a break gives way to Ready, as both would cover each other.
            button.ForBreak.Active = !button.Ready.Active && news.CanSummonForBreak(tab);
        }
    }

    private sealed record SummonPanelLook(string Text) : Look, IText
    {
        protected override (float Sides, float Below) Overhang => (42, 56);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            // Width and Height are the members inherited from Look here, which hide the constants
            // of the outer class.
            painter.Draw(new PanelLook(new(Palette.Rgb(0x6A45D8), Palette.Rgb(0x34207E))) { Width = Width, Height = Height });
            // The clip keeps rays and glow inside the rounded panel. It is undone before the
            // character and the text are painted, so these aren't cut off.
            canvas.Save();
            canvas.Clip(new Box(0, 0, Width, Height, 36));
            canvas.Rays(118, 96, 520, 16, Palette.Rgb(0xD9B0FF).Fade(0.32f));
            canvas.Glow(118, 96, 190, Palette.Rgb(0xF3D8FF).Fade(0.5f), SKColors.White.WithAlpha(0));
            canvas.Restore();
            painter.PictureShadow("activities/6-summon-character", 106, 80, 138);
            painter.Picture("activities/6-summon-character", 106, 80, 138);
            painter.Write(Text, 106, Height - 20, Lettering.Loud(38), Engine.Text.TextAlign.Centre, 190);
        }
    }
}
