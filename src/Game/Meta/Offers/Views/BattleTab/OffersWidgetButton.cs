/*
 * Draws one offer as a tile with a countdown, and can be given another offer at any time. OnAwake
 * builds the objects once, and Show only swaps the offer, the looks and the end time in them. The
 * widgets that own a button call Show and listen to Expired, which passes their handlers straight
 * on to the countdown.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Offers.Views.Shop;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.BattleTab;

/// <summary>A button for a running offer: shows what the offer is about and how long it still runs. A tap opens its popup.</summary>
public sealed class OffersWidgetButton(Countdown countdown, LocalizationManager texts) : Behaviour
{
    public const float Width = 156, Height = 150;

    private const float PillHeight = 46;

    private readonly Button _button = new(new() { Lip = 10, Radius = 34 });
    /// <summary>
    /// This is the record nested below, not the tile of the same name in Frame. Its empty picture
    /// makes Paint draw nothing until Show is called.
    /// </summary>
    private readonly Visual _goods = new(new GoodsLook("", Palette.Navy));
    private ShopOffer? _offer;

    /// <summary>Raised when the offer's time is over.</summary>
    public event Action? Expired
    {
        add => countdown.Expired += value;
        remove => countdown.Expired -= value;
    }

    /// <summary>
    /// Needs an offer with at least one reward, as the first one gives the picture and the colours.
    /// </summary>
    public void Show(ShopOffer offer)
    {
        _offer = offer;
        _button.Look = _button.Look with { Tones = offer.Goods[0].Tones };
        // The cast cuts off decimals, so 0.996 reads 99 percent, and 100 appears only when the
        // offer is full. Without a progress the text is for 0 percent, but Paint leaves it out.
        _goods.Look = new GoodsLook(
            offer.Goods[0].Picture, offer.Goods[0].Tones, offer.Progress, texts.Percent((int)(100 * offer.Progress.GetValueOrDefault())));
        countdown.Until = () => offer.Ends;
    }

    protected override void OnAwake()
    {
        // Reads _offer at the moment of the tap, so this one handler serves whichever offer is
        // shown. Show has to come before the first tap.
        _button.Clicked += () => Forget(_offer!.Open());
        Object.Add(_button);
        Object.Add(
        [
            new("Goods", Rect.Fill()) { _goods },
            new("Time", Rect.At(-4, Height - PillHeight / 2, Width + 8, PillHeight))
            {
                new Visual(new PanelLook(Palette.DarkPanel) { Radius = PillHeight / 2, Outline = 5, HasShadow = false }),
                new SceneObject("Left", Rect.Fill(8, 0, 8)) { countdown },
            },
        ]);
    }

    /// <param name="Progress">How far the offer has grown, from 0 to 1: so much of the tile is filled, from below. Null for offers that don't
    /// grow.</param>
    private sealed record GoodsLook(string Picture, Tones Tones, float? Progress = null, string Percent = "") : Look
    {
        protected override (float Sides, float Below) Overhang => (0, 0);

        public override void Paint(Painter painter)
        {
            if (Picture.Length == 0) return;
            var canvas = painter.Canvas;
            canvas.Save();
            canvas.Clip(new Box(0, 0, Width, Height, 34).Inflate(-6));
            canvas.Rays(Width / 2, Height / 2, Width, 14, SKColors.White.Fade(0.28f), 0.13f);
            canvas.Glow(Width / 2, Height / 2, Width * 0.5f, SKColors.White.Fade(0.6f), SKColors.White.WithAlpha(0));
            // The level rises from the lower edge: at 0.25 and a height of 150, it starts at 112.5
            // and is 37.5 high. It is painted inside the clip, which rounds its corners, and
            // before the picture, which stays in front.
            if (Progress is { } full) canvas.Fill(new Box(0, Height * (1 - full), Width, Height * full), Tones.Lip.Fade(0.55f));
            canvas.Restore();
            painter.Picture(Picture, Width / 2, Height / 2 - 8, 124);
            if (Progress is not null) painter.Write(Percent, Width / 2, Height - 34, Lettering.Loud(38, Palette.Gold), TextAlign.Centre, Width - 16);
        }
    }
}
