using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>What a player can do with a tower's talents.</summary>
public static class TalentHelper
{
    public static bool IsAvailableTalent(TalentConfig talent, ICardState state) => state.Found && state.Level >= talent.Level;

    public static bool IsBoughtTalent(TalentConfig talent, CharacterState state) =>
        state.Found && state.LastOpenedTalentSectionIndex >= talent.SectionIndex;

    /// <summary>The highest section of talents that the card's level allows, −1 for none, and whether it is bought.</summary>
    public static (int SectionIndex, bool IsActive) GetTalentTier(CharacterState state, TalentsConfig talents) =>
        talents.GetMaxLevelConfigWithLimitLevel(state.Id, state.Level) is { } talent
            ? (talent.SectionIndex, state.LastOpenedTalentSectionIndex >= talent.SectionIndex)
            : (-1, false);

    /// <summary>The section of the highest of these talents, −1 for none.</summary>
    public static int GetMaxTier(IEnumerable<TalentConfig?> talents) =>
        talents.Where(static talent => talent is { IsInDevelopment: false }).MaxBy(static talent => talent!.Level)?.SectionIndex ?? -1;

    /// <summary>Of one tower, among the talents that a player brings into battle.</summary>
    public static int GetMaxTier(this TalentsConfig talents, IEnumerable<string> ids, int towerId) =>
        GetMaxTier(ids.Select(talents.GetConfig).Where(talent => talent?.TowerId == towerId));
}
