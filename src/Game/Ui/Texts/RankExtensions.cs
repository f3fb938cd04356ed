using Corvane.Config.Ranks;

namespace Corvane.Ui.Texts;

internal static class RankExtensions
{
    /// <summary>As the player reads it everywhere, "Scout III".</summary>
    public static string NameOfRank(this LocalizationManager texts, int rank) => texts.GetLocalization($"RANK_{rank}", "Ranks");

    /// <summary>What a closed thing waits for.</summary>
    public static string OpensAtRank(this LocalizationManager texts, int rank) => texts.GetLocalization("OPENS_AT_RANK", "Ui").With(texts.NameOfRank(rank));

    /// <summary>"1,284 / 1,400"; after the very last step only what the player has.</summary>
    public static string DescribeWay(this RatingConfig config, RatingPositionData rank, int points, LocalizationManager texts) =>
        config.GetEndOfRank(rank) is var end && points < end ? string.Create(texts, $"{points:N0} / {end:N0}") : points.ToString("N0", texts);
}
