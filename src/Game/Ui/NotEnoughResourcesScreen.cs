/*
 * Explains a shortage in a popup and offers one button as the way out. Initialize picks the title,
 * picture, closing result and source text by inventory type, and writes them into the fields that
 * ComposeContent lays out. The button opens nothing itself: it closes the popup with the stored
 * result, and the opener that waits for this result has to act on it.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>Tells how much is missing to pay for something, and where there is more.</summary>
public sealed class NotEnoughResourcesScreen(ItemPictures pictures) : FramedPopup(860, 800)
{
    private readonly Picture _resource = new("") { Floats = true };
    private readonly Visual _missing = new(new PillLook("", Palette.Red.Face));
    private readonly Label _advice = new("", Lettering.Plain(40)) { Wraps = true };
    private readonly Button _wayOut = new(new());
    private ClosingResult _result;

    /// <param name="missing">Its count is what the player lacks.</param>
    /// <param name="isShopOpen">Whether the shop has more of it. Otherwise the player reads where else it comes from.</param>
    public void Initialize(InventoryItem missing, bool isShopOpen = true)
    {
        (var title, _resource.Name, _result, var source) = missing.InventoryType switch
        {
            EInventoryType.SoftCurrency => ("NOT_ENOUGH_GOLD", "items/soft-pile", ClosingResult.OpenShopWithSoftPacks, Text("GOLD_SOURCE")),
            EInventoryType.HardCurrency => ("NOT_ENOUGH_GEMS", "items/hard-pile", ClosingResult.OpenShopWithHardPacks, Text("GEMS_SOURCE")),
            _ => ("NOT_ENOUGH", pictures.Of(missing), ClosingResult.OpenShopWithHardPacks, Describe(missing)),
        };
        // Overrides the result chosen above, so that the opener isn't told to open a shop that has
        // nothing to offer.
        if (!isShopOpen) _result = ClosingResult.Close;
        (Title, Mood) = (Text(title), Palette.Red);
        _missing.Look = new PillLook(Text("MISSING").With(Texts.Amount(missing.Count)).ToUpper(Texts), Palette.Red.Face);
        // The source text is looked up in either case, but is shown only if the shop is closed.
        _advice.Text = isShopOpen ? Text("NOT_ENOUGH_TEXT") : source;
        _wayOut.Look = isShopOpen ? new(Text("BUTTON_TO_SHOP").ToUpper(Texts)) { Picture = "ui/tab-shop" } : new(Text("BUTTON_OK").ToUpper(Texts));
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        // Reads the result at the moment of the tap, so a value that Initialize sets after this
        // subscription still counts.
        _wayOut.Clicked += () => Close(_result);
        return
        [
            new("Rays", Rect.At(230, 30, 400, 400)) { new Rays(Palette.YellowText.Fade(0.45f)) },
            new("Resource", Rect.At(295, 90, 270, 270)) { _resource },
            new("Missing", Rect.At(260, 392, 340, 62)) { _missing },
            new("Advice", Rect.At(60, 476, 740, 120)) { _advice },
            new("Way out", Rect.At(50, 612, 760, 140)) { _wayOut },
        ];
    }

    /// <summary>
    /// Initialize calls this only for types other than the two currencies. If no description key is
    /// found, null or empty, the result is "" and the advice stays blank when the shop is closed.
    /// </summary>
    private string Describe(InventoryItem missing) => missing.InventoryType switch
    {
        EInventoryType.CharacterCard => Texts.GetLocalization("WAITS_IN_CHESTS", "Collection"),
        EInventoryType.HeroCard => Texts.GetLocalization("HERO_WAITS", "Collection"),
        _ => GameConstantsWord.GetCurrencyDescriptionKey(missing.InventoryType, missing.SubType) is { Length: > 0 } key ? Texts.GetLocalization(key) : "",
    };
}
