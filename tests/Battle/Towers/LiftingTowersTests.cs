/*
 * Drops one tower on another in a full battle and checks what the merged tower gains. Lift does
 * the shared work: it buys until both towers are there, drags the first on the second and hands
 * back the ability of the outcome, on which the buffs are found. The tests then step the battle on
 * to see how long the effect lasts or what it does to an enemy.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests towers that the player drops on other kinds to make these stronger.</summary>
public sealed class LiftingTowersTests
{
    /// <summary>Buys towers until there is one of each kind, and drops the first on the second. Returns the ability of the merged tower.</summary>
    private static Entity Lift(HeadlessBattle battle, int lifter, int lifted)
    {
        // The mana keeps the buying loop from running dry. When both ids are the same, a lone
        // tower is found as lifter and as lifted, so the loop also goes on until these two differ.
        battle.User.Get<Mana>().Value = 1e6f;
        (Entity? Lifter, Entity? Lifted) pair;
        while ((pair = (Find(lifter).FirstOrDefault(), Find(lifted).LastOrDefault())) is (null, _) or (_, null) || pair.Lifter == pair.Lifted) battle.Buy();
        var target = pair.Lifted!.Get<TransformComponent>().Position;
        battle.DragTower(pair.Lifter!, new(target.X, target.Y));
        // The outcome is the only tower of tier 2 and keeps the kind of the one that was dropped
        // on, not that of the lifter.
        var outcome = battle.Towers().Single(tower => tower.Get<TowerTier>().Tier == 2);
        Assert.Equal(lifted, outcome.Get<TowerTypeId>().Id);
        return outcome.Get<AbilityList>().AbilitiesEntities[0];

        IEnumerable<Entity> Find(int id) => battle.Towers().Where(tower => tower.Get<TowerTypeId>().Id == id && tower.Get<TowerTier>().Tier == 1);
    }

    [Fact]
    public void Coach_lets_a_tower_sprint_and_feeds_it()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Coach, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["39_1_2"]);
        var trained = Lift(battle, TowerIds.Coach, TowerIds.Boy);
        Assert.Equal(0.35f, trained.GetBuff<NcCoachSpeedBuff>()!.Value.Value, 0.001);
        Assert.Equal(0.08f, trained.GetBuff<CoachTalent_1_2_EnergyBarBuff>()!.Value.Value, 0.001);
        // The sprint ends within 10.5 seconds, while the buff of the talent stays.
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
        // Twice as much means two buffs side by side and not one of double value, so they are
        // counted.
        Assert.Equal(times, inspired.Get<Buffs>().Buffers!.Count(buff => buff is NcLadyDamageBuff { Value: > 0.2f }));
        // With this much health neither side loses before the buff, which lasts some 40 seconds,
        // has run out.
        foreach (var team in battle.All<PlayerHealthValue>()) team.Get<PlayerHealthValue>().Value = 1000;
        Assert.InRange(battle.StepUntil(() => !inspired.HasBuff<NcLadyDamageBuff>()), 39.5f, 50);
    }

    [Fact]
    public void Operators_call_a_rocket_that_waits_for_an_enemy()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Operator, TowerIds.Operator, TowerIds.Operator, TowerIds.Operator, TowerIds.Operator]);
        Lift(battle, TowerIds.Operator, TowerIds.Operator);
        // Freezing the only tower left makes sure that the rocket alone can hurt the enemy.
        battle.Towers()[0].Get<AbilityList>().AbilitiesEntities[0].Set<FrozenTowerState>();
        // No enemy is there yet, so the rocket has to outlast this second.
        battle.Step(1);
        var unit = battle.Send("rhino");
        unit.Get<HealthValue>().Value = 1e5f;
        battle.Step(1);
        // The bounds are 564.3 and about 1122.3, around a base of 330 * 1.9 = 627.
        Assert.InRange(1e5f - unit.Get<HealthValue>().Value, 330 * 1.9f * 0.9f, 330 * 1.9f * 1.79f);
        var left = unit.Get<HealthValue>().Value;
        battle.Step(2);
        // An unchanged health after two more seconds shows that the rocket strikes once.
        Assert.Equal(left, unit.Get<HealthValue>().Value);
    }
}
