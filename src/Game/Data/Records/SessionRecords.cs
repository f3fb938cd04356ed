using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records;

/// <summary>A record of the save: what the player was asked about his privacy, and what he answered.</summary>
[Saved("legel_data")]
public sealed class LegalData : ISaveData
{
    public bool ShowedPrivacyNotice { get; set; }

    /// <summary>Whether the player allows the game to send statistics.</summary>
    public bool ShowedCMP { get; set; }

    /// <summary>Whether the player has answered if the game may send statistics.</summary>
    public bool AnsweredCMP { get; set; }
}

/// <summary>
/// A record of the save about play sessions and days. A session begins with each start of the game, and when the player comes back after
/// half an hour.
/// </summary>
[Saved("game_session_data")]
public sealed class GameSessionData : ISaveData
{
    /// <summary>When the player was last known to play.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime LastSessionDate { get; set; }

    /// <summary>The number of the session, from 1.</summary>
    public int NumberSession { get; set; }

    /// <summary>The last <see cref="DateTimeService.GameDay"/> that was begun, or −1 for none.</summary>
    public int PreviousActiveGameDay { get; set; } = -1;

    /// <summary>The last <see cref="DateTimeService.CalendarDay"/> that was begun, or −1 for none.</summary>
    public int PreviousActiveGameCalendarDay { get; set; } = -1;
}

/// <summary>A record of the save: when the player last had short breaks, and what they still have to bring him.</summary>
[Saved("interstitial_ads_data")]
public sealed class InterstitialAdsData : ISaveData
{
    /// <summary>When the player last had a short break between battles.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime LastInterstitialShowDate { get; set; }

    /// <summary>When the player last got a reward for a short break.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime LastRewardedSuccessDate { get; set; }

    /// <summary>
    /// Whether the next battle against a rival pays an extra reward, for which the player has taken a short break. Paying it sets this to
    /// false.
    /// </summary>
    public bool IsPvpRewardIncreased { get; set; }

    /// <summary>
    /// Whether the next co-op battle pays an extra reward, for which the player has taken a short break. Paying it sets this to false.
    /// </summary>
    public bool IsCoopRewardIncreased { get; set; }
}
