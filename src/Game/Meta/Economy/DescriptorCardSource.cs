using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Economy;

/// <summary>Tells in a few words where a card comes from that the player does not own.</summary>
public sealed class DescriptorCardSource(RatingConfig ratings, LocalizationManager texts)
{
    public string GetSource(ICardConfig card, ICardState state)
    {
        if (card.InDevelop) return texts.GetLocalization("COMING_SOON", "Collection");
        if (card.EventReward && !state.Found) return texts.GetLocalization("EVENT_REWARD_KEY");
        // Cards of a hero can come before he does.
        if (!state.Blocked && !state.Found) return texts.GetLocalization(card is HeroConfig && state.Cards > 0 ? "NOT_SUMMON_KEY" : "NOT_FOUND_KEY");
        return FindRank(card) is { } rank
            ? $"{texts.GetLocalization("WILL_AVAILABLE_KEY")} {texts.NameOfRank(rank.RankNumber)}"
            : texts.GetLocalization(card is HeroConfig ? "NOT_FOUND_KEY" : "SPECIAL_EVENT_KEY");
    }

    /// <summary>The step of the rating track that opens the card.</summary>
    public SubRatingDataExtended? FindRank(ICardConfig card)
    {
        var unblocks = card is HeroConfig ? EInventoryType.UnblockHeroCard : EInventoryType.UnblockCharacterCard;
        foreach (var step in ratings.GetRatings())
            if (step.Data.InventoryItems.Any(item => item.InventoryType == unblocks && item.SubType == card.Id)) return step;
        return null;
    }
}
