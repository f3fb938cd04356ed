/*
 * Builds a table that maps each quest type handled here to a rule for its progress. The
 * constructor fills it once, and subscribes no quest itself: an entry holds functions that run
 * when Quest.Listen calls them, and these pass what an event is worth to Quest.Add or Quest.Reach.
 * Done and Left are different, as they read the player's current state directly when they are
 * called.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Meta.Economy;
using static Corvane.Meta.Quests.Kinds.QuestKind;

namespace Corvane.Meta.Quests.Kinds;

/// <summary>The kinds of quests that count what happens outside of battles: with currencies, cards, chests, ranks and other quests.</summary>
public sealed class ProgressQuests : IQuestKinds
{
    public ProgressQuests(
        GameEventsController events,
        PlayerCurrencyData currencies,
        PlayerRatingData rating,
        BattlePassData pass,
        TutorialData tutorial,
        CharactersStateData characters,
        HeroesStateData heroes,
        CurrencyService customCurrencies,
        PlayerRank ratings,
        TowersConfig towers)
    {
        // Functions rather than values, because Rise and Fall read the balance when a quest starts
        // to listen and then add differences. From 100 to 70, Fall adds 30 while Rise passes -30,
        // which Quest.Add ignores; from 70 to 90, Rise adds 20.
        Func<int> soft = () => currencies.SoftCurrency.Value,
            hard = () => currencies.HardCurrency.Value,
            chips = () => customCurrencies.GetCurrencyCount(ECustomCurrency.Chip);

        // On sums up what events are worth, while Best keeps the highest value: reaching rank 5
        // and then 7 gives 7, not 12. In an entry with two subscriptions, either event makes
        // progress.
        Kinds = new Dictionary<EQuestType, QuestKind>
        {
            [EQuestType.CollectSoft] = new(Rise(events.ChangedSoftCurrency, soft)),
            [EQuestType.SpendSoft] = new(Fall(events.ChangedSoftCurrency, soft)),
            [EQuestType.CollectHard] = new(Rise(events.ChangedHardCurrency, hard)),
            [EQuestType.SpendHard] = new(Fall(events.ChangedHardCurrency, hard)),
            [EQuestType.CollectCheap] = new(Rise(events.ChangedChipCurrency, chips)),
            [EQuestType.SpendCheap] = new(Fall(events.ChangedChipCurrency, chips)),
            [EQuestType.CollectRating] = new(Rise(events.ChangedRating, () => rating.RatingPoints.Value)),
            [EQuestType.CollectBpp] = new(Rise(events.ChangedBpp, () => pass.BPPoints.Value)),

            [EQuestType.GotCards] = new(On(
                events.OnGetCharacterCard, static (quest, got) => quest.Config.TowerId == 0 || quest.Config.TowerId == got.State.Id ? got.Item.Count : 0)),
            [EQuestType.GotRarityCards] = new(On(events.OnGetCharacterCard, (quest, got) => RarityOf(got.State) == quest.Value2 ? got.Item.Count : 0)),
            [EQuestType.UpgradeCharacters] = new(On(events.OnUpgradeCharacter, static (_, _) => true))
            {
                // Only found cards count. If two of them are 3 levels and 1 level below the
                // maximum, 4 upgrades are left.
                Left = () => characters.CharacterStates.Where(static card => card.Found).Sum(static card => GameConstants.MaxCharacterLevel - card.Level),
            },
            [EQuestType.UpgradeCharactersByLevel] = Trained(static (_, _) => true),
            [EQuestType.UpgradeRarityCharacterByLevel] = Trained((quest, card) => RarityOf(card) == (int)quest.Value3),
            [EQuestType.ImprovementHeroes] = new(Best(events.OnUpgradeHero, (quest, _) => CountHeroes(quest))) { Done = CountHeroes },
            [EQuestType.OpenedChests] = new(
                On(events.OnOpenedChestScreen, static (_, count) => count), On(events.OnOpenedAllBpChests, static (_, count) => count)),

            // Listens to nothing: the quest has a button of its own for the break, which completes it.
            [EQuestType.WatchAds] = new(),
            [EQuestType.WatchesAds] = new(On(events.OnWatchedADS)),
            [EQuestType.PaymentInGame] = new(On(events.OnPaymentSuccess)),
            [EQuestType.OpenQuestScreen] = new(On(events.OnOpenedQuestScreen)),

            [EQuestType.TutorialComplete] = new(On(events.OnFinishedTutorial)) { Done = _ => tutorial.FinishedTutorial.Value ? 1 : 0 },
            [EQuestType.ReachRank] = new(Best(events.OnReachRank, static (_, rank) => rank)) { Done = _ => ratings.MaxRank },
            // Listens to nothing: CareerQuestController sets the progress of chapters.
            [EQuestType.Career] = new(),
            [EQuestType.CompletedQuests] = new(On(
                events.OnDoneQuest, static (quest, done) => quest.Config.CustomData is null || quest.Config.CustomData.Allowed.Contains(done.Section))),
        };

        int RarityOf(CharacterState card) => (int)towers.GetConfigByTowerId(card.Id).RarityType;

        // Counts all heroes afresh, so that raising one further doesn't count it twice. With
        // Value2 = 3, levels 2, 3 and 5 give 2, and still 2 after the last one rises to 6.
        int CountHeroes(Quest quest) => heroes.States.Count(hero => hero.Found && hero.Level >= quest.Value2);

        // Levels come one by one, but a new card may begin higher.
        QuestKind Trained(Func<Quest, CharacterState, bool> fits) => new(
            On(events.OnUpgradeCharacter, (quest, card) => card.Level == quest.Value2 && fits(quest, card)),
            On(events.OnFoundCharacter, (quest, card) => card.Level >= quest.Value2 && fits(quest, card)))
        {
            // Needed because an upgrade counts only on hitting the exact level: with Value2 = 5, a
            // card already at 7 would add nothing when it reaches 8.
            Done = quest => characters.CharacterStates.Count(card => card.Found && card.Level >= quest.Value2 && fits(quest, card)),
        };
    }

    /// <summary>
    /// All quests of a type share one entry, so progress belongs in the quest's record, not here.
    /// </summary>
    public IReadOnlyDictionary<EQuestType, QuestKind> Kinds { get; }
}
