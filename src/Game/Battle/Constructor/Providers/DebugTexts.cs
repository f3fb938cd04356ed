/*
 * Turns the components behind an attack or a hit into readable text, built afresh from their state
 * on each call. Components that are read without a Has test must be on the entity; those that are
 * tested are left out of the text if missing. Speed and full damage aren't read from a stored
 * result but worked out by PropsModificator from the modifiers, so the text shows both the inputs
 * and what they lead to.
 */
using System.Globalization;
using System.Text;
using Corvane.Battle.Components;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Texts for debugging. Developers add them to a tree to see why a hit is as strong as it is.

public sealed class DebugIEnumerableCountStringProvider : IStringProvider
{
    public required IManySelector ManySelector { get; init; }

    public string GetString(Entity entity) => ManySelector.Select(entity).Count().ToString(CultureInfo.InvariantCulture);
}

public sealed class AttackTimeModificatorStringProvider : IStringProvider
{
    /// <summary>
    /// AttackTimeModificator and AttackInterval must be present. DeltaTime, AttackTimer and
    /// PrepareShotAnimationCache are optional, and their parts are skipped if the entity lacks
    /// them.
    /// </summary>
    public string GetString(Entity entity)
    {
        ref var modificator = ref entity.Get<AttackTimeModificator>();
        var speed = PropsModificator.GetSpeedModificator(modificator);
        var text = new StringBuilder();
        if (entity.Has<DeltaTime>()) text.Append($"Delta time: {entity.Get<DeltaTime>().DeltaTimeValue}\n");
        text.Append($"Additive: {modificator.Additive}, Multiplicative: {modificator.Multiplicative}, ");
        // The interval factor is the reciprocal of the speed factor: a speed of 1.25 appears as an
        // interval of 0.800.
        text.Append($"Interval Modificator: {1 / speed:F3}, Speed Modificator: {speed:F3}, \n");
        text.Append($"BaseInterval: {entity.Get<AttackInterval>().BaseInterval}, \n");
        if (entity.Has<AttackTimer>()) text.Append($"Fact Timer: {entity.Get<AttackTimer>().Timer}, ");
        if (entity.Has<PrepareShotAnimationCache>()) text.Append($"Cache Time: {entity.Get<PrepareShotAnimationCache>().Time}, ");
        return text.ToString();
    }
}

/// <summary>All modifiers that a hit has collected so far, as a text. The properties say which of them are written.</summary>
public sealed class DamageModificatorStringProvider : IStringProvider
{
    /// <summary>
    /// Physical and Elemental choose the halves of the paired lines, and the switches below choose
    /// the lines, so a paired value needs both to appear. The three unpaired critical lines ignore
    /// these two.
    /// </summary>
    public bool Physical { get; init; } = true;
    public bool Elemental { get; init; } = true;
    public bool Additive { get; init; } = true;
    public bool Multiplicative { get; init; } = true;
    public bool Hard { get; init; } = true;
    public bool AdditiveCritChance { get; init; } = true;
    public bool Critical { get; init; } = true;
    public bool CriticalMultiplicative { get; init; } = true;
    public bool IsCrit { get; init; } = true;
    /// <summary>
    /// Governs two lines: the healing flags and the healing multipliers.
    /// </summary>
    public bool IsHealing { get; init; } = true;
    public bool KillChance { get; init; } = true;
    public bool ProceedKill { get; init; } = true;
    public bool CheatMultiply { get; init; } = true;
    public bool Armor { get; init; } = true;

    public string GetString(Entity entity)
    {
        var hit = entity.Get<DamageModificator>();
        var text = new StringBuilder();
        Both(Additive, "Additive", hit.PhysicalAdditive, hit.ElementalAdditive);
        Both(Multiplicative, "Multiplicative", hit.PhysicalMultiplicative, hit.ElementalMultiplicative);
        Both(Hard, "Hard", hit.PhysicalHard, hit.ElementalHard);
        Both(AdditiveCritChance, "AdditiveCriticalChance", hit.PhysicalAdditiveCriticalChance, hit.ElementalAdditiveCriticalChance);
        One(Critical, "CriticalValue", hit.CriticalValue);
        One(CriticalMultiplicative, "CriticalAdditionalMultiplicative", hit.CriticalAdditionalMultiplicative);
        One(IsCrit, "IsCrit", hit.IsCrit);
        Both(IsHealing, "IsHealing", hit.PhysicalIsHealing, hit.ElementalIsHealing);
        Both(IsHealing, "HealingMultiplicative", hit.PhysicalHealingMultiplicative, hit.ElementalHealingMultiplicative);
        Both(KillChance, "KillChance", hit.PhysicalKillChance, hit.ElementalKillChance);
        Both(ProceedKill, "ProceedKill", hit.PhysicalProceedKill, hit.ElementalProceedKill);
        Both(CheatMultiply, "CheatMultiply", hit.PhysicalCheatMultiply, hit.ElementalCheatMultiply);
        Both(Armor, "Armor", hit.PhysicalArmor, hit.ElementalArmor);
        return text.ToString();

        // A line that is switched off leaves nothing, not even its break. One that is switched on
        // ends with a break even if Physical and Elemental are both false, and is then empty.
        void Both<T>(bool isShown, string name, T physical, T elemental)
        {
            if (!isShown) return;
            if (Physical) text.Append($"Physical{name}: {physical}, ");
            if (Elemental) text.Append($"Elemental{name}: {elemental}, ");
            text.Append('\n');
        }

        void One<T>(bool isShown, string name, T value)
        {
            if (isShown) text.Append($"{name}: {value}, \n");
        }
    }
}

/// <summary>The armour buffs of an entity and the hits of an Annihilator, as a text.</summary>
public sealed class BuffStringProvider : IStringProvider
{
    public IEntityProvider? EntityProvider { get; init; }

    public string GetString(Entity entity)
    {
        var owner = EntityProvider.GetEntityOr(entity);
        // An invalid entity gives an empty string, whereas a valid one with nothing to report
        // still gives a single line break.
        if (!owner.IsValid()) return "";

        var text = new StringBuilder();
        if (owner.Has<AnnihilatorAbility>())
        {
            ref var ability = ref owner.Get<AnnihilatorAbility>();
            text.Append($"{nameof(AnnihilatorAbility)} value: {ability.HitsStack}, last entity target: {ability.LastEntity?.Id}\n");
        }
        // A null Buffers counts as an empty list. Each NcArmorBuff gets a line of its own and
        // other buffs are passed over, so two armour buffs show as two values, not as a sum.
        if (owner.Has<Buffs>())
            foreach (var buff in owner.Get<Buffs>().Buffers ?? [])
                if (buff is NcArmorBuff armor) text.Append($"{nameof(NcArmorBuff)} value: {armor.ArmorValue}\n");
        return text.Append('\n').ToString();
    }
}

/// <summary>The damage of a hit, and the health that its target will have left, as a text.</summary>
public sealed class DamageValueStringProvider : IStringProvider
{
    public IEntityProvider? EntityProvider { get; init; }

    public string GetString(Entity entity)
    {
        var hit = EntityProvider.GetEntityOr(entity);
        var damage = hit.Get<NcDamageValue>();
        // The hit must have a target that holds HealthValue; the null-forgiving operator only
        // informs the compiler and tests nothing at run time.
        var health = hit.Get<TargetEntity>().Target!.Get<HealthValue>().Value;
        var full = PropsModificator.GetFullDamage(damage, hit.Get<DamageModificator>());
        // The applied damage is held between 0 and the health that is left. With 80 health, a full
        // damage of 120 is shown as 80 applied and 0 left, and one of -30 as 0 applied and 80
        // left.
        var applied = Math.Max(0, Math.Min(full, health));
        return $"\nIn physical: {damage.PhysicalDamage}, in elemental: {damage.ElementalDamage}\n"
            + $"Full damage: {full}, hp: {health}, applyDamage: {applied}, leftHp: {health - applied}\n";
    }
}
