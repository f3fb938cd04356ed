using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Breaks;

/// <summary>When a battle may be followed by a short break. All pauses are in seconds; 0 switches one off.</summary>
[Table("breaks")]
public sealed class InterstitialAdsSettings
{
    /// <summary>In the player's first days there are none.</summary>
    public required int FirstGameDay { get; init; }

    /// <summary>Counts in the first session only.</summary>
    public required int SkipAfterFirstAppStart { get; init; }

    public required int SkipAfterStart { get; init; }

    public required int SkipAfterInterstitial { get; init; }

    public required int SkipAfterRewarded { get; init; }

    /// <summary>After so many breaks, and again after as many, the player is offered to be free of them.</summary>
    public required int OfferInterstitialFreeSpan { get; init; }

    public required int OfferPauseSeconds { get; init; }

    /// <summary>Comes with the dearer of the two offers.</summary>
    public required InventoryItem BonusReward { get; init; }
}
