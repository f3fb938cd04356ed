using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Collects what it finds in a list of its own, which lasts until it is asked again.</summary>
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

    protected abstract void Collect(Entity entity);

    protected void Add(Entity? entity, bool allowRepeat = true)
    {
        if (entity is not null && (allowRepeat || _known.Add(entity))) Found.Add(entity);
    }

    protected void Add(Selection entities, bool allowRepeat = true)
    {
        foreach (var entity in entities) Add(entity, allowRepeat);
    }

    /// <summary>Forgets all but the first so many.</summary>
    protected void Keep(int count)
    {
        while (Found.Length > Math.Max(count, 0)) Found.RemoveAt(Found.Length - 1);
    }
}
