/*
 * Checks the skill of the hero Genius: the robot that stops enemies, the mines it leaves and the
 * drones that come with bought towers. A test uses the skill or buys towers in its own
 * HeadlessBattle, steps time forward and reads the components of skill, towers and units. Giant,
 * Way and Share come from the Giants class.
 */
using System.Numerics;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Config;
using Xunit;
using static Corvane.Tests.Battle.Heroes.Giants;

namespace Corvane.Tests.Battle.Heroes;

public sealed class GeniusTests
{
    [Fact]
    public void The_robot_stops_the_enemies_while_towers_are_faster()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Genius);
        battle.Buy();
        var attack = battle.Towers()[0].Get<AbilityList>().AbilitiesEntities[0];
        var (first, second) = (Giant(battle), Giant(battle, walked: 1));
        // The control: a unit of the opponent's team must walk on while the user's robot holds the
        // other two.
        var other = Giant(battle, battle.Opponent);

        var skill = battle.UseHero();
        battle.Step(1);
        var (stopped, behind, free) = (Way(first), Way(second), Way(other));
        battle.Step(1);

        Assert.Equal(stopped, Way(first), 0.01f);
        Assert.InRange(Way(second), behind, stopped);
        Assert.True(Way(other) > free + 0.5f);
        Assert.True(attack.HasBuff<GeniusSpeedAttackBuff>());
        // An enemy that is stopped by the robot hits it every half second.
        Assert.InRange(skill.Get<GeniusRobotEffect>().FromTakeDamageTime, 0, 0.5f);

        battle.StepUntil(() => !skill.Has<IsHeroSkillActive>(), most: 3);
        battle.Step(1);
        Assert.True(Way(first) > stopped + 0.2f);
        Assert.False(attack.HasBuff<GeniusSpeedAttackBuff>());
    }

    [Fact]
    public void The_robot_leaves_mines_that_help_the_towers_and_hurt_the_enemies()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Genius, heroLevel: 20);
        battle.Buy();
        var attack = battle.Towers()[0].Get<AbilityList>().AbilitiesEntities[0];
        var first = Giant(battle, walked: 1);
        var skill = battle.UseHero();
        battle.StepUntil(() => !skill.Has<IsHeroSkillActive>());
        Assert.True(attack.HasBuff<GeniusMineDamageBuff>());

        battle.Step(1);
        // The tower still shoots, and the tolerance of 0.01, or 10,000 health, leaves room for
        // that.
        Assert.Equal(1 - Share(HeroIds.Genius, "GeniusMineDamage", 20), first.Get<HealthValue>().Value / 1e6f, 0.01f);
        Assert.False(attack.HasBuff<GeniusMineDamageBuff>());
        Assert.Empty(battle.All<GeniusMine>());
    }

    /// <param name="takesTime">
    /// Whether the oldest mine takes its usual time to explode. That is so at levels that allow only one mine; otherwise it explodes at once.
    /// </param>
    [Theory]
    [InlineData(20, false)]
    [InlineData(5, true)]
    public void A_mine_too_many_sets_off_the_oldest(int heroLevel, bool takesTime)
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Genius, heroLevel: heroLevel);
        // The loop below makes one mine more than this limit: with a limit of 1 it runs twice.
        var most = battle.User.Get<HeroSkillLink>().HeroSkillEntity.Get<GeniusRobotAbility>().MinePossibleCount;
        var mines = new List<Corvane.Ecs.Entity>();
        while (mines.Count <= most)
        {
            var skill = battle.UseHero();
            // The robot's time can be cut short only once its effect is on the skill.
            battle.StepUntil(() => skill.Has<GeniusRobotEffect>());
            // The robot's time ends before the first enemy comes.
            skill.Get<GeniusRobotEffect>().TimeLeft = 0.1f;
            battle.StepUntil(() => !skill.Has<IsHeroSkillActive>());
            // The newest mine is taken to be the last in the battle's order. So the list runs from
            // oldest to newest, and Skip(1) drops the oldest.
            mines.Add(battle.All<GeniusMine>().Last());
        }
        battle.Step(0.1f);
        // After 0.1 seconds a mine that takes its time is still there; after 0.3 it is gone in
        // both cases.
        Assert.Equal(mines.Skip(takesTime ? 0 : 1), battle.All<GeniusMine>());
        battle.Step(0.2f);
        Assert.Equal(mines.Skip(1), battle.All<GeniusMine>());
    }

    [Fact]
    public void A_drone_weakens_armour_until_it_is_passed()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Genius, heroLevel: 20);
        battle.User.Get<HeroSkillLink>().HeroSkillEntity.Get<GeniusRobotAbility>().DroneAppearProbabilityPercent = 1;
        battle.Buy();
        battle.Buy();
        var drone = Assert.Single(battle.All<GeniusDrone>());
        var unit = Giant(battle, walked: 0.1f);

        battle.StepUntil(() => unit.HasBuff<GeniusDroneDecreaseArmorEffect>(), most: 15);
        // The buff has only just come, so this distance is the edge of the drone's reach, not a
        // point well inside it.
        Assert.InRange(Vector3.Distance(unit.Get<PositionComponent>().Position, drone.Get<PositionComponent>().Position), 1, 1.2f);
        battle.StepUntil(() => drone.IsDisposed, most: 15);
        Assert.False(unit.HasBuff<GeniusDroneDecreaseArmorEffect>());
    }
}
