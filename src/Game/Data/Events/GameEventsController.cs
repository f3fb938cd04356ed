using Corvane.Engine;

namespace Corvane.Data.Events;

/// <summary>
/// Where the parts of the game tell each other that something happened. Anyone may raise an event. Battles tell only of
/// the player's side, and currencies tell their new balance.
/// </summary>
public sealed class GameEventsController(Errors errors)
{
    // Battles

    /// <summary>The towers of the player's deck.</summary>
    public GameEvent<BattleModeData<int[]>> StartBattle { get; } = new(errors);

    /// <summary>A battle ended and its rewards are paid.</summary>
    public GameEvent<BattleResultData> OnEndBattle { get; } = new(errors);

    /// <summary>The number of the wave that is over, from 1. The last one of a co-op stage ends with the battle.</summary>
    public GameEvent<BattleModeData<int>> OnEndWaveQuestData { get; } = new(errors);

    public GameEvent<FragData> UserUnitFrag { get; } = new(errors);

    public GameEvent<TowerMergeData> OnMergedTower { get; } = new(errors);

    /// <summary>The kind of the tower that was bought.</summary>
    public GameEvent<BattleModeData<int>> OnSummonTower { get; } = new(errors);

    public GameEvent<UpgradeManaLevelTowerData> OnUpgradeManaLevel { get; } = new(errors);

    /// <summary>Mana was gained, or spent: below 0.</summary>
    public GameEvent<BattleModeData<int>> OnChangeDeltaUserMutagen { get; } = new(errors);

    /// <summary>All mana after a gain.</summary>
    public GameEvent<int> OnChangeCurrentUserMutagen { get; } = new(errors);

    /// <summary>The player called off the search for a rival.</summary>
    public GameEvent OnClickCancelLoadBattleScene { get; } = new(errors);

    // Currencies

    public GameEvent<int> ChangedSoftCurrency { get; } = new(errors);

    public GameEvent<int> ChangedHardCurrency { get; } = new(errors);

    public GameEvent<int> ChangedChipCurrency { get; } = new(errors);

    public GameEvent<int> ChangedRating { get; } = new(errors);

    public GameEvent<int> ChangedBpp { get; } = new(errors);

    public GameEvent<ReceivedPoints> OnGetPassPoints { get; } = new(errors);

    public GameEvent<int> OnChangeTestSitePoints { get; } = new(errors);

    public GameEvent<int> OnChangeTestSiteTickets { get; } = new(errors);

    // Collection

    public GameEvent<ReceivedCards<CharacterState>> OnGetCharacterCard { get; } = new(errors);

    public GameEvent<ReceivedCards<HeroState>> OnGetHeroCard { get; } = new(errors);

    public GameEvent<ReceivedPieces> OnGetEquipmentCard { get; } = new(errors);

    /// <summary>A tower is the player's from now on.</summary>
    public GameEvent<CharacterState> OnFoundCharacter { get; } = new(errors);

    public GameEvent<CharacterState> OnUpgradeCharacter { get; } = new(errors);

    public GameEvent<HeroState> OnUpgradeHero { get; } = new(errors);

    public GameEvent<EquipmentState> OnUpgradeEquipment { get; } = new(errors);

    /// <summary>How many chests the player has just seen opening.</summary>
    public GameEvent<int> OnOpenedChestScreen { get; } = new(errors);

    /// <summary>How many chests were among the rewards of a pass that were taken at once.</summary>
    public GameEvent<int> OnOpenedAllBpChests { get; } = new(errors);

    public GameEvent<CharacterCardsQuestData> OnGotCharacterCardsInEnergeticSummon { get; } = new(errors);

    /// <summary>The batteries or accumulators that a summon has cost; their count is below 0.</summary>
    public GameEvent<InventoryItem> OnSpendCurrencyInEnergeticSummon { get; } = new(errors);

    // Progress

    public GameEvent OnFinishedTutorial { get; } = new(errors);

    /// <summary>The rank of the season's best rating, whenever that has risen.</summary>
    public GameEvent<int> OnReachRank { get; } = new(errors);

    public GameEvent OnInitializedRatingScreen { get; } = new(errors);

    public GameEvent OnStartedNewSeason { get; } = new(errors);

    public GameEvent OnOpenedQuestScreen { get; } = new(errors);

    /// <summary>The reward of a quest was claimed.</summary>
    public GameEvent<DoneQuestData> OnDoneQuest { get; } = new(errors);

    /// <summary>A break was watched to its end, for a reward.</summary>
    public GameEvent OnWatchedADS { get; } = new(errors);

    /// <summary>An offer was bought.</summary>
    public GameEvent OnPaymentSuccess { get; } = new(errors);

    // Events and co-op

    /// <summary>The player takes part in an event from now on: its id.</summary>
    public GameEvent<string> OnStartMetaGameActivity { get; } = new(errors);

    /// <summary>A battle counted for a tournament: its id.</summary>
    public GameEvent<string> OnBattleCompleteTournamentActivity { get; } = new(errors);

    /// <summary>The player's place at the end of a tournament; 0 is the first.</summary>
    public GameEvent<int> OnEndTournamentActivity { get; } = new(errors);

    /// <summary>The stage's number, counted through all chapters from 1.</summary>
    public GameEvent<int> OnClaimedCoopStageReward { get; } = new(errors);
}
