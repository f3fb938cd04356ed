using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Passes.Views;

/// <summary>Sells levels of a track. They are reached with the payment; the popup then closes with <see cref="ClosingResult.Buy"/>.</summary>
public sealed class SkipLevelsPopup(ItemPictures pictures, Func<Button, Deal, PriceButton> createPrice) : FramedPopup(860, 0)
{
    private const float RowHeight = 200, Step = 226, Top = 94;

    private readonly SceneObject _rows = new("Rows", Rect.Top(0));

    public void Initialize(PassTrack track, IReadOnlyList<SkipLevelsProduct> products)
    {
        Title = Text("BUTTON_SKIP_LEVELS");
        Height = Top + Step * products.Count + 28;
        foreach (var (i, product) in products.Index())
        {
            var button = new Button(new() { Tones = Palette.Blue, Lip = 12, Radius = 36 });
            var price = createPrice(button, new(product.Placement, track.PointsFor(product.SkipCount)) { Price = product.PriceItem });
            price.OnBought += _ => Close(ClosingResult.Buy);
            _rows.Add(new SceneObject($"Skip {product.SkipCount}", Rect.At(40, Top + i * Step, 780, RowHeight))
            {
                new Visual(new RowLook()),
                Parts.Show(Rect.At(18, 18, 164, 164), new PanelLook(new(Palette.Rgb(0xB57BFF), Palette.Rgb(0x6A2FD0))) { Radius = 34, HasShadow = false }),
                Parts.Picture(Rect.At(38, 22, 124, 124), pictures.Of(new(track.PointsType, 0))),
                Parts.Picture(Rect.At(118, 112, 70, 70), "ui/up-arrow"),
                Parts.Text(Rect.At(214, 24, 240, 104), $"+{product.SkipCount}", Lettering.Value(92), TextAlign.Left),
                Parts.Text(Rect.At(216, 122, 240, 56), Texts.GetLocalization(product.SkipCount == 1 ? "SKIP_LEVEL_POPUP_ONE_LEVEL_TEXT" : "SKIP_LEVEL_POPUP_MANY_LEVELS_TEXT"), Lettering.Plain(46, Palette.SecondaryText), TextAlign.Left),
                new SceneObject($"Buy {product.SkipCount}", Rect.At(460, 36, 290, 116)) { button, price },
            });
        }
    }

    protected override IEnumerable<SceneObject> ComposeContent() => [_rows];
}
