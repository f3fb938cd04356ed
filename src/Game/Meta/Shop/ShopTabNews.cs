using Corvane.Ui.Items;

namespace Corvane.Meta.Shop;

/// <summary>Offers of a kind that the player hasn't looked at yet.</summary>
public interface IOffersNews : INews;

/// <summary>For the page of the offers.</summary>
public sealed class OffersPageNews(IEnumerable<IOffersNews> kinds) : CombinedNews([.. kinds]);

/// <summary>For the shop as a whole.</summary>
public sealed class ShopTabNews(ShopNews products, OffersPageNews offers) : CombinedNews(products, offers);
