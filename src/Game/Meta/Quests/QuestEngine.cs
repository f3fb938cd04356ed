using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Quests.Kinds;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Quests;

/// <summary>
/// Creates quests, saves their progress and pays their rewards. Which quests the player has is decided elsewhere, for example by
/// <see cref="QuestController"/>.
/// </summary>
public sealed class QuestEngine(
    Func<IEnumerable<IQuestKinds>> findKinds,
    QuestsData data,
    BattlePassData pass,
    MetaGameQuestsData week,
    PlayerRank ratings,
    PurchaseService purchases,
    GameEventsController events,
    AnalyticsHelper analytics,
    LocalStorage storage)
{
    private readonly Lazy<Dictionary<EQuestType, QuestKind>> _kinds = new(() => findKinds().SelectMany(static feature => feature.Kinds).ToDictionary());

    /// <summary>Raised when a quest has made progress, was claimed or seen, or when quests were added or removed.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Creates a quest from its config and its saved record. It counts nothing until <see cref="Quest.Listen"/> is called.</summary>
    /// <param name="target">The amount that completes the quest. If null, the amount of the config.</param>
    public Quest Open(QuestConfig config, QuestProgressData record, int? target = null) => target is { } amount
        ? new(config, record, _kinds.Value[config.Type], _ => Save()) { Target = amount }
        : new(config, record, _kinds.Value[config.Type], _ => Save());

    /// <summary>Creates a quest that the player doesn't have yet, only to show it. Nothing of it is saved.</summary>
    public Quest Preview(QuestConfig config) =>
        new(config, new() { ConfigId = config.Id, InitRank = ratings.MaxRank, BattleMode = config.ModeType }, _kinds.Value[config.Type], static _ => { });

    /// <summary>
    /// Whether the player is able to complete a quest, so that it may be given to him. Parts of the game that are closed now only rule out daily
    /// quests, because the others last until they open.
    /// </summary>
    public bool CanBeDone(QuestConfig config)
    {
        var (kind, quest) = (_kinds.Value[config.Type], Preview(config));
        return (kind.Left is not { } left || left() >= quest.Target)
            && (config.SectionType != EQuestSectionType.Day || kind.CanProgress is not { } canProgress || canProgress(quest));
    }

    public void Save()
    {
        storage.Save(data);
        Changed.Raise();
    }

    /// <summary>
    /// Whether the player may claim the reward of a quest once it is completed. Golden quests need the golden side of the pass, or the ticket of the
    /// weekly event.
    /// </summary>
    public bool IsRewardUnlocked(Quest quest) =>
        !quest.Record.IsPremium || (quest.Section == EQuestSectionType.EventQuest_01 ? week.IsPremiumMetaGameQuest : pass.IsPremiumBP).Value;

    public bool CanClaim(Quest quest) => quest.IsReady && IsRewardUnlocked(quest);

    public IReadOnlyList<InventoryItem> GetRewards(QuestConfig quest) => ratings.LeaveOutMedals(quest.Rewards);

    /// <summary>
    /// Pays the reward of a quest and marks it as claimed. All of this happens in one frame, so that a crash can neither pay the reward twice nor
    /// lose it.
    /// </summary>
    /// <param name="goOn">Called after the payment to update the caller's list, for example to remove the quest or to activate the next one.</param>
    public Receipt Claim(Quest quest, string placement, Action goOn)
    {
        if (!CanClaim(quest)) return Receipt.None;
        var receipt = purchases.Buy(new(placement, GetRewards(quest.Config)) { Grant = () => Mark(quest) });
        goOn();
        Tell(quest);
        return receipt;
    }

    /// <summary>
    /// Claims all completed quests of a list whose time is over, and returns their rewards. Points of the pass and loot are not returned but paid at
    /// once, because they still count for the track that ends.
    /// </summary>
    public IEnumerable<InventoryItem> TakeUnclaimed(IEnumerable<Quest> quests, string placement)
    {
        // Some quests ask to complete other quests, so a claim below may complete them.
        foreach (var quest in quests) quest.Listen();
        while (quests.FirstOrDefault(CanClaim) is { } done)
        {
            var rewards = GetRewards(done.Config)
                .ToLookup(static item => item.InventoryType == EInventoryType.BPPoint || item.IsCurrency(ECustomCurrency.Loot));
            purchases.Buy(new(placement, [.. rewards[true]]) { Grant = () => Mark(done) });
            foreach (var item in rewards[false]) yield return item;
            Tell(done);
        }
    }

    private void Mark(Quest quest)
    {
        quest.StopListening();
        quest.Record.RewardState = EGiftState.Got;
        storage.Save(data);
    }

    private void Tell(Quest quest)
    {
        Save();
        analytics.LogEvent("quest_completed", ("quest_id", quest.Config.Id));
        events.OnDoneQuest.Raise(new(quest.Config.Id, quest.Section));
    }
}
