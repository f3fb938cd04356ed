using Corvane.Data.Records.Offers;
using Corvane.Ui;

namespace Corvane.Meta.Offers.Season.Views;

/// <summary>Opens the popup of an offer of the season, and after a purchase that of the better one which has followed.</summary>
public sealed class SeasonOfferScreens(SeasonOffersController offers, Screens screens)
{
    public async Task<ClosingResult> Open(SeasonOfferTimeAt offer, bool isUnasked = false)
    {
        // Its time may have run out since its button was drawn.
        if (!offers.IsRunning(offer)) return ClosingResult.Close;
        var result = await screens.ShowScreenOnMainLayer<SeasonOfferScreen>(screen =>
        {
            screen.Initialize(offer);
            screen.IsUnasked = isUnasked;
        });
        if (result == ClosingResult.Buy && offers.GetReplacement(offer) is { } better) await Open(better, isUnasked: true);
        return result;
    }
}
