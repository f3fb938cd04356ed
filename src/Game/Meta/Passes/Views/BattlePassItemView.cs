using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Passes.Views;

/// <summary>A banner in the shop that offers the golden side of the season's pass.</summary>
public sealed class BattlePassItemView(
    BattlePassController pass,
    OpenBattlePassBuyHandler offer,
    PurchaseService purchases,
    Checkout checkout,
    Countdown countdown,
    LocalizationManager texts) : Behaviour
{
    /// <summary>The size for which the banner is made, in canvas units.</summary>
    public const float Width = 1032, Height = 256;

    /// <summary>Whether there is something to offer: the player has the pass, but not its golden side.</summary>
    public bool IsShown => pass.IsAccessBattlePass && !pass.IsPremium;

    protected override void OnAwake()
    {
        countdown.Align = TextAlign.Left;
        countdown.Until = () => pass.EndTime;
        Object.Add(new PointerArea(Open));
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PassBannerLook(pass.Config.PreviewSprite)),
            new("Chest", Rect.At(644, 36, 200, 200)) { new Picture("chests/105-pass-legendary") },
            new("Crown", Rect.At(690, -10, 110, 110)) { new Picture("items/premium") { Floats = true } },
            Parts.Text(Rect.At(36, 16, 484, 72), texts.GetLocalization(pass.Premium.Name).ToUpper(texts), Lettering.Loud(60), TextAlign.Left),
            Parts.Picture(Rect.At(32, 88, 48, 48), "ui/time"),
            new("Ends", Rect.At(84, 86, 300, 52)) { countdown },
            Parts.Button(
                Rect.At(32, 146, 290, 84),
                checkout.PutPrice(new() { Tones = Palette.Yellow, Lip = 10, Radius = 28 }, purchases.GetPrice(pass.PremiumDeals[0])),
                Open),
        ]);
    }

    private void Open() => Forget(offer.OpenBattlePassBuyScreen());

    /// <summary>Draws the banner's background, with two characters of the season in golden light.</summary>
    private sealed record PassBannerLook(string Place) : Look
    {
        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            painter.Draw(new PanelLook(new(Palette.Rgb(0xC38BFF), Palette.Rgb(0x7A35DC))) { Width = Width, Height = Height, Radius = 40 });
            canvas.Save();
            canvas.Clip(new Box(6, 6, Width - 12, Height - 12, 34));
            canvas.Rays(744, 130, 700, 20, SKColors.White.Fade(0.2f));
            canvas.Glow(744, 130, 230, Palette.Rgb(0xFFE9A0).Fade(0.7f), SKColors.White.WithAlpha(0));
            var (left, right) = SeasonSceneLook.PeopleOf(Place);
            painter.Picture(left, 580, 124, 190);
            painter.Picture(right, 918, 124, 190);
            canvas.Fill(new Box(0, Height - 44, Width, 44), Palette.Rgb(0x4A1D9A));
            canvas.Restore();
        }
    }
}
