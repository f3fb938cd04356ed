using Corvane.Battle.Components;
using Corvane.Battle.Equipment;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Gives an ability its chance of critical hits, and factors on their strength.</summary>
public sealed class SetCriticalDamageANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider BaseChanceValueProvider { get; init; }
    /// <summary>A chance that is added by the faction rule Accurate Eye. Null if there is none.</summary>
    public IFloatValueProvider? AccurateEyeValueProvider { get; init; }
    /// <summary>A factor on the critical damage while a unit with the <see cref="TelepathAbility"/> is near. Null if there is none.</summary>
    public IFloatValueProvider? TelepathCritMultiplierValueProvider { get; init; }
    /// <summary>A factor on the critical damage by the co-op powerup Weakness. Null if there is none.</summary>
    public IFloatValueProvider? WeaknessPowerUpMultiplierValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new CriticalDamage
    {
        BaseChance = BaseChanceValueProvider.GetValue(entity),
        AccurateEyeFactionModification = AccurateEyeValueProvider?.GetValue(entity) ?? 0,
        TelepathCritMultiplier = TelepathCritMultiplierValueProvider?.GetValue(entity) ?? 0,
        WeaknessPowerUpMultiplier = WeaknessPowerUpMultiplierValueProvider?.GetValue(entity) ?? 0,
    });
}

/// <summary>Adds the ability's chance of critical hits to a hit. If the ability has none, the children are skipped.</summary>
public sealed class PrepareCritANodeConfig : ActionNodeConfig
{
    public bool Physical { get; init; } = true;
    public bool Elemental { get; init; } = true;

    /// <summary>Whether the chance is taken from the hit itself instead of its ability.</summary>
    public bool DontUseAbilityEntity { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var source = DontUseAbilityEntity ? entity : entity.TryGetAbilityEntity();
        if (!source.IsValid() || !source.Has<CriticalDamage>()) return null;
        ref var critical = ref source.Get<CriticalDamage>();
        entity.Get<DamageModificator>().AddCriticalChance(critical.BaseChance + critical.AccurateEyeFactionModification, Physical, Elemental);
        return entity;
    }
}

/// <summary>Base class of steps that make a hit critical by chance. Its physical and its elemental damage are both stronger then.</summary>
public abstract class CriticalChanceConfig : ChanceNodeConfig
{
    /// <summary>Which chance of the hit counts: the one for physical or the one for elemental damage.</summary>
    public EDamageType DamageType { get; init; }

    protected sealed override void Act(Entity entity)
    {
        ref var modificator = ref entity.Get<DamageModificator>();
        if (!ComesTrue(DamageType == EDamageType.Physical ? modificator.PhysicalAdditiveCriticalChance : modificator.ElementalAdditiveCriticalChance)) return;
        modificator.IsCrit = true;
        Strengthen(entity, ref modificator);
    }

    protected abstract void Strengthen(Entity hit, ref DamageModificator modificator);
}

/// <summary>Makes the hit of a tower critical by chance. How strong it is then depends on the side's critical damage and gear.</summary>
public sealed class ProcCriticalDamageANodeConfig : CriticalChanceConfig
{
    protected override void Strengthen(Entity hit, ref DamageModificator modificator)
    {
        var ability = hit.TryGetAbilityEntity().IfValid();
        if ((TeamOf(hit) ?? TeamOf(ability)) is not { } team) return;
        modificator.CriticalValue = AbilityFactor(ability) * modificator.CriticalAdditionalMultiplicative
            * (modificator.CriticalValue + team.Get<Team>().GlobalCrit + team.GetEquipmentBonus<CriticalModificationWithEquipment>(ability.GetFaction()));
    }

    private static Entity? TeamOf(Entity? entity) => entity is not null && entity.Has<InTeam>() ? entity.GetTeam() : null;

    private static float AbilityFactor(Entity? ability)
    {
        if (ability is null || !ability.Has<CriticalDamage>()) return 1;
        ref var critical = ref ability.Get<CriticalDamage>();
        return OneIfNone(critical.TelepathCritMultiplier) * OneIfNone(critical.WeaknessPowerUpMultiplier);
    }

    private static float OneIfNone(float factor) => factor == 0 ? 1 : factor;
}

/// <summary>
/// Makes the hit of the Operator's rocket critical by chance. The rocket has no ability, but gets the bonus of the gear for his faction.
/// </summary>
public sealed class ProcOperatorRocketCriticalDamageANodeConfig : CriticalChanceConfig
{
    private EFactionType _faction;

    protected override void OnBuild(IBuildContext context)
    {
        base.OnBuild(context);
        _faction = context.Storage.GameConfig.TowersConfig.GetConfigByTowerId(TowerIds.Operator).FactionType;
    }

    protected override void Strengthen(Entity hit, ref DamageModificator modificator)
    {
        var team = hit.GetTeam();
        modificator.CriticalValue += team.Get<Team>().GlobalCrit + team.GetEquipmentBonus<CriticalModificationWithEquipment>(_faction);
    }
}
