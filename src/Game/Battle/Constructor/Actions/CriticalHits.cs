using Corvane.Battle.Components;
using Corvane.Battle.Equipment;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Gives an ability its chance of critical hits.</summary>
public sealed class SetCriticalDamageANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider BaseChanceValueProvider { get; init; }
    public IFloatValueProvider? AccurateEyeValueProvider { get; init; }
    public IFloatValueProvider? TelepathCritMultiplierValueProvider { get; init; }
    public IFloatValueProvider? WeaknessPowerUpMultiplierValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new CriticalDamage
    {
        BaseChance = BaseChanceValueProvider.GetValue(entity),
        AccurateEyeFactionModification = AccurateEyeValueProvider?.GetValue(entity) ?? 0,
        TelepathCritMultiplier = TelepathCritMultiplierValueProvider?.GetValue(entity) ?? 0,
        WeaknessPowerUpMultiplier = WeaknessPowerUpMultiplierValueProvider?.GetValue(entity) ?? 0,
    });
}

/// <summary>Adds that chance to a hit. Where the ability has none the branch ends.</summary>
public sealed class PrepareCritANodeConfig : ActionNodeConfig
{
    public bool Physical { get; init; } = true;
    public bool Elemental { get; init; } = true;

    /// <summary>The hit has a chance of its own.</summary>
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

/// <summary>By chance the hit is critical, for both halves of its damage.</summary>
public abstract class CriticalChanceConfig : ChanceNodeConfig
{
    /// <summary>Whose chance counts.</summary>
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

/// <summary>The rocket has no ability behind it, but gets what the Operator's equipment gives.</summary>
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
