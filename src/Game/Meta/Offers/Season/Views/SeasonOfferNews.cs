using Corvane.Meta.Menu.Flow;

namespace Corvane.Meta.Offers.Season.Views;

/// <summary>Opens new season offers by themselves when the player comes to the menu, one at a time and before all other offers.</summary>
public sealed class SeasonOfferNews(SeasonOffersController offers, SeasonOfferScreens screens, OfferPace pace) : IMenuNews
{
    private const int MostOffers = 7;

    public int Order => 59;

    public bool IsInvitation => true;

    public bool IsDue => offers.GetFirstNonDisplayedOffer() is not null && pace.MayCome(MostOffers);

    public Task Show() => screens.Open(offers.GetFirstNonDisplayedOffer()!);
}
