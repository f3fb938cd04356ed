using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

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

public sealed class Nearest : BestSelector
{
    protected override float Score(Entity candidate, Entity entity) =>
        -Vector3.DistanceSquared(candidate.Get<PositionComponent>().Position, entity.Get<PositionComponent>().Position);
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

/// <summary>A member of the largest group of Psyhos; one alone is no group.</summary>
public sealed class LargestPsyhoGroup : BestSelector
{
    protected override float Least => 1;

    protected override float Score(Entity candidate, Entity entity) => candidate.Get<NcPsyho>().GroupCount;
}

/// <summary>Those that are furthest along the path, in their order.</summary>
public sealed class FirstOnPath : CollectingSelector
{
    public required IManySelector ManySelector { get; init; }
    public required IIntValueProvider CountProvider { get; init; }

    protected override void Collect(Entity entity)
    {
        Add(ManySelector.Select(entity));
        Sort(Found);
        Keep(CountProvider.GetValue(entity));
    }

    internal static void Sort(FastList<Entity> units) =>
        units.AsSpan().Sort(static (a, b) => b.Get<NormalizedPassedDistance>().NormalizedValue.CompareTo(a.Get<NormalizedPassedDistance>().NormalizedValue));
}

/// <summary>One of the units by their order on the path, the furthest first. With too few it goes on with the first again.</summary>
public sealed class InPathOrder : ISelector
{
    private readonly FastList<Entity> _units = new();

    public required IManySelector ManySelector { get; init; }
    public required int Index { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        _units.Clear();
        foreach (var unit in ManySelector.Select(entity)) _units.Add(unit);
        FirstOnPath.Sort(_units);
        return _units.Length == 0 ? null : _units[Index % _units.Length];
    }
}

/// <summary>The places of the side's highest towers, as many as asked for. Among equals, those who fight come first.</summary>
public sealed class HighestTowerPlaces : CollectingSelector
{
    public required IIntValueProvider CountProvider { get; init; }

    /// <summary>Which places don't count.</summary>
    public IPredictorEntity? Except { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var place in entity.GetTeam().Get<TeamTowerPlaces>().TowerPlaces)
            if (place.TowerOnPlace() is not null && Except?.Apply(place, null) != true) Found.Add(place);
        Found.AsSpan().Sort(static (a, b) => Rate(b).CompareTo(Rate(a)));
        Keep(CountProvider.GetValue(entity));
    }

    private static (int Tier, bool Fights) Rate(Entity place)
    {
        var tower = place.TowerOnPlace()!;
        return (tower.Get<TowerTier>().Tier, tower.Get<AbilityList>().AbilitiesEntities[0].Has<NcDamageValue>());
    }
}
