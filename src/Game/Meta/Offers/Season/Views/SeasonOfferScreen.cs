using Corvane.Data.Records.Offers;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Season.Views;

/// <summary>
/// The popup of a season offer. Depending on the offer, the player gets a whole set, taps one of several rewards, or scrolls to one.
/// </summary>
public sealed class SeasonOfferScreen(SeasonOffersController offers) : OfferPopup
{
    private const float BandHeight = 66;

    private SeasonOfferTimeAt _offer = null!;
    private OfferedRewards _rewards;

    /// <param name="first">The index of the main reward that is in the middle at first, if the player scrolls to one.</param>
    public void Initialize(SeasonOfferTimeAt offer, int first = 0)
    {
        var config = offers.GetConfig(offer);
        (_offer, _rewards, AnalyticsName) = (offer, offers.GetRewards(offer), config.Id);
        offers.MarkDisplayed(offer);

        var stage = CreateStage(config, first);
        stage.Asked += ExplainMain;
        Present(Texts.GetLocalization(config.TitleKey), stage.Mood, offers.EndsAt);
        ShowDiscount(config.DiscountRate);
        Stand.Add(new SceneObject(stage.GetType().Name, Rect.Fill()) { stage });
        Stand.Add(new SceneObject("Description", Rect.Bottom(BandHeight))
        {
            new Visual(new DescriptionLook()),
            Parts.Text(Rect.Fill(30, 4, 30), Texts.GetLocalization(config.DescriptionKey), Lettering.Loud(38)),
        });
    }

    private SeasonStage CreateStage(SeasonOfferGeneratorConfig config, int first)
    {
        GoodsLook[] goods = [.. _rewards.Main.Select(Rewards.LookOf)];
        switch (config.SelectableType)
        {
            case ESelectableType.Button:
                var choice = new ChoiceStage(config, goods);
                choice.Picked += Offer;
                // Until the player has picked a reward, only those are shown that come with any of them.
                var deal = offers.GetDeal(_offer);
                ShowGoods(deal with { Rewards = _rewards.Extra });
                ShowHint(Texts.GetLocalization("PICK_ONE", "Offers"), deal);
                return choice;
            case ESelectableType.Roulette:
                var roulette = new RouletteStage(config, goods, first);
                roulette.Turned += Offer;
                roulette.Ticked += () => Sounds.PlaySound(ESound.UX_CommonBtn);
                Offer(first);
                return roulette;
            default:
                Offer(0);
                return new SetStage(config, goods);
        }
    }

    private void Offer(int choice)
    {
        var deal = offers.GetDeal(_offer, choice);
        ShowGoods(deal);
        ShowPrices([deal]);
        // If the player leaves for the shop and comes back, the popup opens with the same reward in the middle.
        Initializer = screen => ((SeasonOfferScreen)screen).Initialize(_offer, choice);
    }

    private void ExplainMain(int reward) => Explain(_rewards.Main[reward]);
}
