using Corvane.Data;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Rewards.Sources;

/// <summary>A feature where the player can get items, such as the shop. <see cref="ItemSources"/> asks all of them.</summary>
public interface IItemSource
{
    /// <summary>Sources with a lower order are offered first.</summary>
    int Order { get; }

    /// <summary>Returns the places that the player can use now.</summary>
    IEnumerable<ItemPlace> FindPlaces();

    /// <summary>Returns the season or the rank that brings the item, as a text, if only one does. Null otherwise.</summary>
    string? OccasionOf(InventoryItem item) => null;
}

/// <summary>A place in the game where the player can get certain items now, shown as a button that leads there.</summary>
/// <param name="Goods">The items that the place offers. A random card stands for all cards of its rarity.</param>
/// <param name="Go">Leads the player to the place.</param>
public sealed record ItemPlace(string Name, string Picture, Tones Tones, IEnumerable<InventoryItem> Goods, Func<Screens, Task> Go)
{
    /// <summary>Whether the items can be bought there. Other places are then not offered.</summary>
    public bool IsForSale { get; init; }

    /// <summary>When the place closes. Null if it doesn't.</summary>
    public DateTime? Until { get; init; }
}
