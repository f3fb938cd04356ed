using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Ecs;
using Corvane.Ui.Texts;

namespace Corvane.Battle.Constructor.Actions.Views;

public sealed class SetTmpTextANodeConfig : ActionNodeConfig
{
    public required IStringProvider StringProvider { get; init; }

    protected override void Act(Entity entity)
    {
        if (entity.Get<TmpGameWorldComponent>().Tmp is { } shown) shown.Text = StringProvider.GetString(entity);
    }
}

/// <summary>Tells the entity which text belongs to it.</summary>
public sealed class SetTmpGameWorldLinkANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new TmpGameWorldLink { Target = EntityProvider.GetEntity(entity)! });
}

/// <summary>Writes the unit's health over it. Without a text the branch ends.</summary>
public sealed class UpdateUnitHealthUiANodeConfig : ActionNodeConfig
{
    // Health changes with every hit, but its short text rarely.
    private readonly Dictionary<int, string> _texts = [];

    protected override Entity? Next(Entity entity)
    {
        if (!entity.Has<TmpGameWorldLink>()) return null;
        if (entity.Get<TmpGameWorldLink>().Target.Get<TmpGameWorldComponent>().Tmp is { } shown)
            shown.Text = GetText(TextDischargeFormatter.GetFormattedValue(Math.Clamp(entity.Get<HealthValue>().Value, 0, int.MaxValue)));
        return entity;
    }

    private string GetText(int health) =>
        _texts.TryGetValue(health, out var text) ? text : _texts[health] = TextDischargeFormatter.GetFormattedText(health);
}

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
        if (!type.IsValid() || !type.Has<TowerTypeCounter>()) return null;
        type.Get<TowerTypeCounter>().Counter = IntValueProvider.GetValue(entity);
        type.Set<RefreshTowerButtonCounterRequest>();
        return null;
    }
}

public sealed class SetButtonTowerPriceANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider Price { get; init; }
    public required IIntValueProvider Level { get; init; }
    public required IEntityProvider ToTowerButton { get; init; }

    protected override void Act(Entity entity) =>
        ToTowerButton.GetValidEntity(entity).Get<TowerButton>().TowerButtonUi?.SetPriceText(Level.GetValue(entity), Price.GetValue(entity));
}
