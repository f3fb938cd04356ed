namespace Corvane.Data.Events;

/// <summary>A value and the kind of battle in which it arose.</summary>
public sealed record BattleModeData<T>(T Value, EBattleMode BattleMode);

/// <summary>How a battle ended for the player.</summary>
/// <param name="Deck">The ids of his towers.</param>
/// <param name="Damage">What all of them did to enemies.</param>
/// <param name="WavesCount">The wave in which the battle ended.</param>
/// <param name="LastHearts">What was left of him.</param>
public sealed record BattleResultData(EBattleResultType Result, EBattleMode BattleMode, int[] Deck, double Damage, int WavesCount, int LastHearts)
{
    public bool IsWon => Result == EBattleResultType.WON;

    /// <summary>He was left alone: whenever it ends now, he has earned what he has held.</summary>
    public bool HasPartnerLeft { get; init; }

    /// <summary>Whether the battle has earned something. Whatever pays for battles asks for this.</summary>
    public bool IsPaid => IsWon || HasPartnerLeft || WavesCount >= GetFirstPaidWave(BattleMode);

    /// <summary>For quests that ask to play: everybody has who didn't give up at once.</summary>
    public bool IsPlayed => IsPaid || Result != EBattleResultType.GIVEUP;

    /// <summary>What a break has added to the pay waits for a battle that isn't given up.</summary>
    public bool IsPaidInFull => IsPaid && Result != EBattleResultType.GIVEUP;

    /// <summary>
    /// Whoever loses before this wave has hardly played. Else giving up at once would bring more in an hour than playing. Partners
    /// are paid by the wave, and some of them meet their first boss in the fourth.
    /// </summary>
    public static int GetFirstPaidWave(EBattleMode mode) => mode == EBattleMode.Coop ? 4 : 5;
}

/// <summary>An enemy was killed on the player's side.</summary>
/// <param name="Unit">The name by which tables know it.</param>
/// <param name="UnitId">The same as a number.</param>
/// <param name="LastHealth">The player's hearts at that moment.</param>
public sealed record FragData(string Unit, int UnitId, EUnitType UnitType, int LastHealth, EBattleMode BattleMode);

/// <param name="TowerTier">Of the new tower.</param>
public sealed record TowerMergeData(int TowerTier, EBattleMode BattleMode);

/// <param name="UpgradeLevel">The level that the kind of tower has reached in this battle.</param>
public sealed record UpgradeManaLevelTowerData(int TowerID, int UpgradeLevel, EBattleMode BattleMode);

/// <param name="State">The card as it is now.</param>
/// <param name="Placement">Where in the game the cards come from.</param>
public sealed record ReceivedCards<TState>(TState State, InventoryItem Item, string Placement);

/// <param name="Placement">Where in the game the points come from.</param>
public sealed record ReceivedPoints(int Count, string Placement);

/// <param name="Count">How many the player has now.</param>
public sealed record ReceivedPieces(EPieceEquipmentType Kind, int Count, string Placement);

/// <summary>Cards that a summon has brought.</summary>
/// <param name="LegendarySummonWeekTowerId">The legendary tower of the week.</param>
/// <param name="ModeSummonWeek">How many were drawn at once.</param>
public sealed record CharacterCardsQuestData(InventoryItem InventoryItem, ERarityType RarityType, int LegendarySummonWeekTowerId, int ModeSummonWeek);

public sealed record DoneQuestData(int ConfigId, EQuestSectionType Section);
