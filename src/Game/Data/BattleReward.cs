namespace Corvane.Data;

/// <summary>The reasons for which a battle pays rewards.</summary>
public enum EBattleRewardType
{
    Victory = 0,
    Defeat = 1,
    WinStreak = 2,
    Premium = 3,
    CoopWaves = 4,
    GoldenTicket = 5,
    IncreasedByAds = 6,
    TestSitePoints = 7,
    ReturnCoopTicket = 8,
}

/// <summary>The rewards that a player gets after a battle for one reason.</summary>
public sealed class BattleReward(EBattleRewardType battleResultType = EBattleRewardType.Victory)
{
    public EBattleRewardType BattleResultType { get; } = battleResultType;

    public List<InventoryItem> RewardItems { get; } = new(3);
}
