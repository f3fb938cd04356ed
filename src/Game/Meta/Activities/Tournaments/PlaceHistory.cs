namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Where the player stood when he last looked at the table, and where he stands now. Places begin at 0.</summary>
public sealed class PlaceHistory
{
    /// <summary>Nothing before anybody had a point.</summary>
    public int? Seen { get; private set; }

    public int? Now { get; private set; }

    /// <summary>Where he has finished, until he has seen it: the next one may have begun by then.</summary>
    public (int Place, MetaGameActivityConfig Activity)? Final { get; private set; }

    public bool HasMoved => Now is not null && Now != Seen;

    public bool HasNews => Final is not null || HasMoved;

    public void Begin(int? place) => Seen = Now = place;

    public void Move(int? place) => Now = place;

    public void End(int place, MetaGameActivityConfig activity) => (Seen, Now, Final) = (place, place, (place, activity));

    public void MarkSeen() => Seen = Now;

    public void MarkFinalSeen() => Final = null;
}
