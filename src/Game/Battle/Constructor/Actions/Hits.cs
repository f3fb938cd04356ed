/*
 * Strikes one or many entities by running a configured tree for each. A node builds that tree once
 * through BuildHit, and Strike then puts the struck entity into HitTargetTemp on the acting entity
 * before each run. Strikes share this one component, so the tree has to read it during its own
 * run. The radius step only stores a value.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Operations;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Actions;

/// <summary>
/// Performs a tree of its own once for each struck entity: on the performed entity, which has a link to the struck one.
/// </summary>
public abstract class HitConfig<TNode> : NodeConfig<TNode> where TNode : Node, new()
{
    public required NodeConfig EachNodeConfig { get; init; }

    private protected override NodeConfig Held => EachNodeConfig;
}

public abstract class HitNode<TConfig> : ActionNode<TConfig> where TConfig : NodeConfig
{
    /// <summary>
    /// Null until BuildHit has run, so each derived node calls that in OnBuild, before any strike.
    /// </summary>
    private Node _eachHitApplyNode = null!;

    private protected override Node Held => _eachHitApplyNode;

    private protected void BuildHit(NodeConfig config, IBuildContext context) => _eachHitApplyNode = config.Build(context);

    /// <summary>
    /// A null struck entity is passed on as it is, so the tree has to cope with it.
    /// </summary>
    private protected void Strike(Entity entity, Entity? struck)
    {
        entity.Set(new HitTargetTemp { Entity = struck! });
        _eachHitApplyNode.Perform(entity);
    }
}

/// <summary>Strikes the entity's own target.</summary>
public sealed class MakeHitANodeConfig : HitConfig<MakeHitANode>;

public sealed class MakeHitANode : HitNode<MakeHitANodeConfig>
{
    public override void OnBuild(IBuildContext context) => BuildHit(Config.EachNodeConfig, context);

    protected override void Act(Entity entity)
    {
        Strike(entity, entity.Get<TargetEntity>().Target);
        entity.Remove<HitTargetTemp>();
    }
}

/// <summary>Strikes everybody of a kind who passes the condition, usually a distance.</summary>
public sealed class MakeHitsAoeANodeConfig : HitConfig<MakeHitsAoeANode>
{
    public required FilterNodeSettings FilterNodeSettings { get; init; }
    public required IPredictorEntity Predictor { get; init; }
}

public sealed class MakeHitsAoeANode : HitNode<MakeHitsAoeANodeConfig>
{
    private Filter _filter = null!;

    public override void OnBuild(IBuildContext context)
    {
        BuildHit(Config.EachNodeConfig, context);
        _filter = Config.FilterNodeSettings.GetFilter(context.World);
    }

    protected override void Act(Entity entity)
    {
        var isStruck = false;
        foreach (var candidate in _filter)
        {
            // Only the filter and this condition choose, so the acting entity strikes itself if it
            // passes both. With three candidates of which two pass, the tree runs twice.
            if (!Config.Predictor.Apply(entity, candidate)) continue;
            Strike(entity, candidate);
            isStruck = true;
        }
        // Without a strike this node has set no HitTargetTemp, so there is none of its own to
        // remove.
        if (isStruck) entity.Remove<HitTargetTemp>();
    }
}

public sealed class SetAoeRadiusANodeConfig : NodeConfig<SetAoeRadiusANode>
{
    public required IFloatValueProvider AoeRadiusProvider { get; init; }
}

public sealed class SetAoeRadiusANode : ActionNode<SetAoeRadiusANodeConfig>
{
    /// <summary>
    /// The radius is worked out now and stays as stored until it is set again.
    /// </summary>
    protected override void Act(Entity entity) => entity.Set(new AOERadius { Radius = Config.AoeRadiusProvider.GetValue(entity) });
}
