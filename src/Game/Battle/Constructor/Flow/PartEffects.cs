using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Performs a shared tree at this place; the children go on with its result.</summary>
public sealed class InsertPartEffectANodeConfig : HoldingNodeConfig
{
    public required PartEffectConfig Effect { get; init; }

    protected override NodeConfig Held => Effect.NodeConfig;

    protected override Entity? SelfPerform(Entity? entity, Node held) => held.Perform(entity);
}

/// <summary>Performs the tree that an entity carries for such occasions. Without one the branch ends.</summary>
public sealed class PerformPartEffectANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var target = EntityProvider.GetValidEntity(entity);
        if (!target.Has<PartEffect>()) return null;
        target.Get<PartEffect>().Node.Perform(target);
        return entity;
    }
}
