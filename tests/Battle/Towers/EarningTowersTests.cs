using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Towers that bring mana, in a battle without other income.</summary>
public sealed class EarningTowersTests
{
    private static float Stat(int tower, string key) => Content.Config.TowersConfig.GetConfigByTowerId(tower).CalculateAttributesForKey(key, 1);

    private static float Mana(Entity team) => team.Get<Mana>().Value;

    [Fact]
    public void Lab_pays_after_each_interval()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Lab, TowerIds.Lab, TowerIds.Lab, TowerIds.Lab, TowerIds.Lab]);
        battle.Buy();
        var before = Mana(battle.User);
        battle.Step(Stat(TowerIds.Lab, "AutoAttackInterval") - 0.3f);
        Assert.Equal(before, Mana(battle.User));
        battle.Step(Stat(TowerIds.Lab, "AutoAttackInterval") + 0.5f);
        Assert.Equal(before + 2 * Stat(TowerIds.Lab, "MutagenMiningPerTick"), Mana(battle.User));
    }
}
