using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Runs a shared tree at this place. The children run on the entity that the tree returns, or are skipped if it returns none.</summary>
public sealed class InsertPartEffectANodeConfig : HoldingNodeConfig
{
    public required PartEffectConfig Effect { get; init; }

    protected override NodeConfig Held => Effect.NodeConfig;

    protected override Entity? SelfPerform(Entity? entity, Node held) => held.Perform(entity);
}

/// <summary>Runs the <see cref="PartEffect"/> of an entity on that entity. If it has none, the children are skipped.</summary>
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
