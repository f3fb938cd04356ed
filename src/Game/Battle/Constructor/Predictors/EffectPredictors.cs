using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class HasMaxDamageByTimeReached : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity)
    {
        ref var damage = ref entity.Get<MoreDamageByTime>();
        return damage.CurrentPercent.IsNear(damage.MaxPercent);
    }
}

/// <summary>Whether a delayed tree of this kind waits on the entity.</summary>
public sealed class HasDelayEffectDataPredictor<T> : IPredictorEntity where T : class, IDelayEffectData
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.TryGetDelayEffect<T>(out _);
}

/// <summary>Whether the tree of a hook on the entity holds a node of this class.</summary>
public sealed class IsContainsNodeInEffectPredictor<TEffect, TNode> : IPredictorEntity
    where TEffect : struct, IEffect
    where TNode : NodeConfig
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.Has<TEffect>() && entity.Get<TEffect>().Node.ContainsNode(typeof(TNode));
}

public sealed class HasTowerPlaceEffect<T> : IPredictorEntity where T : class, ITowerPlaceEffect
{
    public IEntityProvider? EntityProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => EntityProvider.GetEntityOr(entity).HasTowerPlaceEffect(typeof(T));
}

/// <summary>The effect was shown there a moment ago, or one that holds it back too.</summary>
public class HasVfxTimeoutPredictor : IPredictorEntity
{
    private VfxConfig _config = null!;

    public required IEntityProvider TimeoutEntityProvider { get; init; }
    public required string VfxId { get; init; }

    public void OnBuild(IBuildContext context) => _config = context.GetVfx(VfxId);

    public virtual bool Apply(Entity entity, Entity? otherEntity) => TimeoutEntityProvider.GetEntity(entity).HasVfxTimeout(_config);
}

public sealed class HasNotVfxTimeoutPredictor : HasVfxTimeoutPredictor
{
    public override bool Apply(Entity entity, Entity? otherEntity) => !base.Apply(entity, otherEntity);
}

/// <summary>Whether one of these visual effects hangs on the entity. Those that have ended are forgotten on the way.</summary>
public sealed class IsHasVfxIntoVfxsLink : IPredictorEntity
{
    public required IReadOnlyList<string> VfxId { get; init; }

    /// <summary>Asks the entity under test instead of the performed one.</summary>
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var subject = AsOtherEntity ? otherEntity : entity;
        if (!subject.IsValid() || !subject.Has<VfxsLink>()) return false;

        var effects = subject.Get<VfxsLink>().Vfxs;
        for (var i = effects.Length - 1; i >= 0; i--)
        {
            var effect = effects[i];
            if (!effect.IsValid()) effects.RemoveAt(i);
            else if (effect.Has<Vfx>() && VfxId.Contains(effect.Get<Vfx>().Id)) return true;
        }
        return false;
    }
}
