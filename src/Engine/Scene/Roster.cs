namespace Corvane.Engine.Scene;

/// <summary>A list of behaviours that are called once a frame, in the order in which they were added. It may change while it is being run.</summary>
internal sealed class Roster<T>(Errors errors, string name, Action<T, float> turn) where T : class
{
    private readonly List<T?> _members = [];
    private bool _walking, _hasGaps;

    public void Add(T member) => _members.Add(member);

    public void Remove(T member)
    {
        var index = _members.IndexOf(member);
        if (index < 0) return;
        if (!_walking) _members.RemoveAt(index);
        else (_members[index], _hasGaps) = (null, true);
    }

    /// <summary>Calls all working members. Those that are added meanwhile are called from the next run on.</summary>
    public void Run(float deltaTime)
    {
        _walking = true;
        for (int i = 0, count = _members.Count; i < count; i++)
        {
            if (_members[i] is not { } member || member is Behaviour { IsWorking: false }) continue;
            try
            {
                turn(member, deltaTime);
            }
            catch (Exception exception) when (!errors.Rethrows)
            {
                errors.Report($"{member.GetType().Name} -> {name}", exception);
            }
        }
        _walking = false;
        if (_hasGaps) _members.RemoveAll(static member => member is null);
        _hasGaps = false;
    }
}
