/*
 * Sells levels of a pass, one row for each offer, and closes with ClosingResult.Buy after a
 * purchase. Initialize has to run before the popup is of use, because it creates the rows and
 * works out the height, which the constructor leaves at 0. AddRow places each row by the number of
 * rows already there, so the order of the calls is the order on the screen.
 */
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>
/// The popup that sells levels of a pass. The player reaches them with the payment, and the popup closes with <see cref="ClosingResult.Buy"/>.
/// </summary>
public sealed class SkipLevelsPopup(ItemPictures pictures, PurchaseLimits limits, Func<Button, Deal, PriceButton> createPrice) : FramedPopup(860, 0)
{
    /// <summary>
    /// A step is the row's height and a gap of 26.
    /// </summary>
    private const float RowHeight = 200, Step = 226, Top = 110;

    private readonly SceneObject _rows = new("Rows", Rect.Top(0));

    /// <summary>Fills the popup with the levels that are for sale.</summary>
    /// <param name="cheaper">Levels at a lower price. They come first, or are left out if the player can't buy them any more.</param>
    public void Initialize(PassTrack track, IReadOnlyList<SkipLevelsProduct> products, SkipLevelsShopProduct? cheaper = null)
    {
        (Title, Ends) = (Text("BUTTON_SKIP_LEVELS"), track.EndTime);
        if (cheaper is not null)
        {
            // This deal names a shop product, while the regular ones below carry a price item.
            // Both contain the points that the track asks for that many levels.
            var deal = new Deal($"{PassTrack.SkipPlacement}_{cheaper.SkipCount}", track.PointsFor(cheaper.SkipCount))
            {
                Product = cheaper.ProductName, Ends = track.EndTime,
            };
            // With nothing left to buy, the row is never added and the regular products move up.
            if (limits.GetLeft(deal) is > 0 and var left)
            {
                var row = AddRow(track, "Cheaper", cheaper.SkipCount, deal);
                // The negative y lets both pills stick out over the row's upper edge.
                row.Add(Parts.Show(Rect.At(440, -18, 130, 50), new PillLook(Texts.Discount(cheaper.Discount), Palette.Red.Face)));
                row.Add(Parts.Show(Rect.At(584, -18, 190, 50), new PillLook(Texts.GetLocalization("LEFT_KEY", "Events").With(left), Palette.Orange.Face)));
            }
        }
        foreach (var product in products)
            AddRow(track, $"Buy {product.SkipCount}", product.SkipCount, new(product.Placement, track.PointsFor(product.SkipCount))
            {
                Price = product.PriceItem, Ends = track.EndTime,
            });
        // Follows from the rows really added, so a cheaper offer that was left out leaves no hole.
        // Three rows give 110 + 3 * 226 + 28 = 816.
        Height = Top + Step * _rows.Children.Count + 28;
    }

    protected override IEnumerable<SceneObject> ComposeContent() => [_rows];

    /// <summary>
    /// Builds a row with its price button and returns it, so that the caller can add pills.
    /// </summary>
    private SceneObject AddRow(PassTrack track, string name, int levels, Deal deal)
    {
        var button = new Button(new() { Tones = Palette.Blue, Lip = 12, Radius = 36 });
        var price = createPrice(button, deal);
        price.OnBought += _ => Close(ClosingResult.Buy);
        // The count is read before this row joins, so the first row lies at 110 and the second at
        // 336.
        var row = new SceneObject("Levels", Rect.At(40, Top + _rows.Children.Count * Step, 780, RowHeight))
        {
            new Visual(new RowLook()),
            Parts.Show(Rect.At(18, 18, 164, 164), new PanelLook(new(Palette.Rgb(0xB57BFF), Palette.Rgb(0x6A2FD0))) { Radius = 34, HasShadow = false }),
            Parts.Picture(Rect.At(38, 22, 124, 124), pictures.Of(new(track.PointsType, 0))),
            Parts.Picture(Rect.At(118, 112, 70, 70), "ui/up-arrow"),
            Parts.Text(Rect.At(214, 24, 240, 104), $"+{levels}", Lettering.Value(92), TextAlign.Left),
            Parts.Text(
                Rect.At(216, 122, 240, 56),
                Texts.GetLocalization(levels == 1 ? "SKIP_LEVEL_POPUP_ONE_LEVEL_TEXT" : "SKIP_LEVEL_POPUP_MANY_LEVELS_TEXT"),
                Lettering.Plain(46, Palette.SecondaryText),
                TextAlign.Left),
            new SceneObject(name, Rect.At(460, 42, 290, 116)) { button, price },
        };
        _rows.Add(row);
        return row;
    }
}
