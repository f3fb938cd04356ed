using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Tests.Battle.Heroes;

/// <summary>Enemies with a million of health, to see what a hero does to them.</summary>
internal static class Giants
{
    /// <summary>What a hero takes from an enemy's health.</summary>
    public static float Share(int hero, string damage, int level) =>
        Content.Config.HeroesConfig.GetConfigByHeroId(hero).CalculateAttributesForKey(damage, level) / 100;

    public static float Way(Entity unit) => unit.Get<PassedDistance>().Distance;

    public static Entity Giant(HeadlessBattle battle, Entity? team = null, float walked = 2)
    {
        var unit = battle.Send("walker", team);
        unit.Set(new HealthValue { StartValue = 1e6f, Value = 1e6f });
        battle.StepUntil(() => Way(unit) > walked);
        return unit;
    }
}
