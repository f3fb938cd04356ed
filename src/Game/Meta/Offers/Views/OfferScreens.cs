using Corvane.Data.Records.Offers;
using Corvane.Meta.Offers.Views.Kinds;
using Corvane.Ui;

namespace Corvane.Meta.Offers.Views;

/// <summary>Opens the popups of the offers from the table offers.json.</summary>
public sealed class OfferScreens(OffersService offers, Screens screens)
{
    /// <summary>Opens the popup of an offer. Does nothing if the offer has ended, or if the player has no use for it any more.</summary>
    public Task<ClosingResult> Open(IdleOfferInfo offer)
    {
        offers.BringUpToDate();
        return !offers.GetActive().Contains(offer) ? Task.FromResult(ClosingResult.Close) : offers.GetFullData(offer).Kind switch
        {
            EOfferKind.LegendaryHot => Show<RatingOpenLegendaryScreen>(offer),
            EOfferKind.LegendaryChoice => Show<LegendaryChoiceScreen>(offer),
            EOfferKind.NewHero => Show<NewHeroRarityScreen>(offer),
            EOfferKind.InstantHeroUpgrade => Show<InstantHeroUpgradePopup>(offer),
            EOfferKind.FastStart => Show<FastLegendaryStartScreen>(offer),
            EOfferKind.RemainingOneCard => Show<RemainingOneCardScreen>(offer),
            EOfferKind.Mine => Show<MiningEveryDayScreen>(offer),
            EOfferKind.MoneyBox => Show<CrystalsMoneyBoxScreen>(offer),
            EOfferKind.Labyrinth => Show<LabyrinthScreen>(offer),
            _ => Show<PackScreen>(offer),
        };
    }

    private Task<ClosingResult> Show<T>(IdleOfferInfo offer)
        where T : OfferScreen => screens.ShowScreenOnMainLayer<T>(screen => screen.Initialize(offer));
}
