using Corvane.Config.Ranks;

namespace Corvane.Ui.Texts;

internal static class RankExtensions
{
    /// <summary>The name of a rank for the player, such as "Scout III".</summary>
    public static string NameOfRank(this LocalizationManager texts, int rank) => texts.GetLocalization($"RANK_{rank}", "Ranks");

    /// <summary>The text on something locked that tells at which rank it opens.</summary>
    public static string OpensAtRank(this LocalizationManager texts, int rank) => texts.GetLocalization("OPENS_AT_RANK", "Ui").With(texts.NameOfRank(rank));

    /// <summary>
    /// The player's points and those at which the rank ends, such as "1,284 / 1,400". After the last rank only the player's points.
    /// </summary>
    public static string DescribeWay(this RatingConfig config, RatingPositionData rank, int points, LocalizationManager texts) =>
        config.GetEndOfRank(rank) is var end && points < end ? string.Create(texts, $"{points:N0} / {end:N0}") : points.ToString("N0", texts);
}
