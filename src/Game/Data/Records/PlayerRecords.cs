using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

/// <summary>A record of the save: whether the profile is set up.</summary>
[Saved("player_profile_data")]
public sealed class PlayerProfileData : ISaveData
{
    /// <summary>Whether the player has got what every new player begins with.</summary>
    public ReactiveProperty<bool> InitializedProfileState { get; } = new();
}

/// <summary>A record of the save with two decks that nothing reads any more. It stays so that saves keep their form.</summary>
[Saved("pvp_players_data")]
public sealed class PvpPlayersData : ISaveData
{
    [JsonConverter(typeof(IdArrayConverter))]
    public ReactiveProperty<int[]> UserDeck { get; } = new([1, 2, 3, 4, 5]);

    [JsonConverter(typeof(IdArrayConverter))]
    public ReactiveProperty<int[]> OpponentDeck { get; } = new([1, 2, 3, 4, 5]);
}

/// <summary>A record of the save: the rewards that the player has claimed on the crit track.</summary>
[Saved("player_crit_rewards_data")]
public sealed class PlayerCritRewardsData : ISaveData
{
    /// <summary>The claimed rewards of each step of the track. Null before the first start.</summary>
    public CritRewardClaimData[]? ClaimData { get; set; }

    /// <summary>Whether the player can claim the golden rewards of the track.</summary>
    public bool HasPassUnlocked { get; set; }
}

/// <summary>Which rewards of a step of the crit track the player has claimed.</summary>
public sealed class CritRewardClaimData
{
    public bool HasPremiumClaimed { get; set; }

    [JsonPropertyName("HasStandartClaimed")]
    public bool HasStandardClaimed { get; set; }

    public bool HasAdsClaimed { get; set; }
}

/// <summary>A record of the save about the bots that the player meets.</summary>
[Saved("bots_data")]
public sealed class BotsData : ISaveData
{
    /// <summary>The difficulty of the next rival, from 0 on. It rises with wins and falls with defeats.</summary>
    public ReactiveProperty<int> BotDifficulty { get; } = new();

    /// <summary>
    /// The number of the last battle after which a bot could say something on the result screen. It gets one chance for each battle.
    /// </summary>
    public int StatisticEmojiBotLastCheckBattleNumber { get; set; }
}
