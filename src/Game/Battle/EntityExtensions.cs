using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle;

public static class EntityExtensions
{
    /// <summary>Copies a component from another entity. Objects inside the component, such as lists, are shared and not copied.</summary>
    /// <returns>Whether there was anything to copy: false if the source is null or lacks the component.</returns>
    public static bool SetComponentFromEntity<T>(this Entity entity, Entity? source) where T : struct, IComponent
    {
        if (source is null || !source.Has<T>()) return false;
        entity.Set(source.Get<T>());
        return true;
    }

    /// <summary>Makes each of the two entities the <see cref="HitTargetTemp"/> of the other.</summary>
    public static void LinkWith(this Entity entity, Entity other)
    {
        entity.Set(new HitTargetTemp { Entity = other });
        other.Set(new HitTargetTemp { Entity = entity });
    }

    /// <summary>Gets the entity's position, or that of its scene object if the entity has no position of its own.</summary>
    public static bool TryGetPosition(this Entity entity, out Vector3 position)
    {
        var isMoved = entity.Has<PositionComponent>();
        var isShown = !isMoved && entity.Has<TransformComponent>();
        position = isMoved ? entity.Get<PositionComponent>().Position : isShown ? entity.Get<TransformComponent>().Position : default;
        return isMoved || isShown;
    }

    /// <summary>Gets the position that the entity moves to: its destination, or else its living target.</summary>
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

    /// <summary>The ability that a projectile or a hit comes from; null if there is none.</summary>
    public static Entity? TryGetAbilityEntity(this Entity entity) =>
        entity.Has<AbilityLink>() ? entity.Get<AbilityLink>().AbilityEntity
        : entity.Has<NsSourceDamageLink>() ? entity.Get<NsSourceDamageLink>().Source
        : null;

    public static bool IsPathReversed(this Entity entity) =>
        entity.Has<PathMovement>() ? entity.Get<PathMovement>().IsReversed
        : entity.Has<PathMovementNotInitialized>() && entity.Get<PathMovementNotInitialized>().IsReversed;

    /// <summary>The living tower on a place of the board; null if there is none.</summary>
    public static Entity? TowerOnPlace(this Entity place) =>
        place.Has<TowerEntityLink>() && place.Get<TowerEntityLink>().TowerEntity is var tower && tower.IsValid() ? tower : null;

    public static void AddTowerPlaceEffect(this Entity place, ITowerPlaceEffect effect)
    {
        if (!place.Has<TowerPlaceEffects>()) place.Set(new TowerPlaceEffects { Effects = new() });
        place.Get<TowerPlaceEffects>().Effects.Add(effect);
    }

    /// <summary>The first effect of exactly this class that lies on a place of the board; null if there is none.</summary>
    public static ITowerPlaceEffect? GetTowerPlaceEffect(this Entity place, Type kind)
    {
        if (!place.Has<TowerPlaceEffects>()) return null;
        foreach (var effect in place.Get<TowerPlaceEffects>().Effects)
            if (effect.GetType() == kind) return effect;
        return null;
    }

    /// <summary>The effect on a place of the board whose steps are being performed right now; null if none is.</summary>
    public static ITowerPlaceEffect? GetPerformingEffect(this Entity place) =>
        place.Has<TowerPlaceEffectsCache>() ? place.Get<TowerPlaceEffectsCache>().PerformingEffect : null;

    /// <summary>Whether an effect of exactly this class lies on a place of the board.</summary>
    public static bool HasTowerPlaceEffect(this Entity place, Type kind) => place.GetTowerPlaceEffect(kind) is not null;
}
