using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Actions;

/// <summary>Changes a hit, or one half of it, by a value.</summary>
public abstract class HitModifierConfig : NodeConfig
{
    public EDamageType DamageType { get; init; }
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected sealed override Node BuildSelf(IBuildContext context) => new HitModifierANode(this);

    internal abstract void Change(Entity hit, float value, bool physical, bool elemental);
}

public sealed class HitModifierANode(HitModifierConfig config) : ActionNode
{
    protected override void Act(Entity entity) => config.Change(
        entity, config.FloatValueProvider.GetValue(entity), config.DamageType == EDamageType.Physical, config.DamageType == EDamageType.Elemental);
}

/// <summary>A share of the base damage is added to it.</summary>
public sealed class AdditiveDamageModificatorANodeConfig : HitModifierConfig
{
    internal override void Change(Entity hit, float value, bool physical, bool elemental) =>
        hit.Get<DamageModificator>().AddDamage(value, physical, elemental);
}

/// <summary>Multiplies the base damage itself.</summary>
public sealed class MultiplicativeDamageModificatorANodeConfig : HitModifierConfig
{
    internal override void Change(Entity hit, float value, bool physical, bool elemental)
    {
        if (physical) hit.Get<NcDamageValue>().PhysicalDamage *= value;
        if (elemental) hit.Get<NcDamageValue>().ElementalDamage *= value;
    }
}

/// <summary>Adds damage that no factor raises.</summary>
public sealed class HardDamageModificatorANodeConfig : HitModifierConfig
{
    internal override void Change(Entity hit, float value, bool physical, bool elemental)
    {
        if (physical) hit.Get<DamageModificator>().PhysicalHard += value;
        if (elemental) hit.Get<DamageModificator>().ElementalHard += value;
    }
}

/// <summary>Makes a critical hit stronger, in both halves.</summary>
public sealed class AdditiveCritModificatorANodeConfig : HitModifierConfig
{
    internal override void Change(Entity hit, float value, bool physical, bool elemental) => hit.Get<DamageModificator>().CriticalValue += value;
}

public sealed class AdditiveCritChanceModificatorANodeConfig : HitModifierConfig
{
    internal override void Change(Entity hit, float value, bool physical, bool elemental) =>
        hit.Get<DamageModificator>().AddCriticalChance(value, physical, elemental);
}

/// <summary>Further targets of a chain get less.</summary>
public sealed class PrepareChainDamageReducerANodeConfig : NodeConfig<PrepareChainDamageReducerANode>;

public sealed class PrepareChainDamageReducerANode : ActionNode
{
    protected override Entity? Next(Entity entity)
    {
        var ability = entity.Get<NsSourceDamageLink>().Source;
        if (!ability.IsValid() || !ability.Has<NcChainDamageReduce>()) return null;

        ref var chain = ref ability.Get<NcChainDamageReduce>();
        var share = entity.Get<NcChainVisitedIndex>().Index switch
        {
            <= 0 => chain.DamagePercent1stTarget,
            1 => chain.DamagePercent2ndTarget,
            _ => chain.DamagePercent3rdTarget,
        };
        ref var modificator = ref entity.Get<DamageModificator>();
        modificator.PhysicalMultiplicative *= share;
        modificator.ElementalMultiplicative *= share;
        return entity;
    }
}

/// <summary>One more step of a bonus that grows with time. The children go on with its owner.</summary>
public sealed class CalculateMoreDamageByTimeANodeConfig : NodeConfig<CalculateMoreDamageByTimeANode>
{
    public IEntityProvider? EntityProvider { get; init; }
}

public sealed class CalculateMoreDamageByTimeANode : ActionNode<CalculateMoreDamageByTimeANodeConfig>
{
    protected override Entity? Next(Entity entity)
    {
        var owner = Config.EntityProvider.GetEntityOr(entity);
        ref var growth = ref owner.Get<MoreDamageByTime>();
        growth.CurrentPercent = Math.Clamp(growth.CurrentPercent + growth.DeltaPercent, 0, growth.MaxPercent);
        return owner;
    }
}

public sealed class PrepareMoreDamageByTimeANodeConfig : NodeConfig<PrepareMoreDamageByTimeANode>
{
    public bool ApplyPhysical { get; init; } = true;
    public bool ApplyElemental { get; init; } = true;
}

public sealed class PrepareMoreDamageByTimeANode : ActionNode<PrepareMoreDamageByTimeANodeConfig>
{
    protected override void Act(Entity entity) => entity.Get<DamageModificator>().AddFactor(
        entity.Get<NsSourceDamageLink>().Source.Get<MoreDamageByTime>().CurrentPercent, Config.ApplyPhysical, Config.ApplyElemental);
}

/// <summary>Adds the team's mana to the damage.</summary>
public sealed class PrepareMoreDamageByManaANodeConfig : NodeConfig<PrepareMoreDamageByManaANode>
{
    /// <summary>Whether the limit counts.</summary>
    public required IPredictorEntity UseLimit { get; init; }
    public required IIntValueProvider ManaLimit { get; init; }
}

public sealed class PrepareMoreDamageByManaANode : ActionNode<PrepareMoreDamageByManaANodeConfig>
{
    protected override void Act(Entity entity)
    {
        var mana = Math.Max(entity.Get<InTeam>().teamEntity.Get<Mana>().Value, 0);
        if (Config.UseLimit.Apply(entity, null)) mana = Math.Min(mana, Config.ManaLimit.GetValue(entity));
        entity.Get<DamageModificator>().PhysicalHard += mana;
    }
}
