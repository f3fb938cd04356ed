/*
 * Celebrates the won prize with its card in the middle, two faded neighbours on each side, its
 * name above, and a button and the remaining spins below. Initialize fills the objects that were
 * created with the screen, sets the values from which they appear and starts the entrance.
 * ComposeNews hands the same objects to the base class. The screen only displays the prize;
 * closing it pays nothing.
 */
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Services.Ads;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Luck.Views;

/// <summary>The popup that celebrates the won prize after the wheel has stopped.</summary>
public sealed class SurvivorsLuckRouletteScreen(ItemCards cards, SurvivorsLuckRewardsService luck, RewardedBreaks breaks) : CelebrationScreen
{
    /// <summary>
    /// Sizes on a canvas 1080 wide. The step between neighbours is 14 more than their width, which
    /// is the gap between them.
    /// </summary>
    private const float PrizeWidth = 508, PrizeHeight = 666, NeighbourWidth = 222, NeighbourStep = 236;

    private readonly SceneObject _strip = new("Strip", Rect.At(0, 593, 1080, 574)) { new Visual(new WheelStripLook()) };
    /// <summary>
    /// Shares its vertical middle with the strip, at about 880, and is taller by some 45 units at
    /// the top and at the bottom.
    /// </summary>
    private readonly SceneObject _prize = new("Prize", Rect.At((1080 - PrizeWidth) / 2, 548, PrizeWidth, PrizeHeight));
    private readonly SceneObject _title = new("Title", Rect.At(0, 170, 1080, 280)), _foot = new("Foot", Rect.At(0, 1390, 1080, 340));

    /// <param name="prizes">All prizes, in the order in which the wheel shows them.</param>
    /// <param name="won">The index of the won prize.</param>
    public void Initialize(IReadOnlyList<InventoryItem> prizes, int won)
    {
        var (prize, tones) = (prizes[won], cards.TonesOf(prizes[won]));
        // Prizes without a rarity are shown in purple light.
        Mood = cards.RarityOf(prize) is null ? Palette.Purple : tones;
        // The sign is the side of the won card and the amount is the distance from it, in cards.
        foreach (var way in new[] { -2, -1, 1, 2 })
        {
            // The inner neighbours are centred 254 + 10 + 111 = 375 units from the middle, at 165
            // and 915. The outer ones are 236 further out, at -71 and 1151, so only 40 units of
            // each are on the canvas.
            var x = 540 + Math.Sign(way) * (PrizeWidth / 2 + 10 + NeighbourWidth / 2 + (Math.Abs(way) - 1) * NeighbourStep);
            // The index wraps around the ends of the list: with 8 prizes and the first one won,
            // two cards to the left is (0 - 2 + 8) % 8 = 6.
            var neighbour = new SceneObject(
                "Neighbour", Rect.At(x - NeighbourWidth / 2, 142, NeighbourWidth, NeighbourWidth * CardLook.Height / CardLook.Width))
            {
                new Card(cards.LookOf(prizes[(won + way + prizes.Count) % prizes.Count])),
            };
            neighbour.Alpha = 0.5f;
            _strip.Add(neighbour);
        }
        // Has no size and sits at the centre of the card, because LightLook paints around its own
        // origin.
        _prize.Add(new SceneObject("Glow", Rect.At(PrizeWidth / 2, PrizeHeight / 2, 0, 0)) { new Visual(new LightLook(tones.Shine)) });
        _prize.Add(new SceneObject("Card", Rect.Fill()) { new Card(cards.LookOf(prize)) });
        _prize.Transform.Angle = 2;
        _title.Add(Parts.Text(Rect.At(140, 0, 800, 92), Shop("LUCK_WON").ToUpper(Texts), Lettering.Loud(64, Palette.Gold)));
        _title.Add(new SceneObject("Name", Rect.At(140, 110, 800, 140)) { new Visual(new RibbonLook(cards.NameOf(prize).ToUpper(Texts), tones)) });
        _foot.Add(Parts.Button(Rect.At(190, 0, 700, 172), new(Text("BUTTON_CONTINUE").ToUpper(Texts)) { Lip = 20 }, () => Close()));
        _foot.Add(Parts.Show(
            Rect.At(380, 250, 320, 82), new PanelLook(Palette.DarkPanel) { Radius = 41, Outline = 5, HasShadow = false },
            Parts.Picture(Rect.At(4, -4, 84, 84), breaks.AreFree ? "ui/gift" : "ui/time"),
            Parts.Text(Rect.At(90, 14, 216, 52), Shop("LUCK_LEFT").With(luck.AdsRewardsLeft, luck.AdsRewardsMax).ToUpper(Texts), Lettering.Loud(36))));
        (_prize.Transform.Scale, _title.Transform.Scale, _foot.Alpha) = (0.6f, 0, 0);
        // Starts from the scales and the opacity set just above. The card overshoots to 1.1 and
        // settles at 0.46 seconds, the title is done at 0.4, and the button only fades in from 0.6
        // on.
        Enter(new Sequence()
            .At(0, _prize.ScaleTo(1.1f, 0.16f)).At(0.16f, _prize.ScaleTo(1, 0.3f, Ease.Back))
            .At(0.1f, _title.ScaleTo(1, 0.3f, Ease.Back))
            .At(0.6f, _foot.FadeTo(1, 0.2f)));
    }

    protected override IEnumerable<SceneObject> ComposeNews()
    {
        Hint.Active = false;
        return [_strip, new("Confetti", Rect.At(0, 0, 1080, 1920)) { new Confetti() }, _prize, _title, _foot];
    }

    private string Shop(string key) => Texts.GetLocalization(key, "Shop");

    private sealed record LightLook(SkiaSharp.SKColor Colour) : Look
    {
        /// <summary>
        /// The look has no size of its own, so the whole glow lies outside it. The value covers the
        /// radius of 450 with 10 to spare.
        /// </summary>
        protected override (float Sides, float Below) Overhang => (460, 460);

        public override void Paint(Painter painter) => painter.Canvas.Glow(0, 0, 450, Colour.Fade(0.9f));
    }
}
