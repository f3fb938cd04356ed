using Corvane.Config;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>Creates the looks of a <see cref="Contestant"/>.</summary>
internal static class ContestantExtensions
{
    public static ContestantLook Describe(this Contestant contestant, GameConfig config, LocalizationManager texts, bool isRight) =>
        new(
            contestant.Name,
            config.RatingConfig.GetRatingDataByPoints(contestant.Rating).Icon,
            contestant.Rating.ToString("N0", texts),
            texts.Percent(contestant.Crit),
            isRight);

    /// <summary>Returns the small cards of the towers. If they are unknown, the cards are face down.</summary>
    public static IEnumerable<Look> GetCards(this Contestant contestant, GameConfig config, LocalizationManager texts) =>
        contestant.Deck.Zip(contestant.Levels, (id, level) =>
        {
            if (contestant.IsHidden) return (Look)HiddenCardLook.Own;
            var tower = config.TowersConfig.GetConfigByTowerId(id);
            return new SmallCardLook(tower.TowerUpgradeSprite, tower.RarityType, level) { LevelText = texts.GetLocalization("LVL_KEY") };
        });
}
