using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Abilities;

/// <summary>
/// What a tower does when it is dropped: on one of its kind and tier, both become one of the next tier, of any kind in
/// the deck. Anywhere else it goes back to its place. The steps behind it go on with the request for the new tower.
/// </summary>
public class Merging : ActionNodeConfig
{
    /// <summary>Half of a place, and a little more: nobody hits its rim.</summary>
    private static readonly Vector2 Reach = new(0.52f, 0.47f);

    /// <summary>Merges with every kind of its tier, and the outcome is of that kind.</summary>
    public bool IsJoker { get; init; }

    /// <summary>Two of its own kind make another of the kind.</summary>
    public bool KeepsKind { get; init; }

    /// <summary>Whether the dropped tower and the other one have something to do with each other.</summary>
    public virtual bool CanDrop(Entity tower, Entity target) =>
        AreEqual(tower, target) && !target.Has<FrozenTowerState>() && tower.Get<TowerTier>().Tier <= GameConstants.MaxTierTowerForMerge
        && (IsJoker || IsSameKind(tower, target));

    protected sealed override Entity? Next(Entity entity)
    {
        var request = entity.Get<MergeTowerRequest>();
        var tower = request.DragTower;
        var target = request.PlaceNearest?.TowerOnPlace();
        if (target is not null && IsOver(tower, request.PlaceNearest!) && CanDrop(tower, target)) return Drop(tower, target);
        tower.Get<TransformComponent>().Transform.Position = tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Get<PositionComponent>().Position;
        return null;
    }

    /// <returns>The entity on which the next steps go on, if there are any.</returns>
    protected virtual Entity? Drop(Entity tower, Entity target)
    {
        var world = tower.World!;
        var (from, place) = (tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity, target.Get<TowerPlaceEntityLink>().TowerPlaceEntity);
        world.RaiseEvent(new MergeEvent { TowerDrag = tower, TowerPlaceDrag = from, TowerTarget = target, TowerPlaceTarget = place });
        foreach (var merged in new[] { tower, target })
        {
            merged.FlyInto(place);
            merged.Set<ClearEntity>();
            merged.RemoveFromBoard();
        }

        var outcome = world.RaiseEvent(new InstallTowerOnPlaceRequest());
        outcome.Set<TowerInstallationByMerge>();
        outcome.Set(new MergeTowers { TowerDrag = tower, TowerTarget = target });
        outcome.Set(new TowerTier { Tier = tower.Get<TowerTier>().Tier + 1 });
        outcome.Set(new TargetEntity { Target = place });
        outcome.Set(target.Get<InTeam>());
        if (KeepsKind || !IsSameKind(tower, target)) outcome.Set(target.Get<TowerTypeId>());
        tower.PlayOwnSound(ESound.Battle_MergePawn, tower.Get<TowerTier>().Tier + 1);
        return outcome;
    }

    protected static bool IsSameKind(Entity tower, Entity target) => tower.Get<TowerTypeId>().Id == target.Get<TowerTypeId>().Id;

    /// <summary>Two towers of one side and tier that both stay.</summary>
    protected static bool AreEqual(Entity tower, Entity target) =>
        tower != target && tower.InSameTeam(target) && !tower.Has<ClearEntity>() && !target.Has<ClearEntity>()
        && tower.Get<TowerTier>().Tier == target.Get<TowerTier>().Tier;

    /// <summary>Whether the tower would fall on the place. A bot's tower has never left its own.</summary>
    public static bool IsOver(Entity tower, Entity place)
    {
        var way = Vector3.Abs(tower.Get<TransformComponent>().Position - place.Get<PositionComponent>().Position);
        return tower.GetTeam().Has<Bot>() || way.X < Reach.X && way.Y < Reach.Y;
    }
}
