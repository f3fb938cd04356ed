using Corvane.Config.Ranks;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Ranks;

internal static class RankExtensions
{
    /// <summary>"1,284 / 1,400"; after the very last step only what the player has.</summary>
    public static string DescribeWay(this RatingConfig config, RatingPositionData rank, int points, LocalizationManager texts) =>
        config.GetEndOfRank(rank) is var end && points < end ? string.Create(texts, $"{points:N0} / {end:N0}") : points.ToString("N0", texts);
}
