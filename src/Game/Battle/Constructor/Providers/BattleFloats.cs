using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A value that depends on the phase of a tower. It is 0 in phases that aren't listed.</summary>
public sealed class ByTowerPhaseFloatProvider : IFloatValueProvider
{
    private Dictionary<int, IFloatValueProvider> _cache = [];

    /// <summary>The tower whose phase counts. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    public required List<IntFloatProviderTuple> ValueProviderByPhase { get; init; }

    public void OnBuild(IBuildContext context) => _cache = ValueProviderByPhase.ToDictionary(entry => entry.Value, entry => entry.FloatProvider);

    public float GetValue(Entity entity)
    {
        var tower = EntityProvider.GetEntityOr(entity);
        return tower.IsValid() && _cache.TryGetValue(tower.Get<TowerPhase>().Phase, out var provider) ? provider.GetValue(entity) : 0;
    }
}

/// <summary>An entry of <see cref="ByTowerPhaseFloatProvider"/>: a phase and its value.</summary>
public sealed class IntFloatProviderTuple : IFloatValueProvider
{
    public required int Value { get; init; }
    public required IFloatValueProvider FloatProvider { get; init; }

    public float GetValue(Entity entity) => FloatProvider.GetValue(entity);
}

/// <summary>The base damage of all selected entities together.</summary>
public sealed class SumDamageFilterFloatProvider : IFloatValueProvider
{
    public required IManySelector ManySelector { get; init; }
    public bool Physical { get; init; }
    public bool Elemental { get; init; }

    public float GetValue(Entity entity)
    {
        var sum = 0f;
        foreach (var selected in ManySelector.Select(entity))
        {
            if (Physical) sum += selected.Get<NcDamageValue>().PhysicalDamage;
            if (Elemental) sum += selected.Get<NcDamageValue>().ElementalDamage;
        }
        return sum;
    }
}

/// <summary>A value that only counts if the target is a unit of certain types. For other targets it is 0.</summary>
public sealed class MoreDamageByUnitTypeFloatProvider : IFloatValueProvider
{
    public required HashSet<EUnitType> UnitTypes { get; init; }
    public required IFloatValueProvider Coefficient { get; init; }

    public float GetValue(Entity entity)
    {
        var target = entity.Get<TargetEntity>().Target;
        return target.IsValid() && UnitTypes.Contains(target.Get<UnitConfigLink>().Config.UnitType) ? Coefficient.GetValue(entity) : 0;
    }
}

/// <summary>
/// A value that only counts if the attacking tower has neighbours on all four sides, and all pass the condition. Otherwise it is 0.
/// </summary>
public sealed class PlusNeighbourFloatProvider : IFloatValueProvider
{
    private const int AllSides = 4;

    public required IPredictorEntity PredictorEntity { get; init; }
    public required float Coefficient { get; init; }

    public float GetValue(Entity entity)
    {
        if (!entity.IsValid() || !entity.Has<NsSourceDamageLink>()) return 0;
        var ability = entity.Get<NsSourceDamageLink>().Source;
        if (!ability.IsValid() || !ability.Has<TowerEntityLink>()) return 0;

        var count = 0;
        foreach (var neighbour in new Selection(ability.Get<TowerEntityLink>().TowerEntity.Get<NcNeighbours>().PlusNeighbours))
            if (PredictorEntity.Apply(entity, neighbour)) count++;
        return count == AllSides ? Coefficient : 0;
    }
}
