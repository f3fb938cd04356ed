using Corvane.Data;
using Corvane.Engine;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui;

namespace Corvane.Meta.Offers.Views.Shop;

/// <summary>A group of offers for the shop and the battle tab, which find each class that implements this.</summary>
public interface IShopOffers
{
    /// <summary>The position of the group on the shop's page of offers. The lowest comes first.</summary>
    int Order { get; }

    /// <summary>The offers that the player can buy now.</summary>
    IEnumerable<ShopOffer> GetRunning();

    Signal Changed { get; }
}

/// <summary>An offer as the shop and the battle tab show it.</summary>
/// <param name="Goods">The rewards of the offer. What it is mainly about comes first.</param>
/// <param name="Price">Null if the offer costs nothing.</param>
/// <param name="Star">The text on the star: the discount, or how far the offer has grown. Empty for no star.</param>
/// <param name="Open">Opens the offer's popup.</param>
public sealed record ShopOffer(
    string Id, string Title, IReadOnlyList<GoodsLook> Goods, InventoryItem? Price, string Star, DateTime Ends, bool IsNew, Func<Task<ClosingResult>> Open)
{
    /// <summary>The name of the offer in the analytics.</summary>
    public required string Product { get; init; }

    /// <summary>Whether the next reward costs a short break.</summary>
    public bool NeedsBreak { get; init; }

    /// <summary>How far the offer has grown, from 0 to 1. Null for offers that don't grow while they run.</summary>
    public float? Progress { get; init; }
}
