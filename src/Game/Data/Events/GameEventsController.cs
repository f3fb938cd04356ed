using Corvane.Engine;

namespace Corvane.Data.Events;

/// <summary>The events by which the parts of the game tell each other what the player has done. Any part can raise and listen to them.</summary>
public sealed class GameEventsController
{
    // Battles

    /// <summary>Raised when a battle begins, with the ids of the towers in the player's deck.</summary>
    public Signal<BattleModeData<int[]>> StartBattle { get; } = new();

    /// <summary>Raised when a battle has ended and its rewards are paid.</summary>
    public Signal<BattleResultData> OnEndBattle { get; } = new();

    /// <summary>
    /// Raised when a wave is over, with its number from 1. It isn't raised for the last wave of a co-op stage, because that ends the
    /// battle.
    /// </summary>
    public Signal<BattleModeData<int>> OnEndWaveQuestData { get; } = new();

    /// <summary>Raised when a unit is killed on the player's side.</summary>
    public Signal<FragData> UserUnitFrag { get; } = new();

    /// <summary>Raised when the player merges two towers.</summary>
    public Signal<TowerMergeData> OnMergedTower { get; } = new();

    /// <summary>Raised when the player has bought a tower in battle, with the tower's id.</summary>
    public Signal<BattleModeData<int>> OnSummonTower { get; } = new();

    /// <summary>Raised when the player has upgraded a kind of tower in battle.</summary>
    public Signal<UpgradeManaLevelTowerData> OnUpgradeManaLevel { get; } = new();

    /// <summary>Raised when the player's mana changes, with the difference. It is below 0 if he has spent mana.</summary>
    public Signal<BattleModeData<int>> OnChangeDeltaUserMutagen { get; } = new();

    /// <summary>Raised when the player gets mana, with all the mana that he has then.</summary>
    public Signal<int> OnChangeCurrentUserMutagen { get; } = new();

    /// <summary>Raised when the player cancels the search for a rival or partner.</summary>
    public Signal OnClickCancelLoadBattleScene { get; } = new();

    // Currencies

    /// <summary>Raised when the player's gold has changed, with the new amount.</summary>
    public Signal<int> ChangedSoftCurrency { get; } = new();

    /// <summary>Raised when the player's gems have changed, with the new amount.</summary>
    public Signal<int> ChangedHardCurrency { get; } = new();

    /// <summary>Raised when the player's chips have changed, with the new amount.</summary>
    public Signal<int> ChangedChipCurrency { get; } = new();

    /// <summary>Raised when the player's rating has changed, with the new value.</summary>
    public Signal<int> ChangedRating { get; } = new();

    /// <summary>Raised when the player's pass points have changed, with the new number.</summary>
    public Signal<int> ChangedBpp { get; } = new();

    /// <summary>Raised when the player gets pass points, with the number that he gets.</summary>
    public Signal<ReceivedPoints> OnGetPassPoints { get; } = new();

    /// <summary>Raised when the player's points at the test site have changed, with the new number.</summary>
    public Signal<int> OnChangeTestSitePoints { get; } = new();

    /// <summary>Raised when the player's tickets for the test site have changed, with the new number.</summary>
    public Signal<int> OnChangeTestSiteTickets { get; } = new();

    // Collection

    /// <summary>Raised when the player gets cards of a tower.</summary>
    public Signal<ReceivedCards<CharacterState>> OnGetCharacterCard { get; } = new();

    /// <summary>Raised when the player gets cards of a hero.</summary>
    public Signal<ReceivedCards<HeroState>> OnGetHeroCard { get; } = new();

    /// <summary>Raised when the player gets gear pieces.</summary>
    public Signal<ReceivedPieces> OnGetEquipmentCard { get; } = new();

    /// <summary>Raised when the player gets the first card of a tower, so that he owns it now.</summary>
    public Signal<CharacterState> OnFoundCharacter { get; } = new();

    /// <summary>Raised when the player has raised a tower's card to its next level.</summary>
    public Signal<CharacterState> OnUpgradeCharacter { get; } = new();

    /// <summary>Raised when the player has raised a hero's card to its next level.</summary>
    public Signal<HeroState> OnUpgradeHero { get; } = new();

    /// <summary>Raised when the player has raised the level of gear.</summary>
    public Signal<EquipmentState> OnUpgradeEquipment { get; } = new();

    /// <summary>Raised when the player sees chests opening, with their number.</summary>
    public Signal<int> OnOpenedChestScreen { get; } = new();

    /// <summary>Raised when the player claims several rewards of a pass at once, with the number of chests among them.</summary>
    public Signal<int> OnOpenedAllBpChests { get; } = new();

    /// <summary>Raised once after each summon, with the rarest card that it has brought.</summary>
    public Signal<CharacterCardsQuestData> OnGotCharacterCardsInEnergeticSummon { get; } = new();

    /// <summary>Raised when a summon was paid, with the batteries or accumulators that it cost. Their count is below 0.</summary>
    public Signal<InventoryItem> OnSpendCurrencyInEnergeticSummon { get; } = new();

    // Progress

    /// <summary>Raised when the player has finished the whole tutorial.</summary>
    public Signal OnFinishedTutorial { get; } = new();

    /// <summary>Raised when the season's best rating has risen, with the number of its rank. That can be the same rank as before.</summary>
    public Signal<int> OnReachRank { get; } = new();

    /// <summary>Raised when the player has opened the rating screen.</summary>
    public Signal OnInitializedRatingScreen { get; } = new();

    /// <summary>Raised when a new season of the pass has begun for the player.</summary>
    public Signal OnStartedNewSeason { get; } = new();

    /// <summary>Raised when the player has opened the quests screen.</summary>
    public Signal OnOpenedQuestScreen { get; } = new();

    /// <summary>Raised when the player has claimed the reward of a quest.</summary>
    public Signal<DoneQuestData> OnDoneQuest { get; } = new();

    /// <summary>Raised when the player has taken a short break for a reward, and waited until its end.</summary>
    public Signal OnWatchedADS { get; } = new();

    /// <summary>Raised when the player has bought an offer.</summary>
    public Signal OnPaymentSuccess { get; } = new();

    // Events and co-op

    /// <summary>Raised when a battle has counted for a tournament, with the tournament's id.</summary>
    public Signal<string> OnBattleCompleteTournamentActivity { get; } = new();

    /// <summary>Raised when a tournament has ended, with the player's place. 0 is the first place.</summary>
    public Signal<int> OnEndTournamentActivity { get; } = new();

    /// <summary>
    /// Raised when the player has claimed the chest of a co-op stage, with the number of the last stage whose chest he has claimed. Stages
    /// are counted through all chapters, from 1.
    /// </summary>
    public Signal<int> OnClaimedCoopStageReward { get; } = new();
}
