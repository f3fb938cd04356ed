using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

[Saved("player_profile_data")]
public sealed class PlayerProfileData : ISaveData
{
    /// <summary>The first cards, deck and gifts were handed out.</summary>
    public ReactiveProperty<bool> InitializedProfileState { get; } = new();
}

/// <summary>The decks of the battle that is about to begin.</summary>
[Saved("pvp_players_data")]
public sealed class PvpPlayersData : ISaveData
{
    [JsonConverter(typeof(IdArrayConverter))]
    public ReactiveProperty<int[]> UserDeck { get; } = new([1, 2, 3, 4, 5]);

    [JsonConverter(typeof(IdArrayConverter))]
    public ReactiveProperty<int[]> OpponentDeck { get; } = new([1, 2, 3, 4, 5]);
}

[Saved("player_crit_rewards_data")]
public sealed class PlayerCritRewardsData : ISaveData
{
    /// <summary>One entry for each step of the track; none before the first start.</summary>
    public CritRewardClaimData[]? ClaimData { get; set; }

    public bool HasPassUnlocked { get; set; }
}

public sealed class CritRewardClaimData
{
    public bool HasPremiumClaimed { get; set; }

    [JsonPropertyName("HasStandartClaimed")]
    public bool HasStandardClaimed { get; set; }

    public bool HasAdsClaimed { get; set; }
}

[Saved("bots_data")]
public sealed class BotsData : ISaveData
{
    /// <summary>Added to the opponent's difficulty: grows with wins, falls with defeats.</summary>
    public ReactiveProperty<int> BotDifficulty { get; } = new();

    public int StatisticEmojiBotLastCheckBattleNumber { get; set; }
}
