/*
 * Builds the lab's entry on the events page in one of two forms, chosen in OnAwake by the player's
 * access. The open form leads to DnaBoosterScreen and shows the season's countdown and the
 * samples, which ShowSamples renews when the lab changes. The locked form is grey, names the
 * condition for access, and a tap explains the sample currency instead. Both carry a news marker
 * that is fed by the lab.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Passes;
using Corvane.Meta.Rewards;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Dna;

/// <summary>The button that opens the DNA lab, on the page of the events. It shows the player's samples and how long the season lasts.</summary>
public sealed class DnaButton(
    DnaController lab,
    BattlePassController season,
    Countdown countdown,
    InventoryItemScreenService itemScreens,
    Screens screens,
    LocalizationManager texts) : EventsPanel
{
    private readonly PointerArea _area = new();
    /// <summary>
    /// The amount is empty until ShowSamples replaces the look.
    /// </summary>
    private readonly Visual _samples = new(new CurrencyLook("items/x-dna", ""));

    public override float Height => 170;

    public override int Order => 20;

    protected override void OnAwake()
    {
        // Read once, so that the panel, the picture, the text and the tap all follow the same
        // answer.
        var isOpen = lab.Access.IsAccessible;
        Object.Add(_area);
        Object.Add(new Visual(isOpen ? new LabLook() : new PanelLook(Palette.Grey.Face) { Radius = 40 }));
        Object.Add(Parts.Picture(Rect.At(30, 10, 150, 150), "activities/7-dna", isOpen ? null : Filters.NotFound));
        Object.Add(Parts.Text(Rect.At(210, 26, 560, 70), texts.GetLocalization("DNA_TITLE", "Ui").ToUpper(texts), Lettering.Loud(58), TextAlign.Left));
        if (isOpen)
        {
            _area.Clicked += () => screens.Open<DnaBoosterScreen>();
            countdown.Until = () => season.EndTime;
            countdown.Align = TextAlign.Left;
            Object.Add(new SceneObject("Season", Rect.At(212, 100, 500, 44)) { countdown });
            Object.Add(new SceneObject("Samples", Rect.At(828, 58, 160, 58)) { _samples });
            // The controller raises Changed for its own saves and also when the sample currency
            // changes, so samples gained elsewhere reach the number, too.
            KeepTrue(ShowSamples, lab.Changed);
        }
        else
        {
            _area.Clicked += () => itemScreens.Explain(new(ECustomCurrency.XDna, 1));
            Object.Add(Parts.Picture(Rect.At(64, 48, 84, 84), "ui/lock"));
            Object.Add(Parts.Text(Rect.At(212, 100, 500, 44), lab.Access.AccessDescription, Lettering.Loud(34, Palette.YellowText), TextAlign.Left));
        }
        // Added in both forms. The lab's Ready is 0 without access, so a locked lab has no rewards
        // to report.
        Object.Add(new SceneObject("News", Rect.Fill(6, 6, 6, 6)) { new NewsMarker(lab) });
    }

    private void ShowSamples() => _samples.Look = new CurrencyLook("items/x-dna", texts.Amount(lab.Samples));

    /// <summary>Draws the panel of the button, with light around the picture.</summary>
    private sealed record LabLook : Look
    {
        protected override (float Sides, float Below) Overhang => (42, 56);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            painter.Draw(new PanelLook(new(Palette.Rgb(0x3FB0A8), Palette.Rgb(0x1E5F8E))) { Width = Width, Height = Height, Radius = 40 });
            // The clip has the panel's own size and corner radius of 40, so rays and glow end at
            // its edge. Restore lifts it again, or it would also cut what is drawn afterwards.
            canvas.Save();
            canvas.Clip(new Box(0, 0, Width, Height, 40));
            // Rays and glow start at the centre of the activity picture: 30 + 150 / 2 = 105 and 10
            // + 150 / 2 = 85. If the picture moves, these numbers must follow.
            canvas.Rays(105, 85, 620, 16, Palette.Rgb(0xB8FFF0).Fade(0.3f));
            canvas.Glow(105, 85, 190, Palette.Rgb(0xD8FFF6).Fade(0.5f), SKColors.White.WithAlpha(0));
            canvas.Restore();
        }
    }
}
