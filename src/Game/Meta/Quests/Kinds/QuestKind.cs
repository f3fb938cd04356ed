using Corvane.Engine;

namespace Corvane.Meta.Quests.Kinds;

/// <summary>What a kind of quest hears, and what of it counts.</summary>
/// <param name="Ears">Each subscribes a quest to an event.</param>
public sealed record QuestKind(params IReadOnlyList<Func<Quest, IDisposable>> Ears)
{
    /// <summary>All of it has to be done in one battle.</summary>
    public bool EndsWithBattle { get; init; }

    /// <summary>The first battle may already be followed by some more.</summary>
    public bool IsPatient { get; init; }

    /// <summary>How much of it the player has done before the quest came.</summary>
    public Func<Quest, int>? Done { get; init; }

    /// <summary>How much of it the player could do now, if that has an end.</summary>
    public Func<int>? Left { get; init; }

    /// <summary>Whether he could do it now, if the place for it closes and opens again.</summary>
    public Func<Quest, bool>? IsOpen { get; init; }

    /// <param name="count">How much the event is worth; 0 is nothing.</param>
    public static Func<Quest, IDisposable> On<T>(Signal<T> happened, Func<Quest, T, int> count) =>
        quest => happened.Listen(value => quest.Add(count(quest, value)));

    public static Func<Quest, IDisposable> On<T>(Signal<T> happened, Func<Quest, T, bool> counts) =>
        On(happened, (quest, value) => counts(quest, value) ? 1 : 0);

    public static Func<Quest, IDisposable> On(Signal happened) => quest => happened.Listen(() => quest.Add(1));

    /// <summary>The best of all values counts, not their sum.</summary>
    public static Func<Quest, IDisposable> Best<T>(Signal<T> happened, Func<Quest, T, int> height) =>
        quest => happened.Listen(value => quest.Reach(height(quest, value)));

    /// <summary>Every rise of a balance counts, from the moment on in which the quest begins to listen.</summary>
    public static Func<Quest, IDisposable> Rise(Signal<int> changed, Func<int> balance) => Change(changed, balance, 1);

    /// <summary>Every fall counts.</summary>
    public static Func<Quest, IDisposable> Fall(Signal<int> changed, Func<int> balance) => Change(changed, balance, -1);

    private static Func<Quest, IDisposable> Change(Signal<int> changed, Func<int> balance, int sign) => quest =>
    {
        var last = balance();
        return changed.Listen(now =>
        {
            var change = (now - last) * sign;
            last = now;
            quest.Add(change);
        });
    };
}

/// <summary>Kinds of quests. Each feature brings those that count its own events.</summary>
public interface IQuestKinds
{
    IReadOnlyDictionary<EQuestType, QuestKind> Kinds { get; }
}
