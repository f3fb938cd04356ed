using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Corvane.Tests.Playing;

namespace Corvane.Tests.Battle.Constructor;

/// <summary>A small world with all that trees ask for, and nothing else.</summary>
public sealed class TreeWorld
{
    public TreeWorld() => Context = new ReleaseBuildContext(new()
    {
        World = World,
        Random = new(1),
        Log = new(Log),
    });

    public World World { get; } = new();
    public TestLog Log { get; } = new();
    public IBuildContext Context { get; }

    public Entity Create(params IComponent[] components)
    {
        var entity = World.CreateEntity();
        foreach (var component in components) entity.Set(component);
        World.Commit();
        return entity;
    }

    public Entity? Perform(NodeConfig tree, Entity? entity) => tree.Build(Context).Perform(entity);
}

/// <summary>Counts how often the branch above it went on, and with whom.</summary>
public sealed class Probe : NodeConfig
{
    public List<Entity?> Seen { get; } = [];
    protected override Node BuildSelf(IBuildContext context) => new ProbeNode(Seen);

    private sealed class ProbeNode(List<Entity?> seen) : ActionNode
    {
        protected override void Act(Entity entity) => seen.Add(entity);
    }
}

public sealed class Pick(Entity? picked) : IEntityProvider
{
    public Entity? GetEntity(Entity entity) => picked;
}
