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

    /// <summary>In a sentence, also for a player who owns the card and needs more of it.</summary>
    public string Describe(ICardConfig card, ICardState state)
    {
        if (card.InDevelop) return texts.GetLocalization("COMING_SOON", "Collection");
        // It has to come before any card helps.
        if (state.Blocked && FindRank(card) is { } rank)
            return texts.GetLocalization("WAITS_AT_RANK", "Collection").With(texts.GetLocalization(rank.NameKey), texts.Exact(rank.Rank.LowRatingPoints));
        return texts.GetLocalization(card switch
        {
            { EventReward: true } => "Collection/WAITS_AT_EVENT",
            HeroConfig => "Collection/HERO_WAITS",
            // Chests have chips in place of them.
            { RarityType: ERarityType.Legendary } => "CHIP_DESCRIPTION_KEY",
            _ => "Collection/WAITS_IN_CHESTS",
        });
    }

    /// <summary>The step of the rating track that opens the card.</summary>
    private SubRatingDataExtended? FindRank(ICardConfig card)
    {
        var unblocks = card is HeroConfig ? EInventoryType.UnblockHeroCard : EInventoryType.UnblockCharacterCard;
        foreach (var step in ratings.GetRatings())
            if (step.Data.InventoryItems.Any(item => item.InventoryType == unblocks && item.SubType == card.Id)) return step;
        return null;
    }
}
