namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Remembers the place that the player last saw in a table, and the one that he has now. Places are counted from 0.</summary>
public sealed class PlaceHistory
{
    /// <summary>The place when the player last looked at it. Null if nobody had a point then.</summary>
    public int? Seen { get; private set; }

    /// <summary>The player's current place. Null if nobody has a point yet.</summary>
    public int? Now { get; private set; }

    /// <summary>
    /// The place that the player had at the end, until he has seen it. It is kept with its activity, because the next one may have begun by then.
    /// </summary>
    public (int Place, MetaGameActivityConfig Activity)? Final { get; private set; }

    /// <summary>Whether the player's place has changed since he last saw it.</summary>
    public bool HasMoved => Now is not null && Now != Seen;

    /// <summary>Whether there is a new or a final place to tell the player.</summary>
    public bool HasNews => Final is not null || HasMoved;

    /// <summary>Starts anew, with a place that is no news for the player.</summary>
    public void Begin(int? place) => Seen = Now = place;

    /// <summary>Changes the player's current place.</summary>
    public void Move(int? place) => Now = place;

    /// <summary>Ends the activity with the player's final place.</summary>
    public void End(int place, MetaGameActivityConfig activity) => (Seen, Now, Final) = (place, place, (place, activity));

    public void MarkSeen() => Seen = Now;

    public void MarkFinalSeen() => Final = null;
}
