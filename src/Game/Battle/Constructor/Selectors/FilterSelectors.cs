using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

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

/// <summary>All entities of a kind.</summary>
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
