using Corvane.Config.Ranks;

namespace Corvane.Meta.Economy;

/// <summary>
/// The player's rank as he knows it. A newly reached rank counts only after it was announced to him, so that no screen shows it earlier.
/// </summary>
public interface IKnownRank
{
    RatingPositionData KnownRank { get; }

    /// <summary>The best known rank of this season. Rewards of chests and battles depend on it.</summary>
    RatingPositionData KnownBestRank { get; }
}
