using Corvane.Battle.Components;
using Corvane.Battle.Towers;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Lays an effect on a place of the board, even if one of the same class already lies there.</summary>
public sealed class ApplyTowerPlaceEffectANodeConfig : HoldingNodeConfig
{
    /// <summary>The effect to lay. Each place gets a copy.</summary>
    public required TowerPlaceEffect Effect { get; init; }

    /// <summary>The effect's tree. It runs on the place every frame.</summary>
    public required PartEffectConfig EffectConfig { get; init; }

    protected override NodeConfig Held => EffectConfig.NodeConfig;

    protected override Entity? SelfPerform(Entity? entity, Node held)
    {
        if (entity is null || !entity.Has<TowerPlace>()) return entity;
        var effect = Effect.Instantiate();
        effect.Node = held;
        entity.AddTowerPlaceEffect(effect);
        return entity;
    }
}

/// <summary>
/// Removes the oldest effect of a class from a place. The children run on the tower that the effect has found there last, or are skipped if
/// there is none.
/// </summary>
public sealed class RemoveTowerPlaceEffectANodeConfig : ActionNodeConfig
{
    /// <summary>The effect to remove. Only its class counts.</summary>
    public required TowerPlaceEffect Effect { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (entity.GetTowerPlaceEffect(Effect.GetType()) is not { } laid) return null;
        entity.Get<TowerPlaceEffects>().Effects.Remove(laid);
        return laid.LastPerformedTower.IfValid();
    }
}

/// <summary>Sets the phase of an effect on a place. The children run on the place.</summary>
public sealed class ChangeTowerPlaceEffectPhaseANodeConfig : ActionNodeConfig
{
    /// <summary>The effect to change. Only its class counts.</summary>
    public required TowerPlaceEffect Effect { get; init; }
    public required IIntValueProvider PhaseNumberProvider { get; init; }
    /// <summary>The place. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>Whether the effect whose tree is running is changed instead, even if it is of another class.</summary>
    public bool IsOnPerformingEffect { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var place = EntityProvider.GetEntityOr(entity);
        var effect = IsOnPerformingEffect ? place.GetPerformingEffect() : null;
        if ((effect ?? place.GetTowerPlaceEffect(Effect.GetType())) is IPhaseable phaseable)
            phaseable.PhaseNumber = PhaseNumberProvider.GetValue(place);
        return place;
    }
}

/// <summary>A step for the tree of an effect on a place: if a tower has come there since the last frame, the children run on that tower.</summary>
public sealed class OnTowerPlaceEffectEnterANodeConfig : ActionNodeConfig
{
    protected override Entity? Next(Entity entity) =>
        entity.TowerOnPlace() is { } tower && tower != entity.Get<TowerPlaceEffectsCache>().PerformingEffect!.LastPerformedTower ? tower : null;
}

/// <summary>A step for the tree of an effect on a place: if a tower has left since the last frame, the children run on that tower.</summary>
public sealed class OnTowerPlaceEffectLeaveANodeConfig : ActionNodeConfig
{
    protected override Entity? Next(Entity entity)
    {
        var last = entity.Get<TowerPlaceEffectsCache>().PerformingEffect!.LastPerformedTower.IfValid();
        return last == entity.TowerOnPlace() ? null : last;
    }
}

/// <summary>
/// Runs its children on the tower that stands on the place. If the place is empty, its <see cref="IfNodeConfig.ElseChildren"/> run on the
/// place.
/// </summary>
public sealed class OnTowerPlaceEffectStayANodeConfig : IfNodeConfig
{
    protected override bool Holds(Entity? entity, out Entity? next) => (next = entity!.TowerOnPlace()) is not null;
}

/// <summary>Sets the place of the board on which the entity stands.</summary>
public sealed class SetTowerPlaceEntityLinkANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity) =>
        entity.Set(new TowerPlaceEntityLink { TowerPlaceEntity = EntityProvider.GetValidEntity(entity) });
}

public sealed class SwapTowerOnPlaceANodeConfig : ActionNodeConfig
{
    /// <summary>The first tower. If null, it is the current entity.</summary>
    public IEntityProvider? TowerOneEntityProvider { get; init; }
    /// <summary>The second tower. If null, it is the current entity.</summary>
    public IEntityProvider? TowerTwoEntityProvider { get; init; }

    protected override void Act(Entity entity) =>
        TowerOneEntityProvider.GetEntityOr(entity).SwapPlaces(TowerTwoEntityProvider.GetEntityOr(entity));
}
