using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View;
using Corvane.Battle.View.Board;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

public static class TowerExtensions
{
    /// <summary>The cell of the board on which the tower stands.</summary>
    public static BoardCell GetCell(this Entity tower) => tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Get<TowerPlace>().IndexPosition;

    /// <summary>The tower's first ability, which does what is special about its type. Null if the ability lacks the component.</summary>
    public static Entity? MainAbility<T>(this Entity tower) where T : struct, IComponent =>
        tower.Get<AbilityList>().AbilitiesEntities.Data[0] is var ability && ability.IsValid() && ability.Has<T>() ? ability : null;

    /// <summary>Changes the tower's phase, and its look with it.</summary>
    public static void SetTowerPhase(this Entity tower, int phase)
    {
        tower.Get<TowerPhase>().Phase = phase;
        tower.Get<TowerAnimatorLink>().Animator.SetPhase(phase);
    }

    /// <summary>Asks for the removal of a tower in this frame, before new towers are placed.</summary>
    /// <returns>The request. A further component can tell who has removed the tower.</returns>
    public static Entity RemoveFromBoard(this Entity tower)
    {
        var removal = tower.World!.CreateEntity();
        removal.Set<RemoveTowerEvent>();
        removal.Set(new TargetEntity { Target = tower });
        removal.Set<ClearEntity>();
        return removal;
    }

    /// <summary>Frees the tower's place at once, and marks the tower and its abilities for clearing.</summary>
    public static void LeaveBoard(this Entity tower)
    {
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
            if (ability.IsValid()) ability.Set<ClearEntity>();
        var place = tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        if (place.TowerOnPlace() == tower)
        {
            place.Remove<TowerEntityLink>();
            place.Remove<BusyPlace>();
        }
        tower.Set<ClearEntity>();
        var others = tower.Get<InTeam>().Team.Towers;
        others.Remove(tower);
        // Systems that count groups of towers do so whenever any tower has changed.
        others.FirstOrDefault(static other => other.IsValid() && !other.Has<ClearEntity>())?.Set<UpdateStatsEvent>();
    }

    /// <summary>Shows how the tower flies to the place where it is merged. What is shown outlives the tower for a moment.</summary>
    public static void FlyInto(this Entity tower, Entity place) =>
        tower.LeaveImage(place.Get<PositionComponent>().Position, TowerView.MergeSeconds)?.ShowMerging(tower);

    /// <summary>Shows how a tower that is taken from the board shrinks. What is shown outlives the tower for a moment.</summary>
    public static void Dwindle(this Entity tower) => tower.LeaveImage(tower.Get<TransformComponent>().Position, TowerView.ShrinkSeconds)?.ShowTaken(tower);

    /// <summary>Raises the tower by some tiers, or lowers it if the number is negative.</summary>
    /// <returns>Whether the tier has changed. It can't if it is already the highest or the lowest.</returns>
    public static bool ChangeTier(this Entity tower, int tiers)
    {
        if (!tower.Get<TowerTier>().TryAddTier(tiers)) return false;
        tower.World!.RaiseEvent(new ChangedTowerTierEvent { Delta = tiers }).Set(new TargetEntity { Target = tower });
        tower.Set<UpdateStatsEvent>();
        return true;
    }

    /// <summary>Exchanges the places of two towers, together with their abilities.</summary>
    public static void SwapPlaces(this Entity one, Entity two)
    {
        var (placeOne, placeTwo) = (one.Get<TowerPlaceEntityLink>().TowerPlaceEntity, two.Get<TowerPlaceEntityLink>().TowerPlaceEntity);
        Put(one, placeTwo);
        Put(two, placeOne);
        if (!placeOne.TryGetPosition(out var positionOne) || !placeTwo.TryGetPosition(out var positionTwo)) return;
        one.Get<TransformComponent>().Transform.Position = positionTwo;
        two.Get<TransformComponent>().Transform.Position = positionOne;
    }

    /// <summary>Puts a tower to sleep for some seconds. It doesn't attack then, and can't be moved.</summary>
    public static void GoToRest(this Entity tower, float seconds)
    {
        var dizziness = tower.World!.CreateEntity();
        dizziness.Set(new VfxRequest { Id = VfxIds.UnitStun, Position = tower.Get<TransformComponent>().Position, LifeTime = seconds });
        dizziness.Follow(tower);
        tower.Set(new StunEffect { Duration = seconds });
        tower.Freeze();
        foreach (var part in tower.Get<AbilityList>().AbilitiesEntities.Prepend(tower)) part.Set(new UnfreezeWithTime { Time = seconds });
    }

    /// <summary>Stops a tower and its abilities until <see cref="Thaw"/> is called.</summary>
    public static void Freeze(this Entity tower)
    {
        foreach (var part in tower.Get<AbilityList>().AbilitiesEntities.Prepend(tower))
            if (part.IsValid()) part.Set<FrozenTowerState>();
    }

    /// <summary>Makes a frozen tower and its abilities work again, whatever has frozen them.</summary>
    public static void Thaw(this Entity tower)
    {
        tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Remove<FrozenTowerState>();
        foreach (var part in tower.Get<AbilityList>().AbilitiesEntities.Prepend(tower))
        {
            if (!part.IsValid()) continue;
            part.Remove<FrozenTowerState>();
            part.Remove<UnfreezeWithTime>();
        }
        tower.Set<UpdateStatsEvent>();
    }

    /// <summary>Puts a second scene object of the tower on the board, which is removed after some seconds.</summary>
    private static TowerView? LeaveImage(this Entity tower, Vector3 position, float seconds)
    {
        var world = tower.World!;
        var template = tower.Get<PoolData>().Template;
        var shown = world.Single<ObjectPool>().GetObject(template);
        shown.Transform.Position = position;
        var image = world.CreateEntity();
        image.Set(new PoolData { SceneObject = shown, Template = template });
        image.Set(new ClearEntityTimer { LastTimeAlive = seconds });
        return shown.Get<TowerView>();
    }

    private static void Put(Entity tower, Entity place)
    {
        tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity = place;
        place.Get<TowerEntityLink>().TowerEntity = tower;
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
            if (ability.Has<TowerPlaceEntityLink>()) ability.Get<TowerPlaceEntityLink>().TowerPlaceEntity = place;
        tower.Set<UpdateStatsEvent>();
    }
}
