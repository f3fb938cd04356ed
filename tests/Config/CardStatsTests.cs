/*
 * Checks how modifiers combine into an attribute, and that the configured cards grow as they are
 * upgraded. The first test builds its own list of modifiers, while the others read the loaded game
 * config. A change to the balance of the cards can therefore fail them without any change to the
 * code.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Xunit;

namespace Corvane.Tests.Config;

public class CardStatsTests
{
    private static readonly AttributeAsset Power = new() { Key = "Power" };

    [Theory]
    [InlineData("Add 2, Multiply 3", 6)]
    [InlineData("Multiply 3, Add 2", 2)]
    [InlineData("Override 5, Add 1", 6)]
    [InlineData("Add 1, Override 5", 5)]
    public void Entries_work_in_their_order(string entries, float expected)
    {
        AttributeModifier[] list =
        [
            .. entries.Split(", ").Select(entry => entry.Split(' '))
                .Select(entry => new AttributeModifier(Power, Enum.Parse<EAttributeModifier>(entry[0]), float.Parse(entry[1]))),
        ];

        // The value starts at 0 and passes through the list: (0 + 2) * 3 = 6, but 0 * 3 + 2 = 2.
        // Override drops what came before it, so only a later entry still counts.
        Assert.Equal(expected, list.CalculateAttributeValue("Power", 0));
    }

    [Fact]
    public void Shooting_towers_grow_with_every_step()
    {
        foreach (var tower in Content.Config.TowersConfig.Towers.Where(tower => tower.Stats.ContainsKey("AutoAttackInterval")))
        {
            float Interval(int tier, int upgrades) => tower.AdditiveCalculateAttributeForKey("AutoAttackInterval", 1, tier, upgrades);
            Assert.True(Interval(2, 1) < Interval(1, 1) && Interval(1, 2) < Interval(1, 1), $"{tower.Key} does not get faster");

            foreach (var damage in tower.Stats.Keys.Where(key => key.EndsWith("DamageValue", StringComparison.Ordinal)))
            {
                float Damage(int level, int tier, int upgrades) => tower.CalculateAttributesForKey(damage, level, tier, upgrades);
                // From the lowest state, level, tier and upgrades are each raised alone, so a step
                // without effect is not hidden by another.
                var first = Damage(1, 1, 1);
                Assert.True(first > 0 && Damage(2, 1, 1) > first && Damage(1, 2, 1) > first && Damage(1, 1, 2) > first, $"{tower.Key} does not get stronger");
            }
        }
    }

    [Fact]
    public void Past_the_last_level_a_tower_loses_the_step_and_a_hero_keeps_it()
    {
        var tower = Content.Config.TowersConfig.GetConfigByTowerId(1);
        var hero = Content.Config.HeroesConfig.GetConfigByHeroId(1);

        // The two kinds of card differ past their end: the tower's value falls to 0 at level 16,
        // while the hero has the same at 25 as at 20.
        Assert.Equal(0, tower.CalculateAttributesForKey("PhysicalDamageValue", 16));
        Assert.Equal(hero.CalculateAttributesForKey("TrapLifeTime", 20), hero.CalculateAttributesForKey("TrapLifeTime", 25));
    }
}
