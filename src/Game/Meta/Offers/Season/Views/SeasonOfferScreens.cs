using Corvane.Data.Records.Offers;
using Corvane.Ui;

namespace Corvane.Meta.Offers.Season.Views;

/// <summary>Opens the popup of a season offer. After a purchase, it also opens that of the more expensive offer which follows.</summary>
public sealed class SeasonOfferScreens(SeasonOffersController offers, Screens screens)
{
    /// <summary>Opens the popup of a season offer. Does nothing if the offer has ended.</summary>
    /// <param name="isUnasked">Whether the game opens the popup by itself.</param>
    public async Task<ClosingResult> Open(SeasonOfferTimeAt offer, bool isUnasked = false)
    {
        // The offer may have ended since its button was drawn.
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
