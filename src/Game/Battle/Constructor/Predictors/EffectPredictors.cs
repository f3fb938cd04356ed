using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Whether the ability's damage bonus that grows with time has reached its maximum.</summary>
public sealed class HasMaxDamageByTimeReached : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity)
    {
        ref var damage = ref entity.Get<MoreDamageByTime>();
        return damage.CurrentPercent.IsNear(damage.MaxPercent);
    }
}

/// <summary>Whether the entity has a delayed tree with this mark.</summary>
public sealed class HasDelayEffectDataPredictor<T> : IPredictorEntity where T : class, IDelayEffectData
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.TryGetDelayEffect<T>(out _);
}

/// <summary>Whether the entity has a hook of this type with a step of this class in its tree.</summary>
public sealed class IsContainsNodeInEffectPredictor<TEffect, TNode> : IPredictorEntity
    where TEffect : struct, IEffect
    where TNode : NodeConfig
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.Has<TEffect>() && entity.Get<TEffect>().Node.ContainsNode(typeof(TNode));
}

public sealed class HasTowerPlaceEffect<T> : IPredictorEntity where T : class, ITowerPlaceEffect
{
    /// <summary>The place. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => EntityProvider.GetEntityOr(entity).HasTowerPlaceEffect(typeof(T));
}

/// <summary>
/// Whether a visual effect must not be shown on the entity yet, because it, or another that blocks it, was shown there a moment ago.
/// </summary>
public class HasVfxTimeoutPredictor : IPredictorEntity
{
    private VfxConfig _config = null!;

    public required IEntityProvider TimeoutEntityProvider { get; init; }
    public required string VfxId { get; init; }

    public void OnBuild(IBuildContext context) => _config = context.GetVfx(VfxId);

    public virtual bool Apply(Entity entity, Entity? otherEntity) => TimeoutEntityProvider.GetEntity(entity).HasVfxTimeout(_config);
}

/// <summary>
/// Whether a visual effect may be shown on the entity now, because neither it nor another that blocks it was shown there a moment ago.
/// </summary>
public sealed class HasNotVfxTimeoutPredictor : HasVfxTimeoutPredictor
{
    public override bool Apply(Entity entity, Entity? otherEntity) => !base.Apply(entity, otherEntity);
}

/// <summary>Whether one of these visual effects is being shown on the entity.</summary>
public sealed class IsHasVfxIntoVfxsLink : IPredictorEntity
{
    public required IReadOnlyList<string> VfxId { get; init; }

    /// <summary>Whether the condition's second entity, such as a selector's candidate, is asked instead of the current one.</summary>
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
