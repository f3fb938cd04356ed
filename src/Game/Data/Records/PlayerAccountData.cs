using System.Collections.ObjectModel;
using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

/// <summary>A record of the save: the player's name and looks, and how many short breaks he has had.</summary>
[Saved("player_account_data")]
public sealed class PlayerAccountData : ISaveData
{
    public string AccountID { get; set; } = "";

    public ReactiveProperty<string?> NameAccount { get; } = new();

    public ReactiveProperty<int> AvatarID { get; } = new();

    public ReactiveProperty<int> AvatarFrameId { get; } = new();

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public ReactiveProperty<int> LevelAccount { get; } = new(1);

    /// <summary>The ids of the emoji that the player can send in battle, in the order of the battle's panel.</summary>
    public ObservableCollection<int> SelectedEmoji { get; } = [];

    /// <summary>How many short breaks between battles the player has had.</summary>
    public int InterstitialCount { get; set; }

    /// <summary>Whether the player has bought an offer that ends short breaks between battles for ever.</summary>
    public bool BoughtInterstitialFree { get; set; }

    /// <summary>When the player last saw the offer that ends short breaks between battles, in ticks.</summary>
    public long LastOfferInterstitialFreeScreenTime { get; set; }

    /// <summary>How many short breaks of all kinds have begun. It doesn't matter whether the player waited until their end.</summary>
    public int AdsCount { get; set; }

    /// <summary>The first eight characters of <see cref="AccountID"/>, which are enough for people to name the account.</summary>
    [JsonIgnore]
    public string ShortAccountId => AccountID.Length > 8 ? AccountID[..8] : AccountID;
}
