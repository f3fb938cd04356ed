using System.Collections.ObjectModel;
using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

[Saved("player_account_data")]
public sealed class PlayerAccountData : ISaveData
{
    public string AccountID { get; set; } = "";

    public ReactiveProperty<string?> NameAccount { get; } = new();

    public ReactiveProperty<int> AvatarID { get; } = new();

    public ReactiveProperty<int> AvatarFrameId { get; } = new();

    public ReactiveProperty<int> LevelAccount { get; } = new(1);

    /// <summary>The emoji of the battle panel, in its order.</summary>
    public ObservableCollection<int> SelectedEmoji { get; } = [];

    /// <summary>Breaks between battles.</summary>
    public int InterstitialCount { get; set; }

    /// <summary>There will be no more of them.</summary>
    public bool BoughtInterstitialFree { get; set; }

    public long LastOfferInterstitialFreeScreenTime { get; set; }

    /// <summary>Breaks begun, whole or not.</summary>
    public int AdsCount { get; set; }

    /// <summary>The part of the id that people can read to each other.</summary>
    [JsonIgnore]
    public string ShortAccountId => AccountID.Length > 8 ? AccountID[..8] : AccountID;
}
