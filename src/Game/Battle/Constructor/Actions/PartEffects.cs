using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Actions;

/// <summary>Performs a shared tree at this place; the children go on with its result.</summary>
public sealed class InsertPartEffectANodeConfig : NodeConfig<InsertPartEffectANode>
{
    public required PartEffectConfig Effect { get; init; }

    private protected override NodeConfig Held => Effect.NodeConfig;
}

public sealed class InsertPartEffectANode : ActionNode<InsertPartEffectANodeConfig>
{
    private Node _inserted = null!;

    private protected override Node Held => _inserted;

    public override void OnBuild(IBuildContext context) => _inserted = Config.Effect.NodeConfig.Build(context);

    protected override Entity? SelfPerform(Entity? entity) => _inserted.Perform(entity);
}

/// <summary>Performs the tree that an entity carries for such occasions. Without one the branch ends.</summary>
public sealed class PerformPartEffectANodeConfig : NodeConfig<PerformPartEffectANode>
{
    public required IEntityProvider EntityProvider { get; init; }
}

public sealed class PerformPartEffectANode : ActionNode<PerformPartEffectANodeConfig>
{
    protected override Entity? Next(Entity entity)
    {
        var target = Config.EntityProvider.GetValidEntity(entity);
        if (!target.Has<PartEffect>()) return null;
        target.Get<PartEffect>().Node.Perform(target);
        return entity;
    }
}
