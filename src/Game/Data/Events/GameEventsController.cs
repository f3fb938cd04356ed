using Corvane.Engine;

namespace Corvane.Data.Events;

/// <summary>
/// Where the parts of the game tell each other that something happened. Anyone may raise an event. Battles tell only of
/// the player's side, and currencies tell their new balance.
/// </summary>
public sealed class GameEventsController
{
    // Battles

    /// <summary>The towers of the player's deck.</summary>
    public Signal<BattleModeData<int[]>> StartBattle { get; } = new();

    /// <summary>A battle ended and its rewards are paid.</summary>
    public Signal<BattleResultData> OnEndBattle { get; } = new();

    /// <summary>The number of the wave that is over, from 1. The last one of a co-op stage ends with the battle.</summary>
    public Signal<BattleModeData<int>> OnEndWaveQuestData { get; } = new();

    public Signal<FragData> UserUnitFrag { get; } = new();

    public Signal<TowerMergeData> OnMergedTower { get; } = new();

    /// <summary>The kind of the tower that was bought.</summary>
    public Signal<BattleModeData<int>> OnSummonTower { get; } = new();

    public Signal<UpgradeManaLevelTowerData> OnUpgradeManaLevel { get; } = new();

    /// <summary>Mana was gained, or spent: below 0.</summary>
    public Signal<BattleModeData<int>> OnChangeDeltaUserMutagen { get; } = new();

    /// <summary>All mana after a gain.</summary>
    public Signal<int> OnChangeCurrentUserMutagen { get; } = new();

    /// <summary>The player called off the search for a rival.</summary>
    public Signal OnClickCancelLoadBattleScene { get; } = new();

    // Currencies

    public Signal<int> ChangedSoftCurrency { get; } = new();

    public Signal<int> ChangedHardCurrency { get; } = new();

    public Signal<int> ChangedChipCurrency { get; } = new();

    public Signal<int> ChangedRating { get; } = new();

    public Signal<int> ChangedBpp { get; } = new();

    public Signal<ReceivedPoints> OnGetPassPoints { get; } = new();

    public Signal<int> OnChangeTestSitePoints { get; } = new();

    public Signal<int> OnChangeTestSiteTickets { get; } = new();

    // Collection

    public Signal<ReceivedCards<CharacterState>> OnGetCharacterCard { get; } = new();

    public Signal<ReceivedCards<HeroState>> OnGetHeroCard { get; } = new();

    public Signal<ReceivedPieces> OnGetEquipmentCard { get; } = new();

    /// <summary>A tower is the player's from now on.</summary>
    public Signal<CharacterState> OnFoundCharacter { get; } = new();

    public Signal<CharacterState> OnUpgradeCharacter { get; } = new();

    public Signal<HeroState> OnUpgradeHero { get; } = new();

    public Signal<EquipmentState> OnUpgradeEquipment { get; } = new();

    /// <summary>How many chests the player has just seen opening.</summary>
    public Signal<int> OnOpenedChestScreen { get; } = new();

    /// <summary>How many chests were among the rewards of a pass that were taken at once.</summary>
    public Signal<int> OnOpenedAllBpChests { get; } = new();

    public Signal<CharacterCardsQuestData> OnGotCharacterCardsInEnergeticSummon { get; } = new();

    /// <summary>The batteries or accumulators that a summon has cost; their count is below 0.</summary>
    public Signal<InventoryItem> OnSpendCurrencyInEnergeticSummon { get; } = new();

    // Progress

    public Signal OnFinishedTutorial { get; } = new();

    /// <summary>The rank of the season's best rating, whenever that has risen.</summary>
    public Signal<int> OnReachRank { get; } = new();

    public Signal OnInitializedRatingScreen { get; } = new();

    public Signal OnStartedNewSeason { get; } = new();

    public Signal OnOpenedQuestScreen { get; } = new();

    /// <summary>The reward of a quest was claimed.</summary>
    public Signal<DoneQuestData> OnDoneQuest { get; } = new();

    /// <summary>A break was watched to its end, for a reward.</summary>
    public Signal OnWatchedADS { get; } = new();

    /// <summary>An offer was bought.</summary>
    public Signal OnPaymentSuccess { get; } = new();

    // Events and co-op

    /// <summary>A battle counted for a tournament: its id.</summary>
    public Signal<string> OnBattleCompleteTournamentActivity { get; } = new();

    /// <summary>The player's place at the end of a tournament; 0 is the first.</summary>
    public Signal<int> OnEndTournamentActivity { get; } = new();

    /// <summary>The stage's number, counted through all chapters from 1.</summary>
    public Signal<int> OnClaimedCoopStageReward { get; } = new();
}
