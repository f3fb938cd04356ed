using Corvane.Battle.Components;
using Corvane.Battle.Towers;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Lays an effect on a place of the board, one more even of a kind that it has.</summary>
public sealed class ApplyTowerPlaceEffectANodeConfig : HoldingNodeConfig
{
    /// <summary>Copied for each place.</summary>
    public required TowerPlaceEffect Effect { get; init; }

    /// <summary>What the effect does, performed on the place every frame.</summary>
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

/// <summary>Takes the oldest effect of a kind off the place, and goes on with the tower that has met it last.</summary>
public sealed class RemoveTowerPlaceEffectANodeConfig : ActionNodeConfig
{
    /// <summary>Only its class counts.</summary>
    public required TowerPlaceEffect Effect { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (entity.GetTowerPlaceEffect(Effect.GetType()) is not { } laid) return null;
        entity.Get<TowerPlaceEffects>().Effects.Remove(laid);
        return laid.LastPerformedTower.IfValid();
    }
}

public sealed class ChangeTowerPlaceEffectPhaseANodeConfig : ActionNodeConfig
{
    /// <summary>Only its class counts.</summary>
    public required TowerPlaceEffect Effect { get; init; }
    public required IIntValueProvider PhaseNumberProvider { get; init; }
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>Prefers the effect whose tree is running.</summary>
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

/// <summary>Goes on with a tower that has come onto the place since the last time.</summary>
public sealed class OnTowerPlaceEffectEnterANodeConfig : ActionNodeConfig
{
    protected override Entity? Next(Entity entity) =>
        entity.TowerOnPlace() is { } tower && tower != entity.Get<TowerPlaceEffectsCache>().PerformingEffect!.LastPerformedTower ? tower : null;
}

/// <summary>Goes on with the tower that has left the place since the last time.</summary>
public sealed class OnTowerPlaceEffectLeaveANodeConfig : ActionNodeConfig
{
    protected override Entity? Next(Entity entity)
    {
        var last = entity.Get<TowerPlaceEffectsCache>().PerformingEffect!.LastPerformedTower.IfValid();
        return last == entity.TowerOnPlace() ? null : last;
    }
}

/// <summary>Goes on with the tower on the place; the alternative children get the empty place.</summary>
public sealed class OnTowerPlaceEffectStayANodeConfig : IfNodeConfig
{
    protected override bool Holds(Entity? entity, out Entity? next) => (next = entity!.TowerOnPlace()) is not null;
}

/// <summary>Tells the entity on which place it stands.</summary>
public sealed class SetTowerPlaceEntityLinkANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity) =>
        entity.Set(new TowerPlaceEntityLink { TowerPlaceEntity = EntityProvider.GetValidEntity(entity) });
}

public sealed class SwapTowerOnPlaceANodeConfig : ActionNodeConfig
{
    public IEntityProvider? TowerOneEntityProvider { get; init; }
    public IEntityProvider? TowerTwoEntityProvider { get; init; }

    protected override void Act(Entity entity) =>
        TowerOneEntityProvider.GetEntityOr(entity).SwapPlaces(TowerTwoEntityProvider.GetEntityOr(entity));
}
