using Corvane.Data;

namespace Corvane.Meta.Economy.Purchases;

/// <summary>Something that the player can take, for a price or for nothing.</summary>
/// <param name="Placement">Where in the game he takes it, for the analytics.</param>
/// <param name="Rewards">Chests and random cards are opened and drawn by the purchase.</param>
public sealed record Deal(string Placement, params IReadOnlyList<InventoryItem> Rewards)
{
    /// <summary>A key of the price list, which then says the price, the limit and the medals that come on top.</summary>
    public string? Product { get; init; }

    /// <summary>Tells this appearance of an offer from all others. Each has its own count.</summary>
    public string? Appearance { get; init; }

    /// <summary>For what is on no price list.</summary>
    public InventoryItem? Price { get; init; }

    /// <summary>For what ends: when. Whoever still sees it then can't buy it any more.</summary>
    public DateTime? Ends { get; init; }

    /// <summary>For goods of which there is only this one: whether it is still there.</summary>
    public Func<bool>? IsLeft { get; init; }

    /// <summary>Draws a chest of a type, for those that are not like all others.</summary>
    public Func<int, ChestData>? DrawChest { get; init; }

    /// <summary>
    /// The mark that it is taken, and what the player gets beside items, such as a pass. It belongs to the purchase: no wait, no screen.
    /// </summary>
    public Action? Grant { get; init; }
}

public enum EPurchase
{
    Done,
    TooDear,
    SoldOut,

    /// <summary>The player looked at it and changed his mind.</summary>
    Declined,
}

/// <param name="Received">All that came to the player.</param>
/// <param name="Chests">What was in the chests among it, for those who open them before his eyes.</param>
public sealed record Receipt(EPurchase Result, IReadOnlyList<InventoryItem> Received, IReadOnlyList<ChestData> Chests)
{
    /// <summary>Nothing was there to be taken.</summary>
    public static Receipt None { get; } = Refuse(EPurchase.SoldOut);

    public bool IsDone => Result == EPurchase.Done;

    internal static Receipt Refuse(EPurchase reason) => new(reason, [], []);
}
