/*
 * Announces co-op with a floating picture, a text, the daily ticket amounts and a single button
 * that closes the popup with Apply. ComposeContent builds the fixed parts once and places the
 * empty _tickets object among them. ShowTickets fills that object separately, so a change of the
 * amounts redraws only the two wells.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Coop.Popups;

/// <summary>A popup that says that co-op was unlocked. It closes with <see cref="ClosingResult.Apply"/> if the player wants to go there.</summary>
public sealed class CoopInvitePopup(CoopTicketsService tickets) : FramedPopup(900, 1030)
{
    private readonly SceneObject _tickets = new("Tickets", Rect.At(60, 638, 780, 150));

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        // Watches both amounts as one tuple, so a change of either one refreshes the two wells
        // together.
        KeepTrue(ShowTickets, () => (tickets.SilverTicketsAtStart, tickets.GoldenTicketsAtStart));
        (Title, Mood, OpenSound) = (Texts.GetLocalization("INVITE_TITLE", "Coop"), Palette.Green, ESound.UX_PopUp_OpenEventInvite);
        return
        [
            Parts.Show(
                Rect.At(24, 40, 852, 380),
                new StageLook(Palette.Green),
                new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SKColors.White.Fade(0.3f)) { Radius = 560 } },
                new SceneObject("Hands", Rect.At(266, 30, 320, 320)) { new Picture("ui/coop") { Floats = true } }),
            Parts.Sentence(Rect.At(60, 440, 780, 130), Texts.GetLocalization("INVITE_TEXT", "Coop"), Lettering.Plain(44)),
            Parts.Text(Rect.At(60, 576, 780, 54), Texts.GetLocalization("INVITE_DAILY", "Coop"), Lettering.Plain(38, Palette.SecondaryText)),
            _tickets,
            Parts.Button(Rect.At(230, 830, 440, 140), new(Text("BUTTON_OK").ToUpper(Texts)) { Lip = 14 }, () => Close(ClosingResult.Apply)),
        ];
    }

    private void ShowTickets()
    {
        // This method can run repeatedly, and without clearing, new wells would be stacked on the
        // old ones. The two wells of 375 with a gap of 30 fill the width of 780.
        _tickets.Clear();
        _tickets.Add(ComposeTickets(Rect.At(0, 0, 375, 150), "items/silver-ticket", tickets.SilverTicketsAtStart));
        _tickets.Add(ComposeTickets(Rect.At(405, 0, 375, 150), "items/golden-ticket", tickets.GoldenTicketsAtStart));
    }

    /// <summary>Creates the picture of the daily tickets. If only players with the premium status get them, says so.</summary>
    private SceneObject ComposeTickets(Rect rect, string picture, int count)
    {
        var ticket = Parts.Picture(Rect.At(20, 0, 170, 150), picture);
        // With a count of 0 the number moves up from 35 to 14, so that it ends at 14 + 80 = 94,
        // where the premium caption begins.
        var amount = Parts.Text(Rect.At(200, count > 0 ? 35 : 14, 150, 80), $"×{count}", Lettering.Loud(72));
        if (count > 0) return Parts.Well(rect, ticket, amount);
        ticket.Alpha = amount.Alpha = 0.5f;
        return Parts.Well(
            rect, ticket, amount, Parts.Text(Rect.At(194, 94, 166, 44), Texts.GetLocalization("PREMIUM_TITLE"), Lettering.Loud(34, Palette.YellowText)));
    }
}
