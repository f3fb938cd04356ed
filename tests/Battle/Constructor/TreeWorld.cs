using Corvane.Battle.Abilities;
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Corvane.Engine;

namespace Corvane.Tests.Battle.Constructor;

/// <summary>A world in which trees can be built and performed without a battle around them.</summary>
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

    public Entity? Perform(NodeConfig tree, Entity? entity) => tree.Build(Context).Perform(entity);

    public void Dispose() => World.Dispose();
}

internal sealed class TextLog : ILogger
{
    public List<string> Errors { get; } = [];

    public void Print(string text)
    {
    }

    public void PrintWarning(string text) => Errors.Add(text);

    public void PrintError(string text) => Errors.Add(text);
}

/// <summary>A step that lets a test see, or decide, what happens at its place.</summary>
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

/// <summary>A value or a condition made up by a test.</summary>
internal sealed class Ask(Func<Entity, Entity?, bool> condition) : IPredictorEntity
{
    public Ask(Func<bool> condition) : this((_, _) => condition())
    {
    }

    public bool Apply(Entity entity, Entity? otherEntity) => condition(entity, otherEntity);
}

internal sealed class Number(Func<int> value) : IIntValueProvider, IFloatValueProvider
{
    int IIntValueProvider.GetValue(Entity entity) => value();
    float IFloatValueProvider.GetValue(Entity entity) => value();
}

internal sealed class Found(params Entity?[] entities) : IManySelector, ISelector
{
    public Selection Select(Entity entity) => new(entities);
    public Entity? GetEntity(Entity entity) => entities.FirstOrDefault();
}
