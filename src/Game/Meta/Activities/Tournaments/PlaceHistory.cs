namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Where the player stood when he last looked at the table, and where he stands now. Places begin at 0.</summary>
public sealed class PlaceHistory
{
    /// <summary>Nothing before anybody had a point.</summary>
    public int? Seen { get; private set; }

    public int? Now { get; private set; }

    /// <summary>The last place counts, and the player has not seen it yet.</summary>
    public bool IsFinal { get; private set; }

    public bool HasNews => IsFinal || Now is not null && Now != Seen;

    public void Begin(int? place) => (Seen, Now, IsFinal) = (place, place, false);

    public void Move(int? place) => Now = place;

    public void End(int place) => (Now, IsFinal) = (place, true);

    public void MarkSeen() => (Seen, IsFinal) = (Now, false);
}
