using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards.Sources;

/// <summary>A popup that says how much of an item is missing to pay for something, with buttons to places where the player can get more.</summary>
public sealed class NotEnoughResourcesScreen(ItemSources sources, ItemPictures pictures, DateTimeService time) : SourcePopup(sources, time)
{
    private readonly Visual _missing = new(new PillLook("", Palette.Red.Face));

    /// <param name="missing">The item with the missing amount as its count.</param>
    public void Initialize(InventoryItem missing)
    {
        var (title, picture) = missing.InventoryType switch
        {
            EInventoryType.SoftCurrency => ("NOT_ENOUGH_GOLD", "items/soft-pile"),
            EInventoryType.HardCurrency => ("NOT_ENOUGH_GEMS", "items/hard-pile"),
            _ => ("NOT_ENOUGH", pictures.Of(missing)),
        };
        (Title, Mood) = (Text(title), Palette.Red);
        _missing.Look = new PillLook(Text("MISSING").With(Texts.Amount(missing.Count)).ToUpper(Texts), Palette.Red.Face);
        var places = Sources.FindPlaces(missing);
        Show(picture, places is [{ IsForSale: true }] ? Text("NOT_ENOUGH_TEXT") : Sources.Describe(missing), places, above: 84);
    }

    protected override IEnumerable<SceneObject> ComposeContent() => [.. base.ComposeContent(), new("Missing", Rect.At(200, 380, 460, 62)) { _missing }];
}
