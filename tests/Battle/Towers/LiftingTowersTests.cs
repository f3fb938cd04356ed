using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Towers that are dropped on others to make them stronger.</summary>
public sealed class LiftingTowersTests
{
    /// <summary>Drops a tower of one kind on one of another.</summary>
    /// <returns>The ability of what comes out.</returns>
    private static Entity Lift(HeadlessBattle battle, int lifter, int lifted, int tier = 1)
    {
        Entity? Find(int id) => battle.Towers().FirstOrDefault(tower => tower.Get<TowerTypeId>().Id == id && tower.Get<TowerTier>().Tier == tier);
        battle.User.Get<Mana>().Value = 1e6f;
        while (Find(lifter) is null || Find(lifted) is null) battle.Buy();
        var target = Find(lifted)!.Get<TransformComponent>().Position;
        battle.DragTower(Find(lifter)!, new(target.X, target.Y));
        var outcome = battle.Towers().Single(tower => tower.Get<TowerTier>().Tier == tier + 1);
        Assert.Equal(lifted, outcome.Get<TowerTypeId>().Id);
        return outcome.Get<AbilityList>().AbilitiesEntities[0];
    }

    [Fact]
    public void Coach_lets_a_tower_sprint_and_feeds_it()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Coach, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["39_1_2"]);
        var trained = Lift(battle, TowerIds.Coach, TowerIds.Boy);
        Assert.Equal(0.35f, trained.GetBuff<NcCoachSpeedBuff>()!.Value.Value, 0.001);
        Assert.Equal(0.08f, trained.GetBuff<CoachTalent_1_2_EnergyBarBuff>()!.Value.Value, 0.001);
        battle.Step(10.5f);
        Assert.False(trained.HasBuff<NcCoachSpeedBuff>());
        Assert.True(trained.HasBuff<CoachTalent_1_2_EnergyBarBuff>());
    }

    [Theory]
    [InlineData(TowerIds.Boy, 1)]
    [InlineData(TowerIds.Predictor, 2)]
    public void Lady_inspires_her_favourites_twice_as_much(int lifted, int times)
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Lady, lifted, lifted, lifted, lifted]);
        var inspired = Lift(battle, TowerIds.Lady, lifted);
        Assert.Equal(times, inspired.Get<Buffs>().Buffers!.Count(buff => buff is NcLadyDamageBuff { Value: > 0.2f }));
        foreach (var team in battle.All<PlayerHealthValue>()) team.Get<PlayerHealthValue>().Value = 1000;
        Assert.InRange(battle.StepUntil(() => !inspired.HasBuff<NcLadyDamageBuff>()), 39.5f, 50);
    }
}
