using Corvane.Data.Saves;

namespace Corvane.Data.Records.Luck;

[Saved("survivors_luck_player_data")]
public sealed class SurvivorsLuckPlayerData : ISaveData
{
    public int GotAdsRewardCount { get; set; }

    public int GotPremiumRewardCount { get; set; }

    public DateTime GotRewardsLastDate { get; set; }
}

[Saved("survivors_luck_rewards_data")]
public sealed class SurvivorsLuckRewardsData : ISaveData
{
    private const int StartIterationNumber = 1;

    /// <summary>The place of the next draw in the cycle of the two reward lists.</summary>
    public int IterationNumber { get; set; } = StartIterationNumber;

    public int GotRewardsCount { get; set; }

    public Dictionary<int, SurvivorsLuckRewardData> RewardsData { get; set; } = [];

    public SurvivorsLuckRewardData? GetRewardData(int index) => RewardsData.GetValueOrDefault(index);

    public void ResetIterationNumber() => IterationNumber = StartIterationNumber;
}

public sealed class SurvivorsLuckRewardData
{
    public int Index { get; set; }

    public int DropLeft { get; set; }
}
