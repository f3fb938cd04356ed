using Corvane.Data.Saves;

namespace Corvane.Data.Records.Luck;

/// <summary>A record of the save: how often the player has turned the wheel of fortune since his turns last came back.</summary>
[Saved("survivors_luck_player_data")]
public sealed class SurvivorsLuckPlayerData : ISaveData
{
    /// <summary>How many turns the player has had for a short break.</summary>
    public int GotAdsRewardCount { get; set; }

    /// <summary>How many turns the player has had with the premium status.</summary>
    public int GotPremiumRewardCount { get; set; }

    /// <summary>The day of the last turn.</summary>
    public DateTime GotRewardsLastDate { get; set; }
}

/// <summary>A record of the save: which prizes the wheel of fortune can still draw. Small prizes come several times, then a large one.</summary>
[Saved("survivors_luck_rewards_data")]
public sealed class SurvivorsLuckRewardsData : ISaveData
{
    private const int StartIterationNumber = 1;

    /// <summary>The number of the next turn, from 1. It begins again after each large prize.</summary>
    public int IterationNumber { get; set; } = StartIterationNumber;

    /// <summary>How many prizes were drawn since all of them last came back.</summary>
    public int GotRewardsCount { get; set; }

    /// <summary>How often each prize can still be drawn, by its index.</summary>
    public Dictionary<int, SurvivorsLuckRewardData> RewardsData { get; set; } = [];

    public SurvivorsLuckRewardData? GetRewardData(int index) => RewardsData.GetValueOrDefault(index);

    public void ResetIterationNumber() => IterationNumber = StartIterationNumber;
}

/// <summary>How often a prize of the wheel of fortune can still be drawn.</summary>
public sealed class SurvivorsLuckRewardData
{
    public int Index { get; set; }

    public int DropLeft { get; set; }
}
