/*
 * Lets two towers shoot on a small stage and reads the health and buffs of their targets
 * afterwards. Expected damage and intervals come from the tower config through Stat, not from
 * literals. xUnit builds a new instance for each case, so no case sees the stage of another, and
 * Dispose closes it.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Config;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>The towers of the second rank, each by what its card says.</summary>
public sealed class RankTwoTowersTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    private static float Stat(int tower, string key) => Content.Config.TowersConfig.GetConfigByTowerId(tower).CalculateAttributesForKey(key, 1);

    [Theory]
    [InlineData("rhino", 0.1f)]
    [InlineData("sumo", 0.02f)]
    public void Sniper_finishes_whoever_is_nearly_done(string name, float share)
    {
        var damage = Stat(TowerIds.Sniper, "PhysicalDamageValue");
        var (weak, strong) = (_stage.Unit(2), _stage.Unit(1));
        foreach (var unit in new[] { weak, strong }) unit.Set(new UnitConfigLink { Config = Content.Config.ResourcesConfig.UnitsConfigs.FindByName(name) });
        _stage.Tower(TowerIds.Sniper);
        // A plain hit would leave 999 * share, which is 99.9 for the rhino and 19.98 for the sumo.
        // That is just under the limit, so the unit dies. The strong one keeps 1001 * share, or
        // 100.1 and 20.02, and lives.
        weak.Get<HealthValue>().Value = damage + 999 * share;
        _stage.Play(0.7f);
        Assert.Equal(0, weak.Get<HealthValue>().Value);
        weak.Dispose();
        strong.Get<HealthValue>().Value = damage + 1001 * share;
        _stage.Play(1.5f);
        Assert.Equal(1001 * share, strong.Get<HealthValue>().Value, 0.01);
    }

    [Fact]
    public void Chemist_melts_armour_down_to_a_floor()
    {
        var unit = _stage.Unit(1, health: 1e6f);
        _stage.Tower(TowerIds.Chemist);
        // Hits fall at 0, 1 and 2 intervals, so 2.5 intervals hold three of them.
        _stage.Play(2.5f * Stat(TowerIds.Chemist, "AutoAttackInterval"));
        Assert.Equal(3 * Stat(TowerIds.Chemist, "ChemistArmorBuff"), unit.GetBuff<NcChemistArmorBuff>()!.Value.ArmorValue, 0.0001);
        _stage.Play(60);
        Assert.Equal(-1, unit.GetBuff<NcChemistArmorBuff>()!.Value.ArmorValue, 0.0001);
        var before = unit.Get<HealthValue>().Value;
        _stage.Play(Stat(TowerIds.Chemist, "AutoAttackInterval"));
        // At the floor of -1 a hit takes twice the plain damage.
        Assert.Equal(2 * Stat(TowerIds.Chemist, "PhysicalDamageValue"), before - unit.Get<HealthValue>().Value, 0.2);
    }
}
