using Corvane.Engine;

namespace Corvane.Meta.Passes;

/// <summary>The state of a reward on a track.</summary>
public enum EPassReward
{
    /// <summary>The player hasn't reached its level.</summary>
    Ahead,

    /// <summary>Its level is reached, but the player needs the golden side to claim it.</summary>
    Closed,

    /// <summary>Its level is reached, but other rewards have to be claimed first.</summary>
    Reached,

    /// <summary>The reward that the player can claim next.</summary>
    Next,
    Taken,
}

/// <summary>Where a reward is on a track.</summary>
/// <param name="Row">The index of the reward's level, from 0.</param>
/// <param name="IsPremium">Whether the reward is on the golden side.</param>
public readonly record struct PassPlace(int Row, bool IsPremium);

/// <summary>
/// A track of levels that are reached one after the other. Each has rewards for every player, and rewards for those who have the golden side.
/// </summary>
public abstract class RewardTrack
{
    /// <summary>Raised when levels were reached, rewards were claimed, or the golden side was opened.</summary>
    public Signal Changed { get; } = new();

    /// <summary>The number of levels that the player has reached.</summary>
    public abstract int ReachedCount { get; }

    /// <summary>Whether the player has the golden side.</summary>
    public abstract bool IsPremium { get; }

    /// <summary>The number of levels, without the chest that may come after them.</summary>
    public abstract int LevelsCount { get; }

    /// <summary>The rewards that the player hasn't claimed yet, including those that he hasn't reached.</summary>
    public IEnumerable<PassPlace> Left => FindLeft(LevelsCount);

    /// <summary>The rewards that the player can claim now, in the order of claiming: level by level, the golden one first.</summary>
    public IEnumerable<PassPlace> Waiting => FindLeft(ReachedCount).Where(place => IsPremium || !place.IsPremium);

    /// <summary>Whether the player has claimed the reward.</summary>
    public abstract bool IsTaken(PassPlace place);

    public EPassReward StateOf(PassPlace place)
    {
        if (place.Row >= ReachedCount) return EPassReward.Ahead;
        if (place.IsPremium && !IsPremium) return EPassReward.Closed;
        if (IsTaken(place)) return EPassReward.Taken;
        return Waiting.First() == place ? EPassReward.Next : EPassReward.Reached;
    }

    protected void Tell() => Changed.Raise();

    private IEnumerable<PassPlace> FindLeft(int levels) =>
        from place in Enumerable.Range(0, levels).SelectMany(static row => new PassPlace[] { new(row, true), new(row, false) })
        where !IsTaken(place)
        select place;
}
