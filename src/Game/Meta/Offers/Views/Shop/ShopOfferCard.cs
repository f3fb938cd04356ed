/*
 * Shows one offer as a card with a price button and the time left. Show must store the offer
 * before the card awakes, because OnAwake composes everything from it and from the size of the
 * card. ShopOfferLook paints the background, title and rewards, while the button, star, marker and
 * time are scene objects of their own. Both classes treat a card wider than 600 as long and switch
 * to another layout.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Meta.Shop;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Shop;

/// <summary>Shows an offer on the shop's page of offers. A tap anywhere on it opens its popup.</summary>
public sealed class ShopOfferCard(Checkout checkout, Countdown countdown) : Behaviour, IUpdate
{
    /// <summary>The height of a card, and of one that fills the whole width of the page, in canvas units.</summary>
    public const float Height = 350, LongHeight = 270;

    private const float ButtonHeight = 80;

    private ShopOffer _offer = null!;
    private SceneObject _time = null!;
    /// <summary>
    /// Set once by Update, so that the pulse is started only one time. It is never reset.
    /// </summary>
    private bool _isLate;

    /// <summary>Raised when the offer's time is over.</summary>
    public event Action? Expired
    {
        // Handlers go straight to the countdown, so the card keeps no list of its own.
        add => countdown.Expired += value;
        remove => countdown.Expired -= value;
    }

    public void Show(ShopOffer offer) => _offer = offer;

    /// <summary>Makes the time yellow and lets it pulse once the offer's last hour begins.</summary>
    public void Update(float deltaTime)
    {
        // An offer that has less than an hour left when it is first shown turns yellow on the
        // first update.
        if (_isLate || countdown.Left >= TimeSpan.FromHours(1)) return;
        _isLate = true;
        countdown.Style = Lettering.Loud(34, Palette.YellowText);
        _time.Play(_time.ScaleTo(1.08f, 0.5f, Ease.InOutSine).Repeat(returning: true));
    }

    protected override void OnAwake()
    {
        var (width, height) = (Rect.Width, Rect.Height);
        // The shop page gives a card either 507 or 1032 units, so 600 tells the two apart.
        var isLong = width > 600;
        Object.Add(new PointerArea(Open));
        Object.Add(new ImpressionItem { Type = _offer.Product });
        Object.Add(new Visual(new ShopOfferLook(_offer.Title, _offer.Goods)));
        // A gift is green, but a money box only when it is full.
        var tones = _offer is { Price: null, Progress: null or 1 } ? Palette.Green : Palette.Blue;
        var price = checkout.PutPrice(new() { Tones = tones, Lip = 9, Radius = 24, Picture = _offer.NeedsBreak ? "ui/time" : null }, _offer.Price);
        var buttonWidth = isLong ? 270 : 224f;
        // Sits 16 units from the right edge and 18 from the bottom. It opens the same popup as the
        // area around it.
        Object.Add(new SceneObject($"Open {_offer.Id}", Rect.At(width - buttonWidth - 16, height - ButtonHeight - 18, buttonWidth, ButtonHeight))
        {
            new Button(price, Open),
        });
        if (_offer.Star.Length > 0) Object.Add(new SceneObject("Discount", Rect.At(-12, 54, 112, 112)) { new DiscountStar(_offer.Star) });
        if (_offer.IsNew) Object.Add(new SceneObject("News", Rect.At(width - 14, 12, 0, 0)) { new Marker(new(Palette.Orange, "", 20)) });
        // Kept in a field because Update lets it pulse. On a long card it starts at 336, in line
        // with the reward fields above it.
        Object.Add(_time = ComposeTime(isLong ? 336 : 20, height - 74));
    }

    private SceneObject ComposeTime(float x, float y)
    {
        (countdown.Until, countdown.Style, countdown.Align) = (() => _offer.Ends, Lettering.Loud(34), TextAlign.Left);
        return new("Time", Rect.At(x, y, 230, 56))
        {
            Parts.Picture(Rect.At(0, 2, 50, 50), "ui/time"),
            new SceneObject("Left", Rect.Fill(left: 56)) { countdown },
        };
    }

    private void Open() => Forget(_offer.Open());
}

/// <summary>Draws the card of an offer in the shop: its first reward large on the left, the others in small fields.</summary>
internal sealed record ShopOfferLook(string Title, IReadOnlyList<GoodsLook> Goods) : Look, IText
{
    private const float TitleHeight = 64, Foot = 68;

    string IText.Text => Title;

    protected override (float Sides, float Below) Overhang => (42, 56);

    public override void Paint(Painter painter)
    {
        // The first reward sets the colours and the large picture, so Goods must not be empty.
        var (canvas, tones, main) = (painter.Canvas, Goods[0].Tones, Goods[0]);
        var isLong = Width > 600;
        var box = new Box(0, 0, Width, Height, 34);
        canvas.Shadow(box.Lower(12), Palette.Ink.Fade(0.43f), 9);
        canvas.Fill(box, new(tones.Shine, tones.Full), 6, Palette.Ink);
        var inside = box.Inflate(-9) with { Radius = 26 };
        // The middle of the large picture, halfway between the title strip and the foot. A short
        // card of height 350 gives y = 64 + (350 - 64 - 68) / 2 = 173, a long one of 270 gives 64
        // + (270 - 64 - 10) / 2 = 162.
        var (x, y) = (isLong ? 180 : 166f, TitleHeight + (Height - TitleHeight - (isLong ? 10 : Foot)) / 2);
        // Rays, glow, strips and the main picture are cut off at the inner box until Restore. The
        // title, sign and amounts come after it and aren't clipped.
        canvas.Save();
        canvas.Clip(inside);
        canvas.Fill(inside, tones.Face);
        canvas.Rays(x, y, Width * 0.75f, 14, SKColors.White.Fade(0.3f), 0.13f);
        canvas.Glow(x, y, 170, SKColors.White.Fade(0.67f), SKColors.White.WithAlpha(0));
        canvas.Fill(new Box(0, 0, Width, TitleHeight), tones.Lip.Fade(0.92f));
        canvas.Fill(new Box(0, TitleHeight - 1, Width, 4), SKColors.White.Fade(0.3f));
        // A long card has no foot strip, so it only reserves 10 units there.
        if (!isLong) canvas.Fill(new Box(0, Height - Foot, Width, Foot), tones.Lip.Fade(0.92f));
        canvas.Oval(x, y + 88, 90, 14, tones.Lip.Fade(0.35f));
        // Measured at the size in which it is written below, since its width decides the size and
        // place of the picture.
        using var amount = new TextLayout(painter.Assets.Fonts, main.Amount, Lettering.Loud(50));
        // A short amount stands on a corner of its picture, a long one below it.
        if (amount.Width < 140) painter.Picture(main.Picture, x, y - 4, isLong ? 186 : 206);
        else painter.Picture(main.Picture, x, TitleHeight + 74, 136);
        canvas.Restore();

        painter.Write(Title, Width / 2, 48, Lettering.Loud(38), TextAlign.Centre, Width - 70);
        if (main.Sign is not null) CornerSign.Paint(painter, main.Sign, x + 128, TitleHeight + 30, side: 1, most: 130);
        painter.Write(main.Amount, x + 98, Height - (isLong ? 26 : Foot + 26), Lettering.Loud(50, Palette.Gold), TextAlign.Right, 250);
        // The first reward is already painted large. A long card puts up to three more side by
        // side at x 336, 568 and 800; a short one puts up to two below each other at y 90 and 162.
        // Further rewards are left out.
        foreach (var (i, item) in Goods.Skip(1).Take(isLong ? 3 : 2).Index())
            PaintField(painter, item, isLong ? 336 + i * 232 : Width - 196, isLong ? 92 : 90 + i * 72);
    }

    private static void PaintField(Painter painter, GoodsLook item, float x, float y)
    {
        // The radius of 29 is half the height of 58, which makes the ends round.
        painter.Canvas.Fill(new Box(x, y, 176, 58, 29), Palette.Ink.Fade(0.35f));
        painter.Picture(item.Picture, x + 22, y + 29, 66);
        painter.Write(item.Amount, x + 112, y + 42, Lettering.Loud(36), TextAlign.Centre, 108);
    }
}
