using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of steps that change the damage of a hit by a value.</summary>
public abstract class HitModifierConfig : ActionNodeConfig
{
    /// <summary>Whether the physical or the elemental damage is changed.</summary>
    public EDamageType DamageType { get; init; }
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected sealed override void Act(Entity entity) =>
        Change(entity, FloatValueProvider.GetValue(entity), DamageType == EDamageType.Physical, DamageType == EDamageType.Elemental);

    protected abstract void Change(Entity hit, float value, bool physical, bool elemental);
}

/// <summary>Adds a share of the base damage to a hit: 0.2 means 20% more. Several shares add up.</summary>
public sealed class AdditiveDamageModificatorANodeConfig : HitModifierConfig
{
    protected override void Change(Entity hit, float value, bool physical, bool elemental) =>
        hit.Get<DamageModificator>().AddDamage(value, physical, elemental);
}

/// <summary>Multiplies the base damage of a hit.</summary>
public sealed class MultiplicativeDamageModificatorANodeConfig : HitModifierConfig
{
    protected override void Change(Entity hit, float value, bool physical, bool elemental)
    {
        if (physical) hit.Get<NcDamageValue>().PhysicalDamage *= value;
        if (elemental) hit.Get<NcDamageValue>().ElementalDamage *= value;
    }
}

/// <summary>Adds damage to a hit that bonuses don't raise. Armour lowers it all the same.</summary>
public sealed class HardDamageModificatorANodeConfig : HitModifierConfig
{
    protected override void Change(Entity hit, float value, bool physical, bool elemental)
    {
        if (physical) hit.Get<DamageModificator>().PhysicalHard += value;
        if (elemental) hit.Get<DamageModificator>().ElementalHard += value;
    }
}

/// <summary>Adds to the factor on the damage that counts if the hit is critical. It is the same for physical and elemental damage.</summary>
public sealed class AdditiveCritModificatorANodeConfig : HitModifierConfig
{
    protected override void Change(Entity hit, float value, bool physical, bool elemental) => hit.Get<DamageModificator>().CriticalValue += value;
}

public sealed class AdditiveCritChanceModificatorANodeConfig : HitModifierConfig
{
    protected override void Change(Entity hit, float value, bool physical, bool elemental) =>
        hit.Get<DamageModificator>().AddCriticalChance(value, physical, elemental);
}

/// <summary>Lowers the damage of a chain for its further targets. If the ability's chains don't get weaker, the children are skipped.</summary>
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

/// <summary>Raises a damage bonus that grows with time by one step. The children run on the entity that has the bonus.</summary>
public sealed class CalculateMoreDamageByTimeANodeConfig : ActionNodeConfig
{
    /// <summary>The entity with the bonus. If null, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var owner = EntityProvider.GetEntityOr(entity);
        owner.Get<MoreDamageByTime>().Grow();
        return owner;
    }
}

/// <summary>Resets a damage bonus that grows with time to 0.</summary>
public sealed class ResetMoreDamageByTimeANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<MoreDamageByTime>().CurrentPercent = 0;
}

/// <summary>Adds the ability's damage bonus that grows with time to a hit.</summary>
public sealed class PrepareMoreDamageByTimeANodeConfig : ActionNodeConfig
{
    public bool ApplyPhysical { get; init; } = true;
    public bool ApplyElemental { get; init; } = true;

    protected override void Act(Entity entity) => entity.Get<DamageModificator>().AddFactor(
        entity.Get<NsSourceDamageLink>().Source.Get<MoreDamageByTime>().CurrentPercent, ApplyPhysical, ApplyElemental);
}

/// <summary>Adds the side's mana to the physical damage of a hit.</summary>
public sealed class PrepareMoreDamageByManaANodeConfig : ActionNodeConfig
{
    /// <summary>The condition under which <see cref="ManaLimit"/> counts.</summary>
    public required IPredictorEntity UseLimit { get; init; }
    /// <summary>The most mana that is added.</summary>
    public required IIntValueProvider ManaLimit { get; init; }

    protected override void Act(Entity entity)
    {
        var mana = Math.Max(entity.GetTeam().Get<Mana>().Value, 0);
        if (UseLimit.Apply(entity, null)) mana = Math.Min(mana, ManaLimit.GetValue(entity));
        entity.Get<DamageModificator>().PhysicalHard += mana;
    }
}
