/*
 * Shows the rival's avatar and name, a line about what he does, and a row of covered slots, one
 * for each card of a deck. He is created when the object awakes, and afterwards the draft screen
 * drives the display: ShowStep at each step, and ShowReady once at the end. No real card of his is
 * read here, only the number of the step.
 */
using Corvane.Config;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.TestSite.Views;

/// <summary>Shows the rival during a draft. He chooses at the same time as the player, but his cards stay covered.</summary>
public sealed class DraftRival(TestSitePlayersDataBuilder players, AvatarsConfig avatars, LocalizationManager texts) : Behaviour
{
    public const float Height = 214;

    private readonly Label _does = new("", Lettering.Plain(36, Palette.Rgb(0xFFD3C8))) { Align = TextAlign.Left };
    private readonly Visual[] _slots = [.. Enumerable.Range(0, GameConstants.CardsInDeckCount).Select(static _ => new Visual(new SlotLook("")))];

    /// <summary>Shows how many towers the rival has taken, and that he is choosing the next one.</summary>
    public void ShowStep(int step)
    {
        // At step 2 the first two slots show "?", the third "…" and the rest nothing. A step equal
        // to the number of slots covers them all.
        for (var i = 0; i < _slots.Length; i++) _slots[i].Look = new SlotLook(i < step ? "?" : i == step ? "…" : "");
    }

    public void ShowReady() => _does.Text = texts.GetLocalization("RIVAL_READY", "TestSite");

    protected override void OnAwake()
    {
        // The builder keeps this rival for the next battle it builds, so the player meets the one
        // shown here. Another call before then would replace him.
        var rival = players.MeetRival();
        _does.Text = texts.GetLocalization("TEST_SITE_OPPONENT", "Ui");
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new FlatLook(new(Palette.Rgb(0x9E2A4A), Palette.Rgb(0x5E1838)))),
            Parts.Show(Rect.At(0, Height - 8, 1080, 8), new FlatLook(Palette.Rgb(0xF06A6A))),
            new("Avatar", Rect.At(28, 36, 140, 140)) { new Visual(avatars.GetLook(rival.AvatarId, rival.AvatarFrameId, rival.PremiumStatus)) },
            Parts.Text(Rect.At(190, 34, 350, 64), rival.Name, Lettering.Loud(46), TextAlign.Left),
            new("Does", Rect.At(190, 100, 350, 56)) { _does },
            .. _slots.Select(static (slot, i) => new SceneObject("Covered", Rect.At(556 + i * 102, 42, 92, 124)) { slot }),
        ]);
    }

    private sealed record SlotLook(string Sign) : Look
    {
        public override void Paint(Painter painter)
        {
            var box = new Box(0, 0, Width, Height, 18);
            // Only a taken slot is red. The one being chosen and the empty ones share the dark
            // colours and differ by the sign.
            painter.Canvas.Fill(box, Sign == "?" ? Palette.Red.Face : new(Palette.Rgb(0x6E2040), Palette.Rgb(0x4A1630)), 4, Palette.Ink);
            if (Sign.Length > 0) painter.Write(Sign, Width / 2, Height / 2 + 22, Lettering.Loud(60), TextAlign.Centre);
        }
    }
}
