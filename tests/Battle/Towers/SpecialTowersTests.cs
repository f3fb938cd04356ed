using Corvane.Battle;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Towers with a way of their own, each by what its card says.</summary>
public sealed class SpecialTowersTests : IDisposable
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
        _stage.Play(2.5f * Stat(TowerIds.Chemist, "AutoAttackInterval"));
        Assert.Equal(3 * Stat(TowerIds.Chemist, "ChemistArmorBuff"), unit.GetBuff<NcChemistArmorBuff>()!.Value.ArmorValue, 0.0001);
        _stage.Play(60);
        Assert.Equal(-1, unit.GetBuff<NcChemistArmorBuff>()!.Value.ArmorValue, 0.0001);
        var before = unit.Get<HealthValue>().Value;
        _stage.Play(Stat(TowerIds.Chemist, "AutoAttackInterval"));
        Assert.Equal(2 * Stat(TowerIds.Chemist, "PhysicalDamageValue"), before - unit.Get<HealthValue>().Value, 0.2);
    }

    [Fact]
    public void General_trades_places_cures_and_rests()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.General, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["28_1_1"]);
        var (general, boy) = BuyBoth(battle, TowerIds.General, TowerIds.Boy);
        var (from, to) = (Place(general), Place(boy));
        var ability = boy.Get<AbilityList>().AbilitiesEntities[0];
        ability.AddBuff(new NcPredictorCurse());

        var target = boy.Get<TransformComponent>().Position;
        battle.DragTower(general, new(target.X, target.Y));

        Assert.Equal((to, from), (Place(general), Place(boy)));
        Assert.Equal((general, boy), (to.TowerOnPlace(), from.TowerOnPlace()));
        Assert.Equal(target, general.Get<TransformComponent>().Position);
        Assert.False(ability.HasBuff<NcPredictorCurse>());
        Assert.Equal(0.3f, ability.GetBuff<GeneralTalent_1_1_AddDamageBuff>()!.Value.Value);
        battle.DragTower(general, new(0, 0));
        Assert.Equal(target, general.Get<TransformComponent>().Position);
        Assert.True(general.Get<AbilityList>().AbilitiesEntities[0].Has<FrozenTowerState>());
        battle.Step(6.5f);
        Assert.False(general.Has<FrozenTowerState>() || general.Get<AbilityList>().AbilitiesEntities[0].Has<FrozenTowerState>());

        static Entity Place(Entity tower) => tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
    }

    [Fact]
    public void Spy_raises_any_tower_and_shields_it()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Spy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["18_1_1"]);
        var (spy, boy) = BuyBoth(battle, TowerIds.Spy, TowerIds.Boy);
        var target = boy.Get<TransformComponent>().Position;
        battle.DragTower(spy, new(target.X, target.Y));
        var raised = battle.Towers().Single(tower => tower.Get<TowerTier>().Tier == 2);
        Assert.Equal(TowerIds.Boy, raised.Get<TowerTypeId>().Id);
        Assert.True(raised.Has<AbilityProtectionAvailableTag>());
    }

    private static (Entity First, Entity Second) BuyBoth(HeadlessBattle battle, int first, int second)
    {
        Entity? Find(int id) => battle.Towers().FirstOrDefault(tower => tower.Get<TowerTypeId>().Id == id);
        battle.User.Get<Mana>().Value = 10_000;
        while (Find(first) is null || Find(second) is null) battle.Buy();
        return (Find(first)!, Find(second)!);
    }
}
