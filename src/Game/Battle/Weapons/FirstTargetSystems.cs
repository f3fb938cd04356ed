using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Weapons;

/// <summary>Aims abilities at the unit that is farthest along the road of their side.</summary>
/// <typeparam name="TKind">The component of the abilities that aim in this way.</typeparam>
public abstract class FindFirstSystem<TKind> : EntitySystem where TKind : struct, IComponent
{
    protected Filter Units { get; private set; } = null!;

    public override void Awake()
    {
        base.Awake();
        Units = World.Filter.With<Unit>().With<InTeam>().With<PassedDistance>().With<PositionComponent>().Without<NcPortalProcess>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<TKind>().With<InTeam>().Without<ClearEntity>();

    /// <summary>The unit that is farthest along the road; null if there is none.</summary>
    protected Entity? FindFirst(Entity ability)
    {
        var (first, distance) = (default(Entity), -1f);
        foreach (var unit in Units)
            if (unit.Get<PassedDistance>().Distance > distance && unit.InSameTeam(ability)) (first, distance) = (unit, unit.Get<PassedDistance>().Distance);
        return first;
    }
}

/// <summary>Aims abilities at the first unit.</summary>
public sealed class FindFirstTargetSystem : FindFirstSystem<FirstTarget>
{
    protected override void Update(Entity entity, float deltaTime)
    {
        if (!Units.IsEmpty) entity.Set(new TargetEntity { Target = FindFirst(entity) });
    }
}

/// <summary>Aims abilities at a point that moves along with the first unit for some time.</summary>
public sealed class FindFirstTargetAttachPointSystem : FindFirstSystem<FirstTargetAttachPoint>
{
    protected override void Update(Entity entity, float deltaTime)
    {
        if (FindFirst(entity) is not { } unit) return;
        var point = World.CreateEntity();
        point.Set(unit.Get<PositionComponent>());
        point.Set(new AttachPosition { LeadingEntity = unit });
        point.Set(new ClearEntityTimer { LastTimeAlive = entity.Get<FirstTargetAttachPoint>().LifeTime });
        point.Set(unit.Get<InTeam>());
        entity.Set(new TargetEntity { Target = point });
    }
}

/// <summary>Aims abilities at the first unit, or at the beginning of the road if there is none.</summary>
public sealed class FindFirstTargetOrSpawnUnitSystem : FindFirstSystem<FirstTargetOrSpawnMob>
{
    private const float PlaceLifeTime = 5;

    protected override void Update(Entity entity, float deltaTime) =>
        entity.Set(new TargetEntity { Target = FindFirst(entity) ?? CreatePlace(entity) });

    private Entity? CreatePlace(Entity ability)
    {
        var team = ability.GetTeam();
        if (!team.Has<UnitPath>()) return null;
        var place = World.CreateEntity();
        place.Set(new PositionComponent { Position = team.Get<UnitPath>().Path[0].Position });
        place.Set(new EntityChild { Parent = ability });
        place.Set(new ClearEntityTimer { LastTimeAlive = PlaceLifeTime });
        return place;
    }
}

/// <summary>Aims abilities at several units, from the first one on.</summary>
public sealed class FindFirstMultiTargetSystem : FindFirstSystem<FirstMultiTarget>
{
    private readonly FastList<Entity> _found = new(50);

    /// <summary>The side whose units were found last. Other abilities of this side use them in the same frame.</summary>
    private Entity? _team;

    /// <summary>Leaves out weapons that are firing a volley, since they keep their targets until its end.</summary>
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).Without<CreateProjectileProcess>();

    public override void Update(float deltaTime)
    {
        _team = null;
        base.Update(deltaTime);
    }

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.GetTeam() != _team) Find(entity);
        if (_found.Length == 0) return;

        if (!entity.Has<MultiTargetEntity>()) entity.Set(new MultiTargetEntity { Targets = new() });
        var targets = entity.Get<MultiTargetEntity>().Targets;
        var kind = entity.Get<FirstMultiTarget>();
        targets.Clear();
        for (var missing = kind.TargetsCount - _found.Length; kind.AllowRepeatsTarget && missing > 0; missing--) targets.Add(_found[0]);
        for (var i = 0; i < _found.Length && targets.Length < kind.TargetsCount; i++) targets.Add(_found[i]);
    }

    private void Find(Entity ability)
    {
        _team = ability.GetTeam();
        _found.Clear();
        foreach (var unit in Units)
            if (unit.InSameTeam(ability)) _found.Add(unit);
        _found.SortByPassedDistance();
    }
}
