using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>Says which talents of a tower the player can buy, has bought, or brings into battle.</summary>
public static class TalentHelper
{
    /// <summary>Whether the card's level is high enough for the talent.</summary>
    public static bool IsAvailableTalent(TalentConfig talent, ICardState state) => state.Found && state.Level >= talent.Level;

    public static bool IsBoughtTalent(TalentConfig talent, CharacterState state) =>
        state.Found && state.LastOpenedTalentSectionIndex >= talent.SectionIndex;

    /// <summary>
    /// Returns the index of the last row of talents that the card's level allows, or −1 for none, and whether the player has bought it.
    /// </summary>
    public static (int SectionIndex, bool IsActive) GetTalentTier(CharacterState state, TalentsConfig talents) =>
        talents.GetMaxLevelConfigWithLimitLevel(state.Id, state.Level) is { } talent
            ? (talent.SectionIndex, state.LastOpenedTalentSectionIndex >= talent.SectionIndex)
            : (-1, false);

    /// <summary>Returns the index of the last row that any of these talents belongs to, or −1 if there are none.</summary>
    public static int GetMaxTier(IEnumerable<TalentConfig?> talents) =>
        talents.Where(static talent => talent is { IsInDevelopment: false }).MaxBy(static talent => talent!.Level)?.SectionIndex ?? -1;

    /// <summary>Returns the index of the last row that a tower's talents belong to, or −1 if it has none.</summary>
    /// <param name="ids">The ids of all talents that a player brings into battle.</param>
    public static int GetMaxTier(this TalentsConfig talents, IEnumerable<string> ids, int towerId) =>
        GetMaxTier(ids.Select(talents.GetConfig).Where(talent => talent?.TowerId == towerId));
}
