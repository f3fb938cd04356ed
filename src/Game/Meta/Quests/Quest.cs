using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Quests.Kinds;

namespace Corvane.Meta.Quests;

/// <summary>A quest that the player has: what is asked, and how far he is. It counts as long as it listens.</summary>
public sealed class Quest(QuestConfig config, QuestProgressData record, QuestKind kind, Action<Quest> changed)
{
    private List<IDisposable> _ears = [];

    public QuestConfig Config => config;

    /// <summary>What is saved of it.</summary>
    public QuestProgressData Record => record;

    /// <summary>Where its rewards and its place on the screen belong.</summary>
    public EQuestSectionType Section => config.SectionType;

    public int Target { get; init; } = Math.Max(1, (int)QuestConfig.AtRank(config.Value1, record.InitRank));

    public int Count => Math.Min(record.Progress1 ?? 0, Target);

    public float Share => (float)Count / Target;

    public bool IsCompleted => record.Completed;

    /// <summary>Its reward waits.</summary>
    public bool IsReady => record is { Completed: true, RewardState: not EGiftState.Got };

    /// <summary>The count that the player has last seen.</summary>
    public int ShownCount { get; private set; } = record.Progress1 ?? 0;

    public bool HasNewProgress => Count > ShownCount;

    /// <summary>Of the row, or what was drawn for this quest.</summary>
    public int Value2 => record.Value2 ?? (int)Value(config.Value2);

    public float Value3 => Value(config.Value3);

    public bool IsListening => _ears.Count > 0;

    public void Listen()
    {
        if (IsListening || IsCompleted) return;
        // A quest of one battle may have some battles more.
        if (kind.EndsWithBattle) record.Progress2 ??= kind.IsPatient ? (int)Value(config.Value4) : 0;
        _ears = [.. kind.Ears.Select(ear => ear(this))];
        // Since the player began it, it may have become easier.
        if (record.Progress1 >= Target) Set(Target);
    }

    public void StopListening()
    {
        foreach (var ear in _ears) ear.Dispose();
        _ears = [];
    }

    /// <summary>Whoever is past something already could never reach it again: he gets it at once.</summary>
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

    /// <summary>Progress that is a height, not a sum.</summary>
    public void Reach(int height)
    {
        if (height > (record.Progress1 ?? 0)) Set(height);
    }

    /// <summary>A battle is over, and with it all that had to be done in one.</summary>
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
