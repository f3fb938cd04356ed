using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Quests.Kinds;

namespace Corvane.Meta.Quests;

/// <summary>A quest and the player's progress in it. It counts events after <see cref="Listen"/>, until it is completed or stopped.</summary>
public sealed class Quest(QuestConfig config, QuestProgressData record, QuestKind kind, Action<Quest> changed)
{
    private List<IDisposable> _ears = [];

    public QuestConfig Config => config;

    /// <summary>The saved state of the quest: its progress, the values drawn for it, and whether its reward is claimed.</summary>
    public QuestProgressData Record => record;

    /// <summary>The list to which the quest belongs, such as the daily quests or the career.</summary>
    public EQuestSectionType Section => config.SectionType;

    public int Target { get; init; } = Math.Max(1, (int)QuestConfig.AtRank(config.Value1, record.InitRank));

    public int Count => Math.Min(record.Progress1 ?? 0, Target);

    public float Share => (float)Count / Target;

    public bool IsCompleted => record.Completed;

    /// <summary>
    /// Whether the quest is completed and its reward not yet claimed. Golden quests may still be locked: see <see cref="QuestEngine.CanClaim"/>.
    /// </summary>
    public bool IsReady => record is { Completed: true, RewardState: not EGiftState.Got };

    /// <summary>The <see cref="Count"/> that the player has last seen on the screen. It is not saved.</summary>
    public int ShownCount { get; private set; } = record.Progress1 ?? 0;

    /// <summary>Whether the quest has progress that the player hasn't seen yet. Never for a short break, because he has just taken it himself.</summary>
    public bool HasNewProgress => Count > ShownCount && config.Type != EQuestType.WatchAds;

    /// <summary>The second value of the quest: the one drawn for this player if there is one, otherwise that of the config.</summary>
    public int Value2 => record.Value2 ?? (int)Value(config.Value2);

    public float Value3 => Value(config.Value3);

    public bool IsListening => _ears.Count > 0;

    public void Listen()
    {
        if (IsListening || IsCompleted) return;
        // Progress2 is the number of battles that may still end without resetting the progress.
        if (kind.EndsWithBattle) record.Progress2 ??= kind.StartsWithFurtherBattles ? (int)Value(config.Value4) : 0;
        _ears = [.. kind.Ears.Select(ear => ear(this))];
        // An update may have lowered the target since the progress was saved.
        if (record.Progress1 >= Target) Set(Target);
    }

    public void StopListening()
    {
        foreach (var ear in _ears) ear.Dispose();
        _ears = [];
    }

    /// <summary>
    /// Counts what the player had done before the quest started, once per quest. Otherwise, a goal that is already passed could never be reached.
    /// </summary>
    public void CountWhatIsDone()
    {
        if (record.InitializedOnStart || kind.Done is not { } done) return;
        record.InitializedOnStart = true;
        Reach(done(this));
    }

    public bool CountsIn(EBattleMode mode) => record.BattleMode == EQuestBattleMode.None || ((int)mode & (int)record.BattleMode) != 0;

    public void Add(int count)
    {
        if (count > 0) Set((record.Progress1 ?? 0) + count);
    }

    /// <summary>Raises the progress to a value if that is higher. For quests that ask for a best value instead of a sum.</summary>
    public void Reach(int height)
    {
        if (height > (record.Progress1 ?? 0)) Set(height);
    }

    /// <summary>
    /// Resets the progress of a quest that has to be completed within one battle. If further battles are allowed, uses up one of them.
    /// </summary>
    public void EndBattle()
    {
        if (IsCompleted) return;
        if (record.Progress2 > 0)
        {
            record.Progress2--;
            changed(this);
            return;
        }
        record.Progress2 = (int)Value(config.Value4);
        ShownCount = 0;
        Set(0);
    }

    public void MarkShown() => ShownCount = Count;

    private float Value(float[] values) => QuestConfig.AtRank(values, record.InitRank);

    private void Set(int count)
    {
        if (IsCompleted) return;
        record.Progress1 = count;
        if (count >= Target)
        {
            record.RewardState = EGiftState.Open;
            StopListening();
        }
        changed(this);
    }
}
