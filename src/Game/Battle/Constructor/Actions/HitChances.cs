using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Equipment;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Battle.Weapons;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Actions;

// Chances are gathered first, then rolled. Where an ability has no such chance the branch ends.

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

public sealed class PrepareBaseKillChanceANodeConfig : ActionNodeConfig
{
    public bool Physical { get; init; } = true;
    public bool Elemental { get; init; } = true;

    protected override Entity? Next(Entity entity)
    {
        var ability = entity.TryGetAbilityEntity();
        if (!ability.IsValid() || !ability.Has<KillChance>()) return null;

        var scarecrows = 0f;
        foreach (var buff in ability.GetBuffs())
            if (buff is NcScarecrowBuff scarecrow) scarecrows += scarecrow.Value;

        ref var modificator = ref entity.Get<DamageModificator>();
        modificator.AddKillChance(ability.Get<KillChance>().BaseChance, Physical, Elemental);
        modificator.AddKillChance(scarecrows, Physical, false);
        return entity;
    }
}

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

/// <summary>Rolls the dice for one hit. A chance of 1 always comes true.</summary>
public abstract class ChanceNodeConfig : ActionNodeConfig
{
    private Random _random = null!;

    protected override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    protected bool ComesTrue(float chance) => _random.NextSingle() < chance;

    protected bool IsCritical(Entity hit, EDamageType type)
    {
        ref var modificator = ref hit.Get<DamageModificator>();
        return ComesTrue(type == EDamageType.Physical ? modificator.PhysicalAdditiveCriticalChance : modificator.ElementalAdditiveCriticalChance);
    }
}

/// <summary>By chance the hit is critical, for both halves of its damage.</summary>
public sealed class ProcCriticalDamageANodeConfig : ChanceNodeConfig
{
    /// <summary>Whose chance counts.</summary>
    public EDamageType DamageType { get; init; }

    protected override void Act(Entity entity)
    {
        if (!IsCritical(entity, DamageType)) return;

        ref var modificator = ref entity.Get<DamageModificator>();
        modificator.IsCrit = true;
        var ability = entity.TryGetAbilityEntity().IfValid();
        if ((TeamOf(entity) ?? TeamOf(ability)) is not { } team) return;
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
public sealed class ProcOperatorRocketCriticalDamageANodeConfig : ChanceNodeConfig
{
    private EFactionType _faction;

    /// <summary>Whose chance counts.</summary>
    public EDamageType DamageType { get; init; }

    protected override void OnBuild(IBuildContext context)
    {
        base.OnBuild(context);
        _faction = context.Storage.GameConfig.TowersConfig.GetConfigByTowerId(TowerIds.Operator).FactionType;
    }

    protected override void Act(Entity entity)
    {
        if (!IsCritical(entity, DamageType)) return;
        var team = entity.GetTeam();
        ref var modificator = ref entity.Get<DamageModificator>();
        modificator.IsCrit = true;
        modificator.CriticalValue += team.Get<Team>().GlobalCrit + team.GetEquipmentBonus<CriticalModificationWithEquipment>(_faction);
    }
}

/// <summary>By chance the hit takes all health. Bosses are never killed so. What is lent to physical hits does not help elemental ones.</summary>
public sealed class ProcKillChanceANodeConfig : ChanceNodeConfig
{
    protected override Entity? Next(Entity entity)
    {
        ref var modificator = ref entity.Get<DamageModificator>();
        var chance = entity.Get<NcDamageValue>().PhysicalDamage > 0 ? modificator.PhysicalKillChance : modificator.ElementalKillChance;
        if (chance <= 0 || entity.Get<TargetEntity>().Target.IsBossUnit()) return null;
        if (!ComesTrue(Math.Clamp(modificator.PhysicalCheatMultiply, 0, 1) * chance)) return null;
        modificator.PhysicalProceedKill = true;
        return entity;
    }
}

/// <summary>By chance the hit misses; only then its children run.</summary>
public sealed class ProcMissANodeConfig : ChanceNodeConfig
{
    public required IFloatValueProvider ChanceFloatValueProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!ComesTrue(ChanceFloatValueProvider.GetValue(entity))) return null;
        entity.Set<NcMiss>();
        return entity;
    }
}

/// <summary>With a hollow head, every few hits one does no harm.</summary>
public sealed class PassHollowHeadANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        if (entity.Get<TargetEntity>().Target is not { } unit || !unit.IsValid() || !unit.Has<HollowHead>()) return;
        ref var head = ref unit.Get<HollowHead>();
        if (++head.Hits % head.Every == 0) entity.Set<NcMiss>();
    }
}

/// <summary>Finishes a target that the hit would leave with little health.</summary>
public sealed class SniperCheckPreDamageANodeConfig : ActionNodeConfig
{
    protected override Entity? Next(Entity entity)
    {
        var ability = entity.TryGetAbilityEntity();
        var target = entity.Get<TargetEntity>().Target;
        if (!ability.IsValid() || !ability.Has<NcSniper>()) return null;
        if (!target.IsValid() || !target.Has<HealthValue>() || !target.Has<UnitConfigLink>()) return null;

        ref var modificator = ref entity.Get<DamageModificator>();
        if (modificator.PhysicalProceedKill || modificator.ElementalProceedKill) return null;
        var damage = PropsModificator.GetFullDamage(entity.Get<NcDamageValue>(), modificator);
        if (damage <= 0) return null;

        ref var health = ref target.Get<HealthValue>();
        ref var sniper = ref ability.Get<NcSniper>();
        var left = (health.Value - Math.Min(damage, health.Value)) / health.StartValue;
        if (left > (target.IsBossUnit() ? sniper.BossHealthValue : sniper.MobsHealthValue)) return null;

        modificator.PhysicalProceedKill = modificator.ElementalProceedKill = true;
        modificator.PhysicalKillChance = modificator.ElementalKillChance = 1;
        return entity;
    }
}
