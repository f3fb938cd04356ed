using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Changes a hit, or one half of it, by a value.</summary>
public abstract class HitModifierConfig : ActionNodeConfig
{
    public EDamageType DamageType { get; init; }
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected sealed override void Act(Entity entity) =>
        Change(entity, FloatValueProvider.GetValue(entity), DamageType == EDamageType.Physical, DamageType == EDamageType.Elemental);

    protected abstract void Change(Entity hit, float value, bool physical, bool elemental);
}

/// <summary>A share of the base damage is added to it.</summary>
public sealed class AdditiveDamageModificatorANodeConfig : HitModifierConfig
{
    protected override void Change(Entity hit, float value, bool physical, bool elemental) =>
        hit.Get<DamageModificator>().AddDamage(value, physical, elemental);
}

/// <summary>Multiplies the base damage itself.</summary>
public sealed class MultiplicativeDamageModificatorANodeConfig : HitModifierConfig
{
    protected override void Change(Entity hit, float value, bool physical, bool elemental)
    {
        if (physical) hit.Get<NcDamageValue>().PhysicalDamage *= value;
        if (elemental) hit.Get<NcDamageValue>().ElementalDamage *= value;
    }
}

/// <summary>Adds damage that no factor raises.</summary>
public sealed class HardDamageModificatorANodeConfig : HitModifierConfig
{
    protected override void Change(Entity hit, float value, bool physical, bool elemental)
    {
        if (physical) hit.Get<DamageModificator>().PhysicalHard += value;
        if (elemental) hit.Get<DamageModificator>().ElementalHard += value;
    }
}

/// <summary>Makes a critical hit stronger, in both halves.</summary>
public sealed class AdditiveCritModificatorANodeConfig : HitModifierConfig
{
    protected override void Change(Entity hit, float value, bool physical, bool elemental) => hit.Get<DamageModificator>().CriticalValue += value;
}

public sealed class AdditiveCritChanceModificatorANodeConfig : HitModifierConfig
{
    protected override void Change(Entity hit, float value, bool physical, bool elemental) =>
        hit.Get<DamageModificator>().AddCriticalChance(value, physical, elemental);
}

/// <summary>Further targets of a chain get less.</summary>
public sealed class PrepareChainDamageReducerANodeConfig : ActionNodeConfig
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
public sealed class CalculateMoreDamageByTimeANodeConfig : ActionNodeConfig
{
    public IEntityProvider? EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var owner = EntityProvider.GetEntityOr(entity);
        owner.Get<MoreDamageByTime>().Grow();
        return owner;
    }
}

/// <summary>The bonus that grows with time begins anew.</summary>
public sealed class ResetMoreDamageByTimeANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<MoreDamageByTime>().CurrentPercent = 0;
}

public sealed class PrepareMoreDamageByTimeANodeConfig : ActionNodeConfig
{
    public bool ApplyPhysical { get; init; } = true;
    public bool ApplyElemental { get; init; } = true;

    protected override void Act(Entity entity) => entity.Get<DamageModificator>().AddFactor(
        entity.Get<NsSourceDamageLink>().Source.Get<MoreDamageByTime>().CurrentPercent, ApplyPhysical, ApplyElemental);
}

/// <summary>Adds the team's mana to the damage.</summary>
public sealed class PrepareMoreDamageByManaANodeConfig : ActionNodeConfig
{
    /// <summary>Whether the limit counts.</summary>
    public required IPredictorEntity UseLimit { get; init; }
    public required IIntValueProvider ManaLimit { get; init; }

    protected override void Act(Entity entity)
    {
        var mana = Math.Max(entity.GetTeam().Get<Mana>().Value, 0);
        if (UseLimit.Apply(entity, null)) mana = Math.Min(mana, ManaLimit.GetValue(entity));
        entity.Get<DamageModificator>().PhysicalHard += mana;
    }
}
