using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of selectors that choose the entity with the highest score. Of several equal ones, it is the first.</summary>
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

    /// <summary>The score that an entity must exceed to be chosen at all.</summary>
    protected virtual float Least => float.MinValue;

    protected abstract float Score(Entity candidate, Entity entity);
}

public sealed class MaxHealth : BestSelector
{
    /// <summary>Whether to compare the health with which the units started, not the health that they have left.</summary>
    public bool IsByStartValue { get; init; }

    protected override float Score(Entity candidate, Entity entity)
    {
        ref var health = ref candidate.Get<HealthValue>();
        return IsByStartValue ? health.StartValue : health.Value;
    }
}

/// <summary>Selects the unit furthest along its path.</summary>
public sealed class MaxPathDistance : BestSelector
{
    protected override float Score(Entity candidate, Entity entity) => candidate.Get<NormalizedPassedDistance>().NormalizedValue;
}

/// <summary>Selects the entity nearest to the current one.</summary>
public sealed class Nearest : BestSelector
{
    protected override float Score(Entity candidate, Entity entity) =>
        -Vector3.DistanceSquared(candidate.Get<PositionComponent>().Position, entity.Get<PositionComponent>().Position);
}

/// <summary>Selects the tower of the highest tier. The candidates are towers, or the places on which they stand.</summary>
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

/// <summary>Selects a member of the largest group of Psyhos. A single Psyho isn't a group.</summary>
public sealed class LargestPsyhoGroup : BestSelector
{
    protected override float Least => 1;

    protected override float Score(Entity candidate, Entity entity) => candidate.Get<NcPsyho>().GroupCount;
}

/// <summary>Selects the units furthest along the path, beginning with the first. <see cref="CountProvider"/> says how many.</summary>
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

    /// <summary>Sorts units by their way along the path. The one furthest along becomes the first.</summary>
    internal static void Sort(FastList<Entity> units) =>
        units.AsSpan().Sort(static (a, b) => b.Get<NormalizedPassedDistance>().NormalizedValue.CompareTo(a.Get<NormalizedPassedDistance>().NormalizedValue));
}

/// <summary>
/// Selects a unit by its position in the line: 0 is the unit furthest along the path. If there are fewer units, it begins again with the
/// first.
/// </summary>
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

/// <summary>Selects the places of the side's towers with the highest tiers. Of equal tiers, towers that do damage come first.</summary>
public sealed class HighestTowerPlaces : CollectingSelector
{
    /// <summary>How many places are selected at most.</summary>
    public required IIntValueProvider CountProvider { get; init; }

    /// <summary>A condition for places that are left out. If null, none are.</summary>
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
