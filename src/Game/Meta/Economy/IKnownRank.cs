using Corvane.Config.Ranks;

namespace Corvane.Meta.Economy;

/// <summary>The rank as the player knows it: a new one is announced first, and until then nothing else tells of it.</summary>
public interface IKnownRank
{
    RatingPositionData KnownRank { get; }

    /// <summary>The best of this season, which chests and battles pay for.</summary>
    RatingPositionData KnownBestRank { get; }
}
