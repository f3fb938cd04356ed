using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Tests.Battle.Heroes;

/// <summary>Sends enemies with a million health, on which tests measure what heroes do.</summary>
internal static class Giants
{
    /// <summary>Returns which share of an enemy's health a hero takes, from 0 to 1, as it is in the table.</summary>
    /// <param name="damage">The name of the attribute with the damage.</param>
    public static float Share(int hero, string damage, int level) =>
        Content.Config.HeroesConfig.GetConfigByHeroId(hero).CalculateAttributesForKey(damage, level) / 100;

    /// <summary>How far a unit has walked along its road.</summary>
    public static float Way(Entity unit) => unit.Get<PassedDistance>().Distance;

    /// <summary>Sends such an enemy, and waits until it has walked some way.</summary>
    public static Entity Giant(HeadlessBattle battle, Entity? team = null, float walked = 2)
    {
        var unit = battle.Send("walker", team);
        unit.Set(new HealthValue { StartValue = 1e6f, Value = 1e6f });
        battle.StepUntil(() => Way(unit) > walked);
        return unit;
    }
}
