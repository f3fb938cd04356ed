using Corvane.Engine;

namespace Corvane.Meta.Passes;

/// <summary>How the player finds a reward of a track.</summary>
public enum EPassReward
{
    Ahead,

    /// <summary>He has reached it, but it needs the golden side.</summary>
    Closed,

    /// <summary>He has reached it, and others come first.</summary>
    Reached,

    Next,
    Taken,
}

/// <summary>A reward by its level's row and its side.</summary>
public readonly record struct PassPlace(int Row, bool IsPremium);

/// <summary>Levels that are reached one after the other, each with something for everybody and something for owners of the golden side.</summary>
public abstract class RewardTrack
{
    public Signal Changed { get; } = new();

    public abstract int ReachedCount { get; }

    /// <summary>The golden side is open.</summary>
    public abstract bool IsPremium { get; }

    /// <summary>Levels with rewards of their own.</summary>
    public abstract int LevelsCount { get; }

    /// <summary>All that the player has not taken yet, also what is still ahead.</summary>
    public IEnumerable<PassPlace> Left => FindLeft(LevelsCount);

    /// <summary>All that can be taken, in its order: level by level, and the golden side first.</summary>
    public IEnumerable<PassPlace> Waiting => FindLeft(ReachedCount).Where(place => IsPremium || !place.IsPremium);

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
