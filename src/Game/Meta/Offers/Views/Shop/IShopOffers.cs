using Corvane.Data;
using Corvane.Engine;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui;

namespace Corvane.Meta.Offers.Views.Shop;

/// <summary>Brings its offers onto the shop's page, which finds it by its type.</summary>
public interface IShopOffers
{
    /// <summary>The lowest comes first.</summary>
    int Order { get; }

    IEnumerable<ShopOffer> GetRunning();

    Signal Changed { get; }
}

/// <param name="Goods">What it is about comes first.</param>
/// <param name="Price">Nothing for a gift.</param>
/// <param name="Star">How much is saved, or gained.</param>
/// <param name="Open">Shows its popup.</param>
public sealed record ShopOffer(
    string Id, string Title, IReadOnlyList<GoodsLook> Goods, InventoryItem? Price, string Star, DateTime Ends, bool IsNew, Func<Task<ClosingResult>> Open)
{
    /// <summary>What it is called in the analytics.</summary>
    public required string Product { get; init; }

    /// <summary>From 0 to 1, for what grows while it waits.</summary>
    public float? Progress { get; init; }
}
