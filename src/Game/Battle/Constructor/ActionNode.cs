using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// A node that does something. Most override <see cref="Act"/>; one that stops its branch or moves on to another entity
/// overrides <see cref="Next"/>.
/// </summary>
public abstract class ActionNode : Node
{
    protected override Entity? SelfPerform(Entity? entity) => entity is null ? null : Next(entity);

    protected virtual Entity? Next(Entity entity)
    {
        Act(entity);
        return entity;
    }

    protected virtual void Act(Entity entity)
    {
    }
}

/// <summary>An action node that reads its settings from the configuration.</summary>
public abstract class ActionNode<TConfig> : ActionNode where TConfig : NodeConfig
{
    protected TConfig Config => (TConfig)Origin!;
}
