using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Weapons;

/// <summary>The formulas that calculate damage, attack times and other values from what modifies them.</summary>
public static class PropsModificator
{
    private const float LeastAdditiveSpeed = -0.9f, LeastSpeedFactor = 0.1f;

    /// <summary>The limits of a unit's armour, as the share of the damage that it keeps off. Below 0, the unit takes more damage.</summary>
    public static readonly (float Lower, float Upper) ArmorCap = (-1.5f, 0.9f);

    /// <summary>The factor by which buffs change the speed of attack.</summary>
    public static float GetSpeedModificator(in AttackTimeModificator modificator)
    {
        var factor = modificator.Multiplicative.IsNear(0) ? LeastSpeedFactor : modificator.Multiplicative;
        return (Math.Max(modificator.Additive, LeastAdditiveSpeed) + 1) * factor;
    }

    /// <summary>A time between attacks at the speed that buffs give.</summary>
    public static float GetTime(float time, in AttackTimeModificator modificator) => time / GetSpeedModificator(modificator);

    /// <summary>How much of the time between attacks passes in a frame, at the speed that buffs give.</summary>
    public static float GetDecreaseDeltaTime(float deltaTime, in AttackTimeModificator modificator) =>
        deltaTime * GetSpeedModificator(modificator);

    public static void Reset(ref AttackTimeModificator modificator) => modificator = new() { Additive = 0, Multiplicative = 1 };

    public static DamageModificator GetDefaultDamageModificator() => new()
    {
        PhysicalMultiplicative = 1,
        PhysicalCheatMultiply = 1,
        ElementalMultiplicative = 1,
        ElementalCheatMultiply = 1,
        CriticalAdditionalMultiplicative = 1,
    };

    /// <summary>The physical and elemental damage of a hit, after all modifiers.</summary>
    public static float GetFullDamage(in NcDamageValue damage, in DamageModificator modificator) =>
        GetPhysicalDamage(damage.PhysicalDamage, modificator) + GetElementalDamage(damage.ElementalDamage, modificator);

    public static float GetPhysicalDamage(float damageValue, in DamageModificator modificator) => GetDamage(
        modificator.PhysicalHard + modificator.PhysicalMultiplicative * (modificator.PhysicalAdditive * damageValue + damageValue),
        modificator.PhysicalArmor,
        modificator.PhysicalIsHealing ? modificator.PhysicalHealingMultiplicative : 1,
        modificator.PhysicalCheatMultiply,
        modificator);

    public static float GetElementalDamage(float damageValue, in DamageModificator modificator) => GetDamage(
        modificator.ElementalHard + modificator.ElementalMultiplicative * (modificator.ElementalAdditive * damageValue + damageValue),
        modificator.ElementalArmor,
        modificator.ElementalIsHealing ? modificator.ElementalHealingMultiplicative : 1,
        modificator.ElementalCheatMultiply,
        modificator);

    private static float GetDamage(float raw, float armor, float healing, float handicap, in DamageModificator modificator)
    {
        armor = Math.Max(Math.Min(armor, ArmorCap.Upper), MinArmorCap(modificator));
        var damage = handicap * (healing * (raw * (1 - armor)));
        return modificator.IsCrit ? damage * modificator.CriticalValue : damage;
    }

    /// <summary>The lower limit of the armour against this hit.</summary>
    public static float MinArmorCap(in DamageModificator modificator) => ArmorCap.Lower - modificator.AdditionalArmorLimitReduction;

    /// <summary>The factor on the time for which units are stunned, by DNA of the entity's side.</summary>
    public static float GetStunDurationModificator(Entity? entity) =>
        TryGetFromTeam<DnaMoreStun>(entity, out var dna) ? 1 + dna.Value : 1;

    public static float GetModifiedHeroSkillReloadTime(Entity? entity, float defaultTime) =>
        TryGetFromTeam<DnaLessHeroCD>(entity, out var dna) ? defaultTime * (1 - dna.Value) : defaultTime;

    /// <summary>The factor on the health of bosses, by DNA of the side that they attack.</summary>
    public static float GetModifiedInitialBossHealth(Entity? entity) =>
        TryGetFromTeam<DnaLessBossHealth>(entity, out var dna) ? 1 - dna.Value : 1;

    /// <summary>
    /// Whether a negative effect works on a tower. A protected tower refuses it and loses its protection. DNA of its side may also
    /// refuse it, by chance.
    /// </summary>
    public static bool TryApplyNegativeEffectOnTower(Entity tower, Random random)
    {
        if (tower.Has<AbilityProtectionAvailableTag>())
        {
            tower.Remove<AbilityProtectionAvailableTag>();
            return false;
        }
        if (!TryGetFromTeam<DnaRemoveNegativeEffectChance>(tower, out var dna) || dna.Value <= random.NextSingle()) return true;
        dna.Log.Tell("TryApplyNegativeEffectOnTower Cant apply negative effect on tower with DNA");
        return false;
    }

    private static bool TryGetFromTeam<T>(Entity? entity, out T component) where T : struct, IComponent
    {
        var team = entity.IsValid() && entity.Has<InTeam>() ? entity.GetTeam() : null;
        var found = team.IsValid() && team.Has<T>();
        component = found ? team!.Get<T>() : default;
        return found;
    }
}
