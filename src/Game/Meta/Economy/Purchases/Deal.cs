using Corvane.Data;

namespace Corvane.Meta.Economy.Purchases;

/// <summary>Something that the player can buy or take for free, described for <see cref="PurchaseService.Buy"/>.</summary>
/// <param name="Placement">Where in the game the player takes it, for the analytics.</param>
/// <param name="Rewards">The items that he gets. The purchase opens chests and draws random cards.</param>
public sealed record Deal(string Placement, params IReadOnlyList<InventoryItem> Rewards)
{
    /// <summary>
    /// The key in the price list of <see cref="ShopConfig"/>, which then sets price, limit and bonus. Null if <see cref="Price"/> is used.
    /// </summary>
    public string? Product { get; init; }

    /// <summary>Identifies one appearance of an offer that comes again and again. Purchases are counted for each appearance separately.</summary>
    public string? Appearance { get; init; }

    /// <summary>The price if the deal has no <see cref="Product"/>. Null if it is free.</summary>
    public InventoryItem? Price { get; init; }

    /// <summary>When the offer ends. Null if it doesn't. After that time it can't be bought, even if a screen still shows it.</summary>
    public DateTime? Ends { get; init; }

    /// <summary>Returns whether the item can still be bought, for items that exist only once. Null if there is no such condition.</summary>
    public Func<bool>? IsLeft { get; init; }

    /// <summary>Draws the contents of a chest of the given type, if they differ from the usual ones. Null for usual chests.</summary>
    public Func<int, ChestData>? DrawChest { get; init; }

    /// <summary>
    /// Called during the purchase, before the price is paid. Marks the deal as taken and gives what isn't an item, such as a pass. It must neither
    /// wait nor open a screen.
    /// </summary>
    public Action? Grant { get; init; }
}

/// <summary>
/// How an attempt to buy something ended. It is <see cref="SoldOut"/> if the limit was reached, and also if the offer has ended.
/// </summary>
public enum EPurchase
{
    Done,
    TooDear,
    SoldOut,

    /// <summary>The player closed the confirmation without buying.</summary>
    Declined,
}

/// <summary>The outcome of a purchase.</summary>
/// <param name="Received">All items that the player received, unpacked.</param>
/// <param name="Chests">The opened chests with their contents, for a screen that shows them.</param>
public sealed record Receipt(EPurchase Result, IReadOnlyList<InventoryItem> Received, IReadOnlyList<ChestData> Chests)
{
    /// <summary>The answer if there was nothing to buy.</summary>
    public static Receipt None { get; } = Refuse(EPurchase.SoldOut);

    public bool IsDone => Result == EPurchase.Done;

    internal static Receipt Refuse(EPurchase reason) => new(reason, [], []);
}
