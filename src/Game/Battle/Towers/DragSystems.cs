using System.Numerics;
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Lessons;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Ecs;
using Corvane.Engine.Worlds;
using Corvane.Services.Sound;

namespace Corvane.Battle.Towers;

/// <summary>
/// Picks up the player's tower under his finger. If it can't leave its place, it shakes its head instead. In a test battle, the developer can
/// also pick up the rival's towers.
/// </summary>
public sealed class StartDragTowerSystem(IBattleGuide guide, BattleSetup setup) : EntitySystem
{
    private const float Reach = 0.36f;

    private Filter _towers = null!;

    public override void Awake()
    {
        base.Awake();
        _towers = World.Filter.With<Tower>().With<InTeam>().With<TransformComponent>().Without<Pause>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<DragStartEvent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var touch = entity.Get<DragStartEvent>().Position;
        foreach (var tower in _towers)
        {
            var position = tower.Get<TransformComponent>().Position;
            if (!(setup.IsTest || tower.GetTeam().Has<Player>()) || Vector2.Distance(new(position.X, position.Y), touch) >= Reach) continue;
            var canLeave = guide.CanPickUp(tower.GetCell()) && CanLeave(tower);
            if (canLeave) PickUp(tower);
            else tower.Set(new SetAnimationTrigger { Trigger = "Refuse" });
            World.CreateEntity().Set(new PlaySoundRequest { Sound = canLeave ? ESound.UX_CommonBtn : ESound.UX_DisabledBtn });
            return;
        }
    }

    private static bool CanLeave(Entity tower) =>
        !tower.Has<FrozenTowerState>() && !tower.Has<FreezeTowerDelay>() && !tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Has<RemoveTowerRequest>();

    private static void PickUp(Entity tower)
    {
        tower.Set<IsDragged>();
        if (tower.Has<MarkTowersForMergeTowerEffect>()) tower.Get<MarkTowersForMergeTowerEffect>().Node.Perform(tower);
    }
}

public sealed class NsDraggingDurationSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<IsDragged>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<IsDragged>().DragDuration += deltaTime;
}

/// <summary>Draws the tower that the player drags above all others.</summary>
public sealed class DragRenderLayerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Tower>().With<TransformComponent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<PoolData>().SceneObject.Get<SortingGroup>() is { } group) group.Order = entity.Has<IsDragged>() ? 1 : 0;
    }
}

/// <summary>Keeps the dragged tower under the player's finger.</summary>
public sealed class MoveDraggableEntitySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<IsDragged>().With<TransformComponent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (World.First<Drag>() is not { } finger) return;
        var touch = finger.Get<Drag>().Position;
        var transform = entity.Get<TransformComponent>().Transform;
        transform.Position = new(touch, transform.Position.Z);
    }
}

/// <summary>
/// Drops the dragged tower on the nearest one when the player lets go or something interrupts him. A short touch also counts as a click on the tower.
/// </summary>
public sealed class EndDragTowerSystem : EntitySystem
{
    private const float ClickSeconds = 0.5f, Homeward = 1.6f;

    private Filter _places = null!, _breaks = null!, _dark = null!;

    public override void Awake()
    {
        base.Awake();
        _places = World.Filter.With<TowerPlace>().With<TowerEntityLink>().With<BusyPlace>().Build();
        _breaks = World.Filter.On<BreakDragRequest>().Build();
        _dark = World.Filter.With<Tower>().With<DarkTower>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Tower>().With<IsDragged>().With<TransformComponent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var isFrozen = entity.Has<FrozenTowerState>();
        if (World.First<DragEndEvent>() is null && _breaks.IsEmpty && !isFrozen) return;
        if (entity.Get<IsDragged>().DragDuration <= ClickSeconds) World.RaiseEvent(new TowerClickEvent { TowerEntity = entity });
        var request = World.CreateEntity();
        // A tower that has been frozen in the player's hand only returns to its place.
        var nearest = isFrozen ? null : FindNearest(entity);
        request.Set(new MergeTowerRequest { DragTower = entity, PlaceNearest = nearest });
        var drop = entity.Get<TowerDrop>().Drop;
        if (nearest?.TowerOnPlace() is { } other && other != entity && !drop.CanDrop(entity, other))
        {
            World.CreateEntity().Set(new PlaySoundRequest { Sound = ESound.UX_DisabledBtn });
            if (other.Has<FrozenTowerState>() && drop.IsPartner(entity, other) && Merging.IsOver(entity, nearest)) World.RaiseEvent(new FrozenMergeEvent());
        }
        request.Set<ClearEntity>();
        entity.Remove<IsDragged>();
        foreach (var tower in _dark) tower.Set<ResetDarkTowersTrigger>();
    }

    private Entity? FindNearest(Entity dragged)
    {
        var (nearest, least) = ((Entity?)null, float.MaxValue);
        foreach (var place in _places)
        {
            if (place.TowerOnPlace() is not { } tower) continue;
            var distance = Vector3.Distance(place.Get<PositionComponent>().Position, dragged.Get<TransformComponent>().Position);
            // Between its own place and another tower, the player means the other one.
            if (tower == dragged) distance *= Homeward;
            if (distance < least) (nearest, least) = (place, distance);
        }
        return nearest;
    }
}

/// <summary>Performs the hooks of a drop: first that of the dropped tower, then that of the place below it. Each drop is handled once.</summary>
public sealed class NsDropDraggingTowerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<MergeTowerRequest>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var request = entity.Get<MergeTowerRequest>();
        entity.Set<ConstructorFlag>();
        if (request.DragTower.IsValid() && request.DragTower.Has<ThrowDraggingTowerEffect>())
            request.DragTower.Get<ThrowDraggingTowerEffect>().Node.Perform(entity);
        if (request.PlaceNearest is { } place && place.IsValid() && place.Has<ReceiveNonDraggingTowerEffect>())
            place.Get<ReceiveNonDraggingTowerEffect>().Node.Perform(entity);
        entity.Remove<MergeTowerRequest>();
    }
}
