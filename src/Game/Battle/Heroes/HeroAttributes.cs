using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Heroes;

/// <summary>
/// Writes the attributes of a hero into the component of his skill, each into its own field. Skills that consist of trees have no such
/// fields: their nodes read the attributes themselves.
/// </summary>
public static class HeroAttributes
{
    private delegate void Setter<T>(ref T skill, float value);

    private static readonly Dictionary<string, Action<Entity, float>> Table = new()
    {
        ["TrapLifeTime"] = To((ref GeniusRobotAbility genius, float value) => genius.Time = value),
        ["SpeedAttakBuff"] = To((ref GeniusRobotAbility genius, float value) => genius.AttackSpeedIncreasePercent = value),
        ["GeniusMineDamage"] = To((ref GeniusRobotAbility genius, float value) => genius.MineDamage = (int)value),
        ["GeniusMineCountFirst"] = To((ref GeniusRobotAbility genius, float value) => genius.MinePossibleCount = (int)value),
        ["GeniusMineCountSecond"] = To((ref GeniusRobotAbility genius, float value) => genius.MinePossibleCount = (int)value),
        ["GeniusMineRadius"] = To((ref GeniusRobotAbility genius, float value) => genius.MineRadius = value),
        ["GeniusMineDelay"] = To((ref GeniusRobotAbility genius, float value) => genius.MineActivationTime = value),
        ["GeniusTowerAddDamage"] = To((ref GeniusRobotAbility genius, float value) => genius.DamageIncreaseWithMinePercent = value),
        ["GeniusDroneChance"] = To((ref GeniusRobotAbility genius, float value) => genius.DroneAppearProbabilityPercent = value),
        ["GeniusUnitSubDefence"] = To((ref GeniusRobotAbility genius, float value) => genius.DroneArmorDecreasePercent = value),
        ["GeniusDroneRadius"] = To((ref GeniusRobotAbility genius, float value) => genius.DroneRadius = value),
    };

    /// <summary>Writes all attributes at the hero's present level. Those that he hasn't learned yet stay 0.</summary>
    public static void Write(Entity skill)
    {
        var (hero, level) = (skill.Get<HeroSkill>().Config, skill.Get<HeroLevel>().Level);
        foreach (var attribute in hero.AttributesVariation)
            if (hero.CalculateAttributesForKey(attribute.Key, level) is var value and not 0 && Table.TryGetValue(attribute.Key, out var write))
                write(skill, value);
    }

    private static Action<Entity, float> To<T>(Setter<T> set) where T : struct, IComponent => (skill, value) => set(ref skill.Get<T>(), value);
}
