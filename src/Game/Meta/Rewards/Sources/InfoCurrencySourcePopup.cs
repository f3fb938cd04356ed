using Corvane.Config;
using Corvane.Data;
using Corvane.Ui.Items;

namespace Corvane.Meta.Rewards.Sources;

/// <summary>A popup that explains what a currency is used for, with buttons to places where the player can get more.</summary>
public sealed class InfoCurrencySourcePopup(ItemSources sources, ItemCards cards, ItemPictures pictures, DateTimeService time) : SourcePopup(sources, time)
{
    public void Initialize(InventoryItem item)
    {
        Title = cards.NameOf(item);
        Show(pictures.Of(item), Texts.GetLocalization(GameConstantsWord.GetCurrencyDescriptionKey(item.InventoryType, item.SubType)), Sources.FindPlaces(item));
    }
}
