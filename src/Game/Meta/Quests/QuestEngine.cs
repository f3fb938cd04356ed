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

/// <summary>Lets quests count, and pays for them. Whose turn it is, their lists decide.</summary>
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

    /// <summary>A quest has progress, came, or went.</summary>
    public Signal Changed { get; } = new();

    /// <summary>The quest still has to be told to listen.</summary>
    /// <param name="target">Instead of the amount that is written.</param>
    public Quest Open(QuestConfig config, QuestProgressData record, int? target = null) => target is { } amount
        ? new(config, record, _kinds.Value[config.Type], _ => Save()) { Target = amount }
        : new(config, record, _kinds.Value[config.Type], _ => Save());

    /// <summary>A quest that the player doesn't have yet, to look at.</summary>
    public Quest Preview(QuestConfig config) =>
        new(config, new() { ConfigId = config.Id, InitRank = ratings.MaxRank, BattleMode = config.ModeType }, _kinds.Value[config.Type], static _ => { });

    /// <summary>Nobody is asked for what he can't do. Only a quest that ends with the day can't wait until something opens.</summary>
    public bool CanBeDone(QuestConfig config)
    {
        var (kind, quest) = (_kinds.Value[config.Type], Preview(config));
        return (kind.Left is not { } left || left() >= quest.Target)
            && (config.SectionType != EQuestSectionType.Day || kind.IsOpen is not { } isOpen || isOpen(quest));
    }

    public void Save()
    {
        storage.Save(data);
        Changed.Raise();
    }

    /// <summary>A golden quest pays only with the pass, or with the ticket of its week.</summary>
    public bool IsOpen(Quest quest) =>
        !quest.Record.IsPremium || (quest.Section == EQuestSectionType.EventQuest_01 ? week.IsPremiumMetaGameQuest : pass.IsPremiumBP).Value;

    public bool CanClaim(Quest quest) => quest.IsReady && IsOpen(quest);

    public IReadOnlyList<InventoryItem> GetRewards(QuestConfig quest) => ratings.LeaveOutMedals(quest.Rewards);

    /// <summary>Marks, pays and goes on in one frame, so that no ended game pays twice or forgets to.</summary>
    /// <param name="goOn">What becomes of the list.</param>
    public Receipt Claim(Quest quest, string placement, Action goOn)
    {
        if (!CanClaim(quest)) return Receipt.None;
        var receipt = purchases.Buy(new(placement, GetRewards(quest.Config)) { Grant = () => Mark(quest) });
        goOn();
        Tell(quest);
        return receipt;
    }

    /// <summary>What finished quests still owe, whose time is over. Only their points count at once, for the track that they lead on.</summary>
    public IEnumerable<InventoryItem> TakeLeft(IEnumerable<Quest> quests, string placement)
    {
        // Some of them may count the others, and be finished by them.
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
