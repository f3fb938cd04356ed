/*
 * Opens ordinary and seasonal offers on demand. For an ordinary one, Open notes what the filters
 * object to, lets GetWanted turn the chosen legend or hero into a context, and then reuses an
 * active offer or begins a new one. Seasonal offers go through their own controller and screens.
 * Both paths report in _outcome.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records.Offers;
using Corvane.Dev.Panel;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers;
using Corvane.Meta.Offers.Season;
using Corvane.Meta.Offers.Season.Views;
using Corvane.Meta.Offers.Views;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

/// <summary>The developer page that opens any offer that has something for the player, whether its time has come or not.</summary>
[DevPage(EDevGroup.UI, "Offers")]
public sealed class OffersPage(
    OffersService offers, OfferScreens screens, OfferFilters filters, ContextFactory contexts, OffersConfig config, TowersConfig towers, HeroesConfig heroes,
    SeasonOffersGeneratorConfig season,
    SeasonOffersController seasonOffers,
    SeasonOfferScreens seasonScreens,
    LocalizationManager texts,
    Errors errors,
    ILogger log) : DevPage
{
    private string _outcome = "";
    /// <summary>
    /// 0 stands for "Any" in both choices.
    /// </summary>
    private int _legend, _hero;

    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => _outcome),
        Lines.Buttons(("Conditions to the log", LogConditions)),
        Lines.Buttons(3, [.. config.Offers.Select(offer => (offer.Id, (Action)(() => Open(offer))))]),
        Lines.Heading("Of the season"),
        Lines.Buttons(3, [.. season.Configs.Select(offer => (offer.Id, (Action)(() => Open(offer))))]),
        Lines.Heading("Hot legends are about"),
        Lines.Choice(5, () => _legend, legend => _legend = legend,
            towers.Towers.Where(static tower => tower is { InDevelop: false, RarityType: ERarityType.Legendary })
                .Select(tower => (texts.GetLocalization(tower.NameKey), tower.Id)).Prepend(("Any", 0))),
        Lines.Heading("New heroes are, if the rarity fits"),
        Lines.Choice(4, () => _hero, hero => _hero = hero,
            heroes.Heroes.Where(static hero => !hero.InDevelop).Select(hero => (texts.GetLocalization(hero.NameKey), hero.Id)).Prepend(("Any", 0))),
    ];

    /// <summary>
    /// Changes nothing: for each ordinary offer it logs the filter's refusal, or else whether a
    /// context can be created.
    /// </summary>
    private void LogConditions()
    {
        foreach (var offer in config.Offers)
            log.Print($"Offer {offer.Id}: {filters.FindRefusal(offer) ?? (contexts.CanCreate(offer) ? "may come" : "has nothing for this player")}");
    }

    private void Open(OfferFullData full)
    {
        // The refusal is only shown. It doesn't stop the offer from being opened below.
        var refusal = filters.FindRefusal(full);
        _outcome = refusal is null ? "" : $"{full.Id} would not come: {refusal}";
        var wanted = GetWanted(full);
        // An active offer is reused if its id fits and its context equals the wanted one, or if no
        // context is wanted. Otherwise a new one begins. CanCreate is asked only without a wanted
        // context, because a chosen legend or hero already supplies one.
        var offer = offers.GetActive().FirstOrDefault(offer => offer.Id == full.Id && (wanted is null || wanted.Equals(offer.Context)))
            ?? (wanted is not null || contexts.CanCreate(full) ? offers.Begin(full, wanted) : null);
        // This replaces a refusal noted above, since nothing was opened at all.
        if (offer is null) _outcome = $"{full.Id} has nothing for this player";
        else errors.Forget(full.Id, screens.Open(offer));
    }

    private void Open(SeasonOfferGeneratorConfig config)
    {
        _outcome = "";
        if (seasonOffers.Begin(config) is { } offer) errors.Forget(config.Id, seasonScreens.Open(offer));
        else _outcome = $"{config.Id} has nothing for this player";
    }

    /// <summary>
    /// Null leaves the context to the offer service. A chosen hero counts only if his rarity equals
    /// the offer's: with an epic hero chosen, a legendary offer gets null and is handled as if
    /// "Any" were chosen.
    /// </summary>
    private IContext? GetWanted(OfferFullData full) => full.Kind switch
    {
        EOfferKind.LegendaryHot when _legend > 0 => new LegendaryHotContext(_legend),
        EOfferKind.NewHero when heroes.Find(_hero)?.RarityType == full.Rarity => new NewHeroRarityContext(_hero),
        _ => null,
    };
}
