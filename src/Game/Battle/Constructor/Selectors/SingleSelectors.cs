using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Selectors;

public sealed class FromNcTargetEntity() : EntityReader<TargetEntity>(link => link.Target), ISelector;

public sealed class FromNcLookAtTargetEntity() : EntityReader<NcLookAtTargetEntity>(link => link.Target), ISelector;

/// <summary>One of the entity's targets by its number; a free slot gives none.</summary>
public sealed class ByIndexSelector : ISelector
{
    public required IIntValueProvider IndexProvider { get; init; }

    public Entity? GetEntity(Entity entity) => entity.Get<NcTargetsEntity>().Targets!.Data[IndexProvider.GetValue(entity)];
}

/// <summary>Where the selected entity leads.</summary>
public sealed class CompositeSelector : ISelector
{
    public required ISelector Selector { get; init; }
    public required IEntityProvider EntityProvider { get; init; }

    public Entity? GetEntity(Entity entity) => Selector.GetEntity(entity) is { } selected ? EntityProvider.GetEntity(selected) : null;
}

/// <summary>Chooses the entity with the highest score, the first of several.</summary>
public abstract class BestSelector : ISelector
{
    public required IManySelector ManySelector { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        Entity? best = null;
        var bestScore = Least;
        foreach (var candidate in ManySelector.Select(entity))
        {
            var score = Score(candidate, entity);
            if (score > bestScore) (best, bestScore) = (candidate, score);
        }
        return best;
    }

    /// <summary>Who has no more than this is never chosen.</summary>
    protected virtual float Least => float.MinValue;

    protected abstract float Score(Entity candidate, Entity entity);
}

public sealed class MaxHealth : BestSelector
{
    /// <summary>Compares the health that the units started with.</summary>
    public bool IsByStartValue { get; init; }

    protected override float Score(Entity candidate, Entity entity)
    {
        ref var health = ref candidate.Get<HealthValue>();
        return IsByStartValue ? health.StartValue : health.Value;
    }
}

/// <summary>The unit furthest along its path.</summary>
public sealed class MaxPathDistance : BestSelector
{
    protected override float Score(Entity candidate, Entity entity) => candidate.Get<NormalizedPassedDistance>().NormalizedValue;
}

/// <summary>One of the units by their order on the path, the furthest first. With too few it goes on with the first again.</summary>
public sealed class InPathOrder : ISelector
{
    private readonly List<Entity> _units = [];

    public required IManySelector ManySelector { get; init; }
    public required int Index { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        _units.Clear();
        foreach (var unit in ManySelector.Select(entity)) _units.Add(unit);
        if (_units.Count == 0) return null;
        _units.Sort(static (a, b) => b.Get<NormalizedPassedDistance>().NormalizedValue.CompareTo(a.Get<NormalizedPassedDistance>().NormalizedValue));
        return _units[Index % _units.Count];
    }
}

/// <summary>A member of the largest group of Psyhos; one alone is no group.</summary>
public sealed class LargestPsyhoGroup : BestSelector
{
    protected override float Least => 1;

    protected override float Score(Entity candidate, Entity entity) => candidate.Get<NcPsyho>().GroupCount;
}

/// <summary>The highest tower, or the place on which it stands.</summary>
public sealed class MaxTowerTierSelector : BestSelector
{
    protected override float Least => 0;

    protected override float Score(Entity candidate, Entity entity)
    {
        if (candidate.Has<TowerTier>()) return candidate.Get<TowerTier>().Tier;
        if (candidate.Has<TowerEntityLink>()) return candidate.Get<TowerEntityLink>().TowerEntity.Get<TowerTier>().Tier;
        throw new InvalidOperationException($"Component {nameof(TowerTier)} not found on entity with id: {candidate.Id}");
    }
}

public sealed class Nearest : BestSelector
{
    protected override float Score(Entity candidate, Entity entity) =>
        -Vector3.DistanceSquared(candidate.Get<PositionComponent>().Position, entity.Get<PositionComponent>().Position);
}

public sealed class SelectFirstByManyEntities : ISelector
{
    public required IManySelector ManySelector { get; init; }
    public IPredictorEntity? PredictorEntity { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        foreach (var candidate in ManySelector.Select(entity))
            if (PredictorEntity?.Apply(entity, candidate) ?? true) return candidate;
        return null;
    }
}

/// <summary>Every one has the same chance, however often it is listed.</summary>
public sealed class SelectRandom : ISelector
{
    private readonly EntitySet _cache = new();
    private Random _random = null!;

    public required IManySelector ManySelector { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public Entity? GetEntity(Entity entity)
    {
        _cache.Clear();
        foreach (var selected in ManySelector.Select(entity)) _cache.Add(selected);
        return _cache.Count == 0 ? null : _cache[_random.Next(_cache.Count)];
    }
}
