using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Lets its children go on only while a condition holds.</summary>
public abstract class ConditionNode : Node
{
    protected sealed override Entity? SelfPerform(Entity? entity) => entity is not null && Holds(entity) ? entity : null;

    protected abstract bool Holds(Entity entity);
}

/// <summary>A condition node that reads its settings from the configuration.</summary>
public abstract class ConditionNode<TConfig> : ConditionNode where TConfig : NodeConfig
{
    protected TConfig Config => (TConfig)Origin!;
}
