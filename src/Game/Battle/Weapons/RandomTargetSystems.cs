/*
 * Gives abilities their targets by chance, either units or marked points of the road. The marker
 * component on the ability decides which system serves it, and the result is a TargetEntity or,
 * for several points, a MultiTargetEntity. For a new target after each hit, two systems take
 * turns: one draws when TargetEntity is missing, the other removes it once a hit is listed. The
 * road systems also match only abilities without a target component, so they create their marks
 * once and not in each frame.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Weapons;

/// <summary>Aims abilities at a random unit, until it is gone.</summary>
public sealed class FindRandomTargetSystem(Random random) : EntitySystem
{
    /// <summary>
    /// Refilled for each ability, so its content only counts within one Update.
    /// </summary>
    private readonly List<Entity> _found = [];
    private Filter _units = null!;

    public override void Awake()
    {
        base.Awake();
        _units = World.Filter.With<Unit>().With<InTeam>().Without<ClearEntity>().Without<NcPortalProcess>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<RandomTarget>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Only validity counts here. A target that gets ClearEntity or NcPortalProcess after the
        // draw is kept, though the filter would no longer offer it.
        if (entity.Has<TargetEntity>() && entity.Get<TargetEntity>().Target.IsValid()) return;
        _found.Clear();
        foreach (var unit in _units)
            if (unit.InSameTeam(entity)) _found.Add(unit);
        // Next excludes its upper bound, so 3 units give an index from 0 to 2. With no unit,
        // nothing is set and the search runs again at the next update.
        if (_found.Count > 0) entity.Set(new TargetEntity { Target = _found[random.Next(_found.Count)] });
    }
}

/// <summary>Aims abilities at a random unit, and at another one after each hit.</summary>
public sealed class FindRandomTargetEachShotSystem(Random random) : EntitySystem
{
    private readonly List<Entity> _found = [];

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<RandomTargetEachShot>().With<InTeam>().Without<ClearEntity>().Without<TargetEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        _found.Clear();
        foreach (var unit in entity.GetTeam().Get<TeamUnits>().Units)
            if (unit.IsValid()) _found.Add(unit);
        // The component is set even if no unit was found, then with a null target. Match skips
        // abilities that have it, so the next draw has to wait until it is removed.
        entity.Set(new TargetEntity { Target = _found.Count > 0 ? _found[random.Next(_found.Count)] : null });
    }
}

/// <summary>Makes abilities choose a new random target after a hit.</summary>
public sealed class ClearRandomEachShotSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<RandomTargetEachShot>().With<HitList>().With<TargetEntity>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Without the component, the ability matches FindRandomTargetEachShotSystem again.
        if (entity.Get<HitList>().HitsList.Length > 0) entity.Remove<TargetEntity>();
    }
}

/// <summary>Aims abilities at random points of the road, which are marked there. The marks end with the ability.</summary>
public abstract class RandomPointSystem(Random random) : EntitySystem
{
    /// <summary>Creates a mark at a random point of the road.</summary>
    protected Entity CreatePoint(Entity ability, Template template)
    {
        var shown = World.Single<ObjectPool>().GetObject(template);
        // Must come before the PositionComponent is filled below, which takes its value from this
        // transform.
        shown.Transform.Position = ability.GetTeam().Get<UnitPath>().GetRandomPointOnPath(random);
        var point = World.CreateEntity();
        point.Set(new PoolData { SceneObject = shown, Template = template });
        point.Set(new TransformComponent { Transform = shown.Transform });
        point.Set(new PositionComponent { Position = shown.Transform.Position });
        point.Set(ability.Get<InTeam>());
        point.Set(new EntityChild { Parent = ability });
        return point;
    }
}

/// <summary>Aims abilities at one random point of the road.</summary>
public sealed class FindRandomPointOnPathTargetSystem(Random random) : RandomPointSystem(random)
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<RandomPointOnPath>().With<InTeam>().Without<TargetEntity>();

    protected override void Update(Entity entity, float deltaTime) =>
        entity.Set(new TargetEntity { Target = CreatePoint(entity, entity.Get<RandomPointOnPath>().TargetTemplate) });
}

/// <summary>Aims abilities at several random points of the road.</summary>
public sealed class FindRandomPointsOnPathTargetSystem(Random random) : RandomPointSystem(random)
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<RandomPointsOnPath>().With<InTeam>().Without<MultiTargetEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var kind = entity.Get<RandomPointsOnPath>();
        var points = new FastList<Entity>(kind.CountPoints);
        // Each mark gets its own draw, and nothing here checks whether two lie close together. A
        // count of 0 leaves the list empty, but it is still set, which ends the matching.
        for (var i = 0; i < kind.CountPoints; i++) points.Add(CreatePoint(entity, kind.TargetTemplate));
        entity.Set(new MultiTargetEntity { Targets = points });
    }
}
