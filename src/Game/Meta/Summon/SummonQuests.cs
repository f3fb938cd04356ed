/*
 * Maps three quest types to functions that turn an event into progress, with 0 where an event
 * doesn't match the quest's rarity, tower or currency. CardSummon raises the cards event once per
 * purchase with the rarest card only.
 */
using Corvane.Data.Events;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.Kinds;
using static Corvane.Meta.Quests.Kinds.QuestKind;

namespace Corvane.Meta.Summon;

/// <summary>The kinds of quests that ask the player to summon cards.</summary>
public sealed class SummonQuests(GameEventsController events) : IQuestKinds
{
    /// <summary>
    /// Spending arrives with a negative count, so ten batteries come as -10 and add 10.
    /// </summary>
    public IReadOnlyDictionary<EQuestType, QuestKind> Kinds { get; } = new Dictionary<EQuestType, QuestKind>
    {
        [EQuestType.SuccessEnergeticSummon] = new(On(events.OnGotCharacterCardsInEnergeticSummon, static (_, summoned) => summoned.ModeSummonWeek)),
        [EQuestType.GotRarityCharacterInEnergeticSummon] = new(On(events.OnGotCharacterCardsInEnergeticSummon, static (quest, summoned) =>
            (int)summoned.RarityType == quest.Value2 && summoned.InventoryItem.SubType == summoned.LegendarySummonWeekTowerId
                ? summoned.InventoryItem.Count
                : 0)),
        [EQuestType.SpendCurrencyInEnergeticSummon] = new(On(events.OnSpendCurrencyInEnergeticSummon, static (quest, spent) =>
            spent.InventoryType == quest.Config.Currency && spent.SubType == quest.Value2 ? -spent.Count : 0)),
    };
}
