using Corvane.Dev.Panel;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers;
using Corvane.Meta.Offers.Views;

namespace Corvane.Dev.Pages;

/// <summary>Opens any offer that has something for the player, whether its time has come or not.</summary>
[DevPage(EDevGroup.UI, "Offers")]
public sealed class OffersPage(OffersService offers, OfferScreens screens, OfferFilters filters, ContextFactory contexts, OffersConfig config, Errors errors, ILogger log) : DevPage
{
    private string _outcome = "";

    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => _outcome),
        Lines.Buttons(("Conditions to the log", LogConditions)),
        Lines.Buttons(3, [.. config.Offers.Select(offer => (offer.Id, (Action)(() => Open(offer))))]),
    ];

    private void LogConditions()
    {
        foreach (var offer in config.Offers)
            log.Print($"Offer {offer.Id}: {filters.FindRefusal(offer) ?? (contexts.CanCreate(offer) ? "may come" : "has nothing for this player")}");
    }

    private void Open(OfferFullData full)
    {
        var refusal = filters.FindRefusal(full);
        _outcome = refusal is null ? "" : $"{full.Id} would not come: {refusal}";
        var offer = offers.GetActive().FirstOrDefault(offer => offer.Id == full.Id) ?? (contexts.CanCreate(full) ? offers.Begin(full) : null);
        if (offer is null) _outcome = $"{full.Id} has nothing for this player";
        else errors.Forget(full.Id, screens.Open(offer));
    }
}
