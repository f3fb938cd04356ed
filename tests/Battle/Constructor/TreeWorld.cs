using Corvane.Battle.Abilities;
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Corvane.Engine;

namespace Corvane.Tests.Battle.Constructor;

/// <summary>A world in which the trees of abilities can be built and performed without a battle.</summary>
internal sealed class TreeWorld : IDisposable
{
    public TreeWorld()
    {
        Context = new ReleaseBuildContext(new()
        {
            World = World,
            GameConfig = Content.Config,
            SceneDataTransfer = new(),
            Trees = new(ContentFiles.All),
            Tutorial = new(),
            Random = new(1),
            Log = new(Log),
            Templates = new(),
        });
    }

    public World World { get; } = new();

    public IBuildContext Context { get; }

    public TextLog Log { get; } = new();

    public Entity Entity(params IComponent[] components)
    {
        var entity = World.CreateEntity();
        foreach (var component in components) entity.Set(component);
        return entity;
    }

    /// <summary>Builds a tree and performs it on an entity. Returns what the first step has returned: null if it has skipped its children.</summary>
    public Entity? Perform(NodeConfig tree, Entity? entity) => tree.Build(Context).Perform(entity);

    public void Dispose() => World.Dispose();
}

/// <summary>A log that keeps only warnings and errors.</summary>
internal sealed class TextLog : ILogger
{
    public List<string> Errors { get; } = [];

    public void Print(string text)
    {
    }

    public void PrintWarning(string text) => Errors.Add(text);

    public void PrintError(string text) => Errors.Add(text);
}

/// <summary>
/// A step that calls a function of the test. The function gets the entity on which the step runs, and returns the one on which the children of
/// the step run. If it returns null, they are skipped.
/// </summary>
internal sealed class Step(Func<Entity?, Entity?> step) : NodeConfig
{
    public Step(Action<Entity?> look) : this(entity =>
    {
        look(entity);
        return entity;
    })
    {
    }

    protected override Node BuildSelf(IBuildContext context) => new StepNode(step);

    private sealed class StepNode(Func<Entity?, Entity?> step) : Node
    {
        protected override Entity? SelfPerform(Entity? entity) => step(entity);
    }
}

/// <summary>A condition whose answer comes from a function of the test.</summary>
internal sealed class Ask(Func<Entity, Entity?, bool> condition) : IPredictorEntity
{
    public Ask(Func<bool> condition) : this((_, _) => condition())
    {
    }

    public bool Apply(Entity entity, Entity? otherEntity) => condition(entity, otherEntity);
}

/// <summary>A number that comes from a function of the test.</summary>
internal sealed class Number(Func<int> value) : IIntValueProvider, IFloatValueProvider
{
    int IIntValueProvider.GetValue(Entity entity) => value();
    float IFloatValueProvider.GetValue(Entity entity) => value();
}

/// <summary>A selector that always selects the given entities.</summary>
internal sealed class Found(params Entity?[] entities) : IManySelector, ISelector
{
    public Selection Select(Entity entity) => new(entities);
    public Entity? GetEntity(Entity entity) => entities.FirstOrDefault();
}
