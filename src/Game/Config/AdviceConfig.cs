using Corvane.Data;

namespace Corvane.Config;

/// <summary>The tips that a player reads while a battle is loading.</summary>
/// <param name="ShowFixedAdviceCount">How many tips come from the fixed list, in its order, before they are drawn from the floating one.</param>
/// <param name="Rank1Advice">The only tip for players whose best rank is the first.</param>
[Table("advice")]
public sealed record AdviceConfig(
    int ShowFixedAdviceCount,
    AdviceDictionaryPair Rank1Advice,
    IReadOnlyList<AdviceDictionaryPair> FixedAdviceDictionaryPairs,
    IReadOnlyList<AdviceDictionaryPair> FloatingAdvicePairs);

/// <summary>A tip. Its title and content are text keys.</summary>
public sealed record AdviceDictionaryPair(int Id, string Title, string Content);

/// <summary>The extra reward for a battle that a player gets for a short break.</summary>
/// <param name="ShowAfterSessionCount">The number of first sessions in which the menu doesn't offer the extra reward.</param>
/// <param name="ShowAfterBattleInSessionCount">
/// The number of battles against rivals in a session after which the menu offers the extra reward.
/// </param>
[Table("ads-battle-reward")]
public sealed record AdsBattleRewardConfig(
    IReadOnlyList<InventoryItem> PvpRewards, IReadOnlyList<InventoryItem> CoopRewards, int ShowAfterSessionCount, int ShowAfterBattleInSessionCount);
