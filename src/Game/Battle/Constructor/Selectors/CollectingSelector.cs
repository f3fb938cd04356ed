using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of selectors that collect entities in a list of their own. A selection is valid until the selector is asked again.</summary>
public abstract class CollectingSelector : IManySelector
{
    private readonly HashSet<Entity> _known = [];

    protected FastList<Entity> Found { get; } = new();

    public virtual void OnBuild(IBuildContext context)
    {
    }

    public Selection Select(Entity entity)
    {
        Found.Clear();
        _known.Clear();
        Collect(entity);
        return new(Found);
    }

    /// <summary>Adds the selected entities to <see cref="Found"/>, which is empty at first.</summary>
    protected abstract void Collect(Entity entity);

    protected void Add(Entity? entity, bool allowRepeat = true)
    {
        if (entity is not null && (allowRepeat || _known.Add(entity))) Found.Add(entity);
    }

    protected void Add(Selection entities, bool allowRepeat = true)
    {
        foreach (var entity in entities) Add(entity, allowRepeat);
    }

    /// <summary>Removes all but the first <paramref name="count"/> entities.</summary>
    protected void Keep(int count)
    {
        while (Found.Length > Math.Max(count, 0)) Found.RemoveAt(Found.Length - 1);
    }
}
