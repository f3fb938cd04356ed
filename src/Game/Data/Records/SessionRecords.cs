using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records;

[Saved("legel_data")]
public sealed class LegalData : ISaveData
{
    public bool ShowedPrivacyNotice { get; set; }

    /// <summary>The player has allowed the game to send what happens in it.</summary>
    public bool ShowedCMP { get; set; }

    public bool AnsweredCMP { get; set; }
}

[Saved("game_session_data")]
public sealed class GameSessionData : ISaveData
{
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime LastSessionDate { get; set; }

    public int NumberSession { get; set; }

    /// <summary>The days on which the daily values were reset last, −1 for never.</summary>
    public int PreviousActiveGameDay { get; set; } = -1;

    public int PreviousActiveGameCalendarDay { get; set; } = -1;
}

[Saved("interstitial_ads_data")]
public sealed class InterstitialAdsData : ISaveData
{
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime LastInterstitialShowDate { get; set; }

    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime LastRewardedSuccessDate { get; set; }
}
