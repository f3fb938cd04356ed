namespace Corvane.Data.Events;

/// <summary>A value and the kind of battle in which it arose.</summary>
public sealed record BattleModeData<T>(T Value, EBattleMode BattleMode);

/// <summary>How a battle ended for the player.</summary>
/// <param name="Deck">The ids of the player's towers.</param>
/// <param name="Damage">The damage that all of the player's towers did.</param>
/// <param name="WavesCount">The number of the wave in which the battle ended, from 1.</param>
/// <param name="LastHearts">How many hearts the player had left.</param>
public sealed record BattleResultData(EBattleResultType Result, EBattleMode BattleMode, int[] Deck, double Damage, int WavesCount, int LastHearts)
{
    public bool IsWon => Result == EBattleResultType.WON;

    /// <summary>
    /// Whether the partner left a co-op battle before its end. The player is then paid for all completed waves, whenever the battle ends.
    /// </summary>
    public bool HasPartnerLeft { get; init; }

    /// <summary>Whether the battle pays rewards. Everything that rewards battles checks this.</summary>
    public bool IsPaid => IsWon || HasPartnerLeft || WavesCount >= GetFirstPaidWave(BattleMode);

    /// <summary>
    /// Whether the battle counts for quests that ask the player to play. Only a battle that he gave up before the first paid wave doesn't.
    /// </summary>
    public bool IsPlayed => IsPaid || Result != EBattleResultType.GIVEUP;

    /// <summary>Whether the battle also pays the extra reward for a short break. If not, the extra reward waits for the next battle.</summary>
    public bool IsPaidInFull => IsPaid && Result != EBattleResultType.GIVEUP;

    /// <summary>
    /// Returns the number of the wave from which a lost battle pays rewards. If each lost battle did, giving up at once would bring more in
    /// an hour than playing. In co-op it is a wave less, because players are paid by the wave, and some meet their first boss in the
    /// fourth.
    /// </summary>
    public static int GetFirstPaidWave(EBattleMode mode) => mode == EBattleMode.Coop ? 4 : 5;
}

/// <summary>A unit that was killed on the player's side.</summary>
/// <param name="Unit">The id of the unit in the table of units.</param>
/// <param name="UnitId">A hash of <paramref name="Unit"/>, by which quests save the unit that they ask for.</param>
/// <param name="LastHealth">How many hearts the player had at that time.</param>
public sealed record FragData(string Unit, int UnitId, EUnitType UnitType, int LastHealth, EBattleMode BattleMode);

/// <summary>A merge of two towers of the player.</summary>
/// <param name="TowerTier">The tier of the new tower.</param>
public sealed record TowerMergeData(int TowerTier, EBattleMode BattleMode);

/// <summary>An upgrade that the player has bought in battle.</summary>
/// <param name="UpgradeLevel">The new upgrade level of all his towers with this id.</param>
public sealed record UpgradeManaLevelTowerData(int TowerID, int UpgradeLevel, EBattleMode BattleMode);

/// <summary>Cards of a tower or hero that the player got.</summary>
/// <param name="State">What the save knows of the card, with the new ones.</param>
/// <param name="Placement">The name of the part of the game that the cards come from, for analytics.</param>
public sealed record ReceivedCards<TState>(TState State, InventoryItem Item, string Placement);

/// <summary>Pass points that the player got.</summary>
/// <param name="Placement">The name of the part of the game that the points come from, for analytics.</param>
public sealed record ReceivedPoints(int Count, string Placement);

/// <summary>Gear pieces that the player got.</summary>
/// <param name="Count">How many pieces of this kind the player has now.</param>
/// <param name="Placement">The name of the part of the game that the pieces come from, for analytics.</param>
public sealed record ReceivedPieces(EPieceEquipmentType Kind, int Count, string Placement);

/// <summary>The rarest card of a summon.</summary>
/// <param name="LegendarySummonWeekTowerId">The id of the legendary tower that the week's summon offers.</param>
/// <param name="ModeSummonWeek">How many cards were drawn at once.</param>
public sealed record CharacterCardsQuestData(InventoryItem InventoryItem, ERarityType RarityType, int LegendarySummonWeekTowerId, int ModeSummonWeek);

/// <summary>A quest whose reward the player has claimed.</summary>
public sealed record DoneQuestData(int ConfigId, EQuestSectionType Section);
