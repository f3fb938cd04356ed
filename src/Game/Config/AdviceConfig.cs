using Corvane.Data;

namespace Corvane.Config;

/// <summary>Tips while a battle is loading: some in order first, then any.</summary>
/// <param name="Rank1Advice">For players of the first rank.</param>
[Table("advice")]
public sealed record AdviceConfig(
    int ShowFixedAdviceCount,
    AdviceDictionaryPair Rank1Advice,
    IReadOnlyList<AdviceDictionaryPair> FixedAdviceDictionaryPairs,
    IReadOnlyList<AdviceDictionaryPair> FloatingAdvicePairs);

/// <summary>A tip by its text keys.</summary>
public sealed record AdviceDictionaryPair(int Id, string Title, string Content);

/// <summary>A present for a short break after a battle.</summary>
/// <param name="ShowAfterSessionCount">Not in the first sessions.</param>
/// <param name="ShowAfterBattleInSessionCount">Not after the first battles of a session.</param>
[Table("ads-battle-reward")]
public sealed record AdsBattleRewardConfig(
    IReadOnlyList<InventoryItem> PvpRewards, IReadOnlyList<InventoryItem> CoopRewards, int ShowAfterSessionCount, int ShowAfterBattleInSessionCount);
