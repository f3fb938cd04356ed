using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle;

public static class EntityExtensions
{
    /// <summary>Copies the other one's component, if there is such an entity and it has one. What the component refers to is shared.</summary>
    public static bool SetComponentFromEntity<T>(this Entity entity, Entity? source) where T : struct, IComponent
    {
        if (source is null || !source.Has<T>()) return false;
        entity.Set(source.Get<T>());
        return true;
    }

    /// <summary>Each of the two finds the other as its <see cref="HitTargetTemp"/>.</summary>
    public static void LinkWith(this Entity entity, Entity other)
    {
        entity.Set(new HitTargetTemp { Entity = other });
        other.Set(new HitTargetTemp { Entity = entity });
    }

    public static bool TryGetPosition(this Entity entity, out Vector3 position)
    {
        var isMoved = entity.Has<PositionComponent>();
        var isShown = !isMoved && entity.Has<TransformComponent>();
        position = isMoved ? entity.Get<PositionComponent>().Position : isShown ? entity.Get<TransformComponent>().Position : default;
        return isMoved || isShown;
    }

    /// <summary>Where the entity is going: its destination, else its living target.</summary>
    public static bool TryGetGoal(this Entity entity, out Vector3 goal)
    {
        goal = default;
        if (!entity.Has<MoveDestination>()) return entity.TryGetTargetPosition(out goal);
        goal = entity.Get<MoveDestination>().Destination;
        return true;
    }

    public static bool TryGetTargetPosition(this Entity entity, out Vector3 position)
    {
        position = default;
        return entity.Has<TargetEntity>() && entity.Get<TargetEntity>().Target is var target && target.IsValid() && target.TryGetPosition(out position);
    }

    /// <summary>The ability behind a projectile or a hit.</summary>
    public static Entity? TryGetAbilityEntity(this Entity entity) =>
        entity.Has<AbilityLink>() ? entity.Get<AbilityLink>().AbilityEntity
        : entity.Has<NsSourceDamageLink>() ? entity.Get<NsSourceDamageLink>().Source
        : null;

    public static bool IsPathReversed(this Entity entity) =>
        entity.Has<PathMovement>() ? entity.Get<PathMovement>().IsReversed
        : entity.Has<PathMovementNotInitialized>() && entity.Get<PathMovementNotInitialized>().IsReversed;

    /// <summary>The living tower on a place of the board.</summary>
    public static Entity? TowerOnPlace(this Entity place) =>
        place.Has<TowerEntityLink>() && place.Get<TowerEntityLink>().TowerEntity is var tower && tower.IsValid() ? tower : null;

    public static void AddTowerPlaceEffect(this Entity place, ITowerPlaceEffect effect)
    {
        if (!place.Has<TowerPlaceEffects>()) place.Set(new TowerPlaceEffects { Effects = new() });
        place.Get<TowerPlaceEffects>().Effects.Add(effect);
    }

    /// <param name="kind">The exact class of the effect.</param>
    public static ITowerPlaceEffect? GetTowerPlaceEffect(this Entity place, Type kind)
    {
        if (!place.Has<TowerPlaceEffects>()) return null;
        foreach (var effect in place.Get<TowerPlaceEffects>().Effects)
            if (effect.GetType() == kind) return effect;
        return null;
    }

    /// <summary>The effect whose tree is running on the place, of whatever kind it is.</summary>
    public static ITowerPlaceEffect? GetPerformingEffect(this Entity place) =>
        place.Has<TowerPlaceEffectsCache>() ? place.Get<TowerPlaceEffectsCache>().PerformingEffect : null;

    /// <inheritdoc cref="GetTowerPlaceEffect"/>
    public static bool HasTowerPlaceEffect(this Entity place, Type kind) => place.GetTowerPlaceEffect(kind) is not null;
}
