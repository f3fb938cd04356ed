using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Breaks;

/// <summary>The rules for short breaks after battles. All pauses are in seconds; 0 turns one off.</summary>
[Table("breaks")]
public sealed class InterstitialAdsSettings
{
    /// <summary>The first day of play on which there are short breaks. 0 is the day of the first start.</summary>
    public required int FirstGameDay { get; init; }

    /// <summary>The pause after each start of the game.</summary>
    public required int SkipAfterStart { get; init; }

    /// <summary>The pause after the last short break between battles.</summary>
    public required int SkipAfterInterstitial { get; init; }

    /// <summary>The pause after the last short break that the player took for a reward.</summary>
    public required int SkipAfterRewarded { get; init; }

    /// <summary>After how many short breaks, again and again, the player is offered to end them for good.</summary>
    public required int OfferInterstitialFreeSpan { get; init; }

    /// <summary>The pause between two such offers.</summary>
    public required int OfferPauseSeconds { get; init; }

    /// <summary>The item that comes with the more expensive of the two offers.</summary>
    public required InventoryItem BonusReward { get; init; }
}
