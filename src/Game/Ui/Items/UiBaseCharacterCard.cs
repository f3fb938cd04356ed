/*
 * Fills in the tower-specific steps of the base card: UpdateView takes the look from Describe,
 * then, for a found tower with a visible bar, the price of the next level from GetNeededCards.
 * Both read the model, so it must be set first.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>The card of a tower in a list.</summary>
public sealed class UiBaseCharacterCard(GameConfig config, LocalizationManager texts) : UiBaseCard(texts)
{
    public CharacterModel? CharacterModel => (CharacterModel?)Model;

    protected override bool IsInDevelopment => CharacterModel is { Config.InDevelop: true };

    protected override CardLook Describe()
    {
        var (tower, state, view) = CharacterModel!;
        // Without a view or a found state, index -1 and inactive go to TalentMark.Of.
        var talents = view is not null && state is CharacterState { Found: true } owned
            ? TalentHelper.GetTalentTier(owned, config.TalentsConfig)
            : (SectionIndex: -1, IsActive: false);
        // A null state leaves the level empty and Source null; only an unfound one gets a source
        // text, "" if the view has none.
        return new(tower.TowerUpgradeSprite, tower.RarityType, state is null ? "" : Texts.Level(state.Level))
        {
            Shield = config.Get<FactionsConfig>().GetFactionData(tower.FactionType).Icon,
            IsFavoured = view is { FactionElement: true },
            Talents = TalentMark.Of(talents.SectionIndex, talents.IsActive),
            Source = state is { Found: false } ? view?.SourceDescription ?? "" : null,
            Sign = Sign(IsFound && state!.New && view is { CheckNewElement: true }),
        };
    }

    /// <summary>
    /// At 0, the base shows a full bar with the maximum text.
    /// </summary>
    protected override int GetNeededCards(int level) =>
        config.TowersConfig.GetLevelDataForNextLevel(level, CharacterModel!.Config.RarityType).CardsCount;
}
