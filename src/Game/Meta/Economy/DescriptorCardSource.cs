using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Economy;

/// <summary>Writes where a player can get a card that he doesn't own.</summary>
public sealed class DescriptorCardSource(RatingConfig ratings, LocalizationManager texts)
{
    /// <summary>Returns a few words, such as the rank that unlocks the card.</summary>
    public string GetSource(ICardConfig card, ICardState state)
    {
        if (card.InDevelop) return texts.GetLocalization("COMING_SOON", "Collection");
        if (card.EventReward && !state.Found) return texts.GetLocalization("EVENT_REWARD_KEY");
        // The player can own cards of a hero whom he hasn't unlocked.
        if (!state.Blocked && !state.Found) return texts.GetLocalization(card is HeroConfig && state.Cards > 0 ? "NOT_SUMMON_KEY" : "NOT_FOUND_KEY");
        return FindRank(card) is { } rank
            ? $"{texts.GetLocalization("WILL_AVAILABLE_KEY")} {texts.NameOfRank(rank.RankNumber)}"
            : texts.GetLocalization(card is HeroConfig ? "NOT_FOUND_KEY" : "SPECIAL_EVENT_KEY");
    }

    /// <summary>Returns a whole sentence, also for a card that the player owns and needs more of.</summary>
    public string Describe(ICardConfig card, ICardState state)
    {
        if (card.InDevelop) return texts.GetLocalization("COMING_SOON", "Collection");
        // Until the card is unlocked, the player can't receive it from any chest.
        if (state.Blocked && FindRank(card) is { } rank)
            return texts.GetLocalization("WAITS_AT_RANK", "Collection").With(texts.GetLocalization(rank.NameKey), texts.Exact(rank.Data.RatingPoints));
        return texts.GetLocalization(card switch
        {
            { EventReward: true } => "Collection/WAITS_AT_EVENT",
            HeroConfig => "Collection/HERO_WAITS",
            // Chests give chips instead of legendary towers.
            { RarityType: ERarityType.Legendary } => "Collection/LEGEND_WAITS",
            _ => "Collection/WAITS_IN_CHESTS",
        });
    }

    /// <summary>Returns the step of the rating track that unlocks the card. Null if no step does.</summary>
    private SubRatingDataExtended? FindRank(ICardConfig card)
    {
        var unblocks = card is HeroConfig ? EInventoryType.UnblockHeroCard : EInventoryType.UnblockCharacterCard;
        foreach (var step in ratings.GetRatings())
            if (step.Data.InventoryItems.Any(item => item.InventoryType == unblocks && item.SubType == card.Id)) return step;
        return null;
    }
}
