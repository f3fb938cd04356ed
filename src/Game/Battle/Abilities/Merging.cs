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
/// What happens when a tower is dropped. On a tower of its kind and tier, both become one tower of the next tier, whose kind is drawn from the
/// deck. Anywhere else, the tower goes back to its place. After a merge, the next steps run on the request to place the new tower.
/// </summary>
public class Merging : ActionNodeConfig
{
    /// <summary>
    /// How far from the middle of a place a tower can be dropped, in board units. It is more than half a place: both towers plainly overlap then.
    /// </summary>
    private static readonly Vector2 Reach = new(0.66f, 0.6f);

    /// <summary>Whether the tower merges with all kinds of its tier. The outcome has the kind of the other tower.</summary>
    public bool IsJoker { get; init; }

    /// <summary>Whether two towers of this kind merge into one of the same kind, instead of a random one.</summary>
    public bool KeepsKind { get; init; }

    /// <summary>Whether it has an effect to drop the tower on <paramref name="target"/>.</summary>
    public virtual bool CanDrop(Entity tower, Entity target) => !target.Has<FrozenTowerState>() && IsPartner(tower, target);

    /// <summary>Whether the towers can merge as soon as neither is frozen.</summary>
    public bool IsPartner(Entity tower, Entity target) =>
        AreEqual(tower, target) && tower.Get<TowerTier>().Tier <= GameConstants.MaxTierTowerForMerge && (IsJoker || IsSameKind(tower, target));

    protected sealed override Entity? Next(Entity entity)
    {
        var request = entity.Get<MergeTowerRequest>();
        var tower = request.DragTower;
        var target = request.PlaceNearest?.TowerOnPlace();
        if (target is not null && IsOver(tower, request.PlaceNearest!) && CanDrop(tower, target)) return Drop(tower, target);
        tower.Get<TransformComponent>().Transform.Position = tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Get<PositionComponent>().Position;
        return null;
    }

    /// <summary>Carries out the drop, which is a merge by default. <see cref="CanDrop"/> was asked before.</summary>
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

    /// <summary>Whether these are two different towers of one side and tier, and neither is about to leave the board.</summary>
    protected static bool AreEqual(Entity tower, Entity target) =>
        tower != target && tower.InSameTeam(target) && !tower.Has<ClearEntity>() && !target.Has<ClearEntity>()
        && tower.Get<TowerTier>().Tier == target.Get<TowerTier>().Tier;

    /// <summary>Whether the tower is close enough to the place to be dropped there. For bots, whose towers are never dragged, it always is.</summary>
    public static bool IsOver(Entity tower, Entity place)
    {
        var way = Vector3.Abs(tower.Get<TransformComponent>().Position - place.Get<PositionComponent>().Position);
        return tower.GetTeam().Has<Bot>() || way.X < Reach.X && way.Y < Reach.Y;
    }
}
