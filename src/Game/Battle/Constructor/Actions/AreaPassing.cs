using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Stands in the tree of a <see cref="ColliderEffect"/> and finds out who passes into its area or out of it. The overlap
/// remembers who is inside, so that each is met once. The children run, on the area, only when somebody has passed.
/// </summary>
public abstract class AreaPassingNodeConfig : HoldingNodeConfig
{
    /// <summary>Performed on everybody who passes, before the overlap has changed.</summary>
    public NodeConfig BeforeForEachNode { get; init; } = new ManyNodeConfig();

    /// <summary>The same, after it.</summary>
    public NodeConfig AfterForEachNode { get; init; } = new ManyNodeConfig();

    /// <summary>Who passes and the area get a link to each other.</summary>
    public bool UseHitTempEntity { get; init; }

    protected sealed override NodeConfig Held => field ??= new ManyNodeConfig { Children = [BeforeForEachNode, AfterForEachNode] };

    protected sealed override Entity? SelfPerform(Entity? entity, Node held) => entity is not null && FindPassing(entity, held) ? entity : null;

    /// <returns>Whether somebody has passed.</returns>
    private protected abstract bool FindPassing(Entity area, Node each);

    private protected void Pass(Entity area, Entity passing, Node each, bool isInside)
    {
        if (UseHitTempEntity) area.LinkWith(passing);
        each.Children[0].Perform(passing);
        var overlap = area.Get<ColliderEffect>().Overlap ??= new();
        if (isInside) overlap.Add(passing);
        else overlap.Remove(passing);
        each.Children[1].Perform(passing);
    }

    private protected static bool IsInside(Entity area, Entity entity) => area.Get<ColliderEffect>().Overlap?.Contains(entity) == true;
}

/// <summary>Who has come to the area's mark on the path, from either side. They stay in the overlap.</summary>
public sealed class IfCrossedPathDistanceANodeConfig : AreaPassingNodeConfig
{
    public required IManySelector ManySelector { get; init; }

    private protected override bool FindPassing(Entity area, Node each)
    {
        var mark = area.Get<NormalizedPassedDistance>().NormalizedValue;
        var hasPassed = false;
        foreach (var candidate in ManySelector.Select(area))
        {
            if (IsInside(area, candidate) || !candidate.Get<NormalizedPassedDistance>().HasCrossed(mark)) continue;
            Pass(area, candidate, each, isInside: true);
            hasPassed = true;
        }
        return hasPassed;
    }
}

/// <summary>Who crosses the radius. One who fails the condition is asked again in the next frame.</summary>
public abstract class RadiusPassingNodeConfig(bool enters) : AreaPassingNodeConfig
{
    private Filter _filter = null!;

    public required FilterNodeSettings FilterNodeSettings { get; init; }
    public IPredictorEntity? PredictorEntity { get; init; }

    protected override void OnBuild(IBuildContext context) => _filter = FilterNodeSettings.GetFilter(context.World);

    private protected override bool FindPassing(Entity area, Node each)
    {
        area.TryGetPosition(out var centre);
        var radius = area.Get<ColliderEffect>().Radius.GetValue(area);
        var hasPassed = false;
        foreach (var candidate in _filter)
        {
            if (IsInside(area, candidate) == enters || !candidate.TryGetPosition(out var position)
                || Vector3.Distance(centre, position) <= radius != enters || PredictorEntity?.Apply(area, candidate) == false) continue;
            Pass(area, candidate, each, isInside: enters);
            hasPassed = true;
        }
        return hasPassed;
    }
}

public sealed class IfEnterPositionANodeConfig() : RadiusPassingNodeConfig(enters: true);

public sealed class IfExitPositionANodeConfig() : RadiusPassingNodeConfig(enters: false);
