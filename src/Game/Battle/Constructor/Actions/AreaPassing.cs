using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Base class of steps in the tree of a <see cref="ColliderEffect"/> that find entities which enter or leave its area. The hook's overlap
/// holds those inside, so that each is found only once. The children run, on the area, only if an entity was found.
/// </summary>
public abstract class AreaPassingNodeConfig : HoldingNodeConfig
{
    /// <summary>The tree that runs on each entity that is found, before the overlap changes.</summary>
    public NodeConfig BeforeForEachNode { get; init; } = new ManyNodeConfig();

    /// <summary>The tree that runs on each entity that is found, after the overlap has changed.</summary>
    public NodeConfig AfterForEachNode { get; init; } = new ManyNodeConfig();

    /// <summary>Whether the area and the entity that is found become each other's <see cref="HitTargetTemp"/>.</summary>
    public bool UseHitTempEntity { get; init; }

    protected sealed override NodeConfig Held => field ??= new ManyNodeConfig { Children = [BeforeForEachNode, AfterForEachNode] };

    protected sealed override Entity? SelfPerform(Entity? entity, Node held) => entity is not null && FindPassing(entity, held) ? entity : null;

    /// <summary>Calls <see cref="Pass"/> for each entity that enters or leaves the area.</summary>
    /// <returns>Whether there was any.</returns>
    private protected abstract bool FindPassing(Entity area, Node each);

    /// <summary>Runs both trees on an entity that enters or leaves the area, and changes the overlap in between.</summary>
    /// <param name="isInside">Whether the entity is inside from now on.</param>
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

/// <summary>Finds entities that reach the area's position on the path, from either side. They stay in the overlap.</summary>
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

/// <summary>
/// Base class of steps that find entities which cross the radius of the area. If one fails the condition, it is tested again in the next
/// frame.
/// </summary>
public abstract class RadiusPassingNodeConfig(bool enters) : AreaPassingNodeConfig
{
    private Filter _filter = null!;

    public required FilterNodeSettings FilterNodeSettings { get; init; }
    /// <summary>A condition for the candidates. Each is the condition's second entity. If null, all pass.</summary>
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
