using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Selects the first entity that passes the filter and the condition. The candidate is the condition's second entity.</summary>
public sealed class SelectFirstByFilter : ISelector
{
    private Filter _filter = null!;

    public required FilterNodeSettings FilterNodeSettings { get; init; }
    public IPredictorEntity? PredictorEntity { get; init; }

    public void OnBuild(IBuildContext context) => _filter = FilterNodeSettings.GetFilter(context.World);

    public Entity? GetEntity(Entity entity)
    {
        foreach (var candidate in _filter)
            if (PredictorEntity?.Apply(entity, candidate) ?? true) return candidate;
        return null;
    }
}

/// <summary>Selects all entities that pass the filter and the condition. Each candidate is the condition's second entity.</summary>
public sealed class ByFilterEntity : CollectingSelector
{
    private Filter _filter = null!;

    public required FilterNodeSettings FilterSettings { get; init; }
    public IPredictorEntity? PredictorEntity { get; init; }

    public override void OnBuild(IBuildContext context) => _filter = FilterSettings.GetFilter(context.World);

    protected override void Collect(Entity entity)
    {
        foreach (var candidate in _filter)
            if (PredictorEntity?.Apply(entity, candidate) ?? true) Found.Add(candidate);
    }
}

/// <summary>Selects the first entity of another selection that passes the condition. The candidate is the condition's second entity.</summary>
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
