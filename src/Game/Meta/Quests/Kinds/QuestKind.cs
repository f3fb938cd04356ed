using Corvane.Engine;

namespace Corvane.Meta.Quests.Kinds;

/// <summary>Defines how quests of one <see cref="EQuestType"/> make progress: the events that they count, and special rules.</summary>
/// <param name="Ears">Functions that each subscribe a quest to an event. Disposing the result ends the subscription.</param>
public sealed record QuestKind(params IReadOnlyList<Func<Quest, IDisposable>> Ears)
{
    /// <summary>
    /// Whether the quest has to be completed within one battle. This also needs an entry in <see cref="Ears"/> that calls
    /// <see cref="Quest.EndBattle"/>.
    /// </summary>
    public bool EndsWithBattle { get; init; }

    /// <summary>
    /// Whether the further battles of <see cref="QuestConfig.Value4"/> are allowed from the start. Otherwise, only after the progress was reset once.
    /// </summary>
    public bool StartsWithFurtherBattles { get; init; }

    /// <summary>
    /// Returns what the player had done before the quest started. Only the career counts this. If null, nothing from before counts.
    /// </summary>
    public Func<Quest, int>? Done { get; init; }

    /// <summary>
    /// Returns how much progress the player can still make at most; quests that ask for more are not given out. If null, there is no limit.
    /// </summary>
    public Func<int>? Left { get; init; }

    /// <summary>
    /// Returns whether the player can make progress now, for kinds whose part of the game opens and closes. If null, he always can.
    /// </summary>
    public Func<Quest, bool>? CanProgress { get; init; }

    /// <param name="count">Returns the progress that an event adds. 0 if it does not count.</param>
    public static Func<Quest, IDisposable> On<T>(Signal<T> happened, Func<Quest, T, int> count) =>
        quest => happened.Listen(value => quest.Add(count(quest, value)));

    public static Func<Quest, IDisposable> On<T>(Signal<T> happened, Func<Quest, T, bool> counts) =>
        On(happened, (quest, value) => counts(quest, value) ? 1 : 0);

    public static Func<Quest, IDisposable> On(Signal happened) => quest => happened.Listen(() => quest.Add(1));

    /// <summary>Subscribes a quest whose progress is the highest value so far, not the sum of all values.</summary>
    public static Func<Quest, IDisposable> Best<T>(Signal<T> happened, Func<Quest, T, int> height) =>
        quest => happened.Listen(value => quest.Reach(height(quest, value)));

    /// <summary>Subscribes a quest whose progress is the sum of all increases of a balance.</summary>
    public static Func<Quest, IDisposable> Rise(Signal<int> changed, Func<int> balance) => Change(changed, balance, 1);

    /// <summary>Subscribes a quest whose progress is the sum of all decreases of a balance.</summary>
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

/// <summary>
/// The kinds of quests that one feature defines, because they count its events. <see cref="QuestEngine"/> collects them from all features.
/// </summary>
public interface IQuestKinds
{
    IReadOnlyDictionary<EQuestType, QuestKind> Kinds { get; }
}
