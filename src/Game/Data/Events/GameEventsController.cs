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
    public Signal<BattleModeData<int[]>> StartBattle { get; } = new(errors);

    /// <summary>A battle ended and its rewards are paid.</summary>
    public Signal<BattleResultData> OnEndBattle { get; } = new(errors);

    /// <summary>The number of the wave that is over, from 1. The last one of a co-op stage ends with the battle.</summary>
    public Signal<BattleModeData<int>> OnEndWaveQuestData { get; } = new(errors);

    public Signal<FragData> UserUnitFrag { get; } = new(errors);

    public Signal<TowerMergeData> OnMergedTower { get; } = new(errors);

    /// <summary>The kind of the tower that was bought.</summary>
    public Signal<BattleModeData<int>> OnSummonTower { get; } = new(errors);

    public Signal<UpgradeManaLevelTowerData> OnUpgradeManaLevel { get; } = new(errors);

    /// <summary>Mana was gained, or spent: below 0.</summary>
    public Signal<BattleModeData<int>> OnChangeDeltaUserMutagen { get; } = new(errors);

    /// <summary>All mana after a gain.</summary>
    public Signal<int> OnChangeCurrentUserMutagen { get; } = new(errors);

    /// <summary>The player called off the search for a rival.</summary>
    public Signal OnClickCancelLoadBattleScene { get; } = new(errors);

    // Currencies

    public Signal<int> ChangedSoftCurrency { get; } = new(errors);

    public Signal<int> ChangedHardCurrency { get; } = new(errors);

    public Signal<int> ChangedChipCurrency { get; } = new(errors);

    public Signal<int> ChangedRating { get; } = new(errors);

    public Signal<int> ChangedBpp { get; } = new(errors);

    public Signal<ReceivedPoints> OnGetPassPoints { get; } = new(errors);

    public Signal<int> OnChangeTestSitePoints { get; } = new(errors);

    public Signal<int> OnChangeTestSiteTickets { get; } = new(errors);

    // Collection

    public Signal<ReceivedCards<CharacterState>> OnGetCharacterCard { get; } = new(errors);

    public Signal<ReceivedCards<HeroState>> OnGetHeroCard { get; } = new(errors);

    public Signal<ReceivedPieces> OnGetEquipmentCard { get; } = new(errors);

    /// <summary>A tower is the player's from now on.</summary>
    public Signal<CharacterState> OnFoundCharacter { get; } = new(errors);

    public Signal<CharacterState> OnUpgradeCharacter { get; } = new(errors);

    public Signal<HeroState> OnUpgradeHero { get; } = new(errors);

    public Signal<EquipmentState> OnUpgradeEquipment { get; } = new(errors);

    /// <summary>How many chests the player has just seen opening.</summary>
    public Signal<int> OnOpenedChestScreen { get; } = new(errors);

    /// <summary>How many chests were among the rewards of a pass that were taken at once.</summary>
    public Signal<int> OnOpenedAllBpChests { get; } = new(errors);

    public Signal<CharacterCardsQuestData> OnGotCharacterCardsInEnergeticSummon { get; } = new(errors);

    /// <summary>The batteries or accumulators that a summon has cost; their count is below 0.</summary>
    public Signal<InventoryItem> OnSpendCurrencyInEnergeticSummon { get; } = new(errors);

    // Progress

    public Signal OnFinishedTutorial { get; } = new(errors);

    /// <summary>The rank of the season's best rating, whenever that has risen.</summary>
    public Signal<int> OnReachRank { get; } = new(errors);

    public Signal OnInitializedRatingScreen { get; } = new(errors);

    public Signal OnStartedNewSeason { get; } = new(errors);

    public Signal OnOpenedQuestScreen { get; } = new(errors);

    /// <summary>The reward of a quest was claimed.</summary>
    public Signal<DoneQuestData> OnDoneQuest { get; } = new(errors);

    /// <summary>A break was watched to its end, for a reward.</summary>
    public Signal OnWatchedADS { get; } = new(errors);

    /// <summary>An offer was bought.</summary>
    public Signal OnPaymentSuccess { get; } = new(errors);

    // Events and co-op

    /// <summary>A battle counted for a tournament: its id.</summary>
    public Signal<string> OnBattleCompleteTournamentActivity { get; } = new(errors);

    /// <summary>The player's place at the end of a tournament; 0 is the first.</summary>
    public Signal<int> OnEndTournamentActivity { get; } = new(errors);

    /// <summary>The stage's number, counted through all chapters from 1.</summary>
    public Signal<int> OnClaimedCoopStageReward { get; } = new(errors);
}
