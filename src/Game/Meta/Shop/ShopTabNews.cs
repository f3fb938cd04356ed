using Corvane.Ui.Items;

namespace Corvane.Meta.Shop;

/// <summary>Counts the offers of one kind that the player hasn't looked at yet.</summary>
public interface IOffersNews : INews;

/// <summary>The badge of the shop's page with offers. Sums up all <see cref="IOffersNews"/>.</summary>
public sealed class OffersPageNews(IEnumerable<IOffersNews> kinds) : CombinedNews([.. kinds]);

/// <summary>The badge of the menu's shop tab. Sums up products and offers.</summary>
public sealed class ShopTabNews(ShopNews products, OffersPageNews offers) : CombinedNews(products, offers);
