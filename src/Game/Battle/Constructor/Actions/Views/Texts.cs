using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Actions.Views;

/// <summary>Gives the bar that the entity shows to a Shaman. For anybody else the branch ends.</summary>
public sealed class SetLinkProgressLineANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var owner = EntityProvider.GetEntity(entity);
        if (!owner.IsValid()) return null;
        if (!owner.Has<NcShaman>()) return null;
        owner.Get<NcShaman>().ProgressLine = entity.Get<TransformComponent>().Transform.Object.Get<IProgressLine>();
        return entity;
    }
}

/// <summary>Shows a number on the tower's button. It ends its branch.</summary>
public sealed class UpdateTowerButtonCounterANodeConfig : ActionNodeConfig
{
    public IEntityProvider? TowerTypeEntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var type = TowerTypeEntityProvider.GetEntityOr(entity);
        if (type.IsValid() && type.Has<TowerTypeCounter>()) type.Get<TowerTypeCounter>().Counter = IntValueProvider.GetValue(entity);
        return null;
    }
}
