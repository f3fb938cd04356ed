using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Steps that let hits kill at once or miss. Those called Prepare add up the chances, those called Proc then decide by them.

/// <summary>
/// Adds the ability's chance to kill at once to a hit, including that of Scarecrows. If the ability has none, the children are skipped.
/// </summary>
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

/// <summary>
/// Lets a hit kill at once by chance, but never a boss. If it does any physical damage, the chance for physical hits counts, otherwise that
/// for elemental ones. The children run only if it kills.
/// </summary>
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

/// <summary>Lets a hit miss by chance. The children run only if it misses.</summary>
public sealed class ProcMissANodeConfig : ChanceNodeConfig
{
    /// <summary>The chance to miss, from 0 to 1.</summary>
    public required IFloatValueProvider ChanceFloatValueProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!ComesTrue(ChanceFloatValueProvider.GetValue(entity))) return null;
        entity.Set<NcMiss>();
        return entity;
    }
}

/// <summary>Lets every few hits on a unit with a <see cref="HollowHead"/> miss.</summary>
public sealed class PassHollowHeadANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        if (entity.Get<TargetEntity>().Target is not { } unit || !unit.IsValid() || !unit.Has<HollowHead>()) return;
        ref var head = ref unit.Get<HollowHead>();
        if (++head.Hits % head.Every == 0) entity.Set<NcMiss>();
    }
}

/// <summary>Lets a Sniper's hit kill a target that it would leave with little health. If it doesn't kill, the children are skipped.</summary>
public sealed class SniperCheckPreDamageANodeConfig : ActionNodeConfig
{
    protected override Entity? Next(Entity entity)
    {
        var ability = entity.TryGetAbilityEntity();
        var target = entity.Get<TargetEntity>().Target;
        if (!ability.IsValid() || !ability.Has<NcSniper>()) return null;
        if (!target.IsValid() || !target.Has<HealthValue>() || !target.Has<UnitConfigLink>()) return null;

        ref var modificator = ref entity.Get<DamageModificator>();
        if (modificator.IsKill) return null;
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
