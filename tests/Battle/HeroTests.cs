using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Heroes;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class HeroTests
{
    [Fact]
    public void A_skill_loads_before_each_use()
    {
        using var battle = new HeadlessBattle();
        var skill = battle.User.Get<HeroSkillLink>().HeroSkillEntity;
        skill.RequestSkill();
        battle.Step(0.1f);
        Assert.False(skill.Has<IsHeroSkillActive>());

        Assert.InRange(battle.StepUntil(() => skill.Get<HeroSkillUi>().Interactable), 27, 28);
        skill.RequestSkill();
        skill.RequestSkill();
        battle.Step(0.1f);

        Assert.True(skill.Has<IsHeroSkillActive>());
        Assert.Equal(1, skill.Get<HeroSkill>().UseCount);
        Assert.False(skill.Get<HeroSkillUi>().Interactable);
        Assert.InRange(skill.GetReloadTimeLeft(), 27, 28);
    }

    [Fact]
    public void The_robot_stops_the_enemies_while_towers_are_faster()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Genius);
        battle.Buy();
        var attack = battle.Towers()[0].Get<AbilityList>().AbilitiesEntities[0];
        var (first, second) = (Giant(battle), Giant(battle, walked: 1));
        var other = Giant(battle, battle.Opponent);

        var skill = battle.UseHero();
        battle.Step(1);
        var (stopped, behind, free) = (Way(first), Way(second), Way(other));
        battle.Step(2);

        Assert.Equal(stopped, Way(first), 0.01f);
        Assert.InRange(Way(second), behind, stopped);
        Assert.True(Way(other) > free + 0.5f);
        Assert.True(attack.HasBuff<GeniusSpeedAttackBuff>());

        battle.StepUntil(() => !skill.Has<IsHeroSkillActive>(), most: 3);
        battle.Step(1);
        Assert.True(Way(first) > stopped + 0.2f);
        Assert.False(attack.HasBuff<GeniusSpeedAttackBuff>());
    }

    private static float Way(Entity unit) => unit.Get<PassedDistance>().Distance;

    private static Entity Giant(HeadlessBattle battle, Entity? team = null, float walked = 2)
    {
        var unit = battle.Send("walker", team);
        unit.Set(new HealthValue { StartValue = 1e6f, Value = 1e6f });
        battle.StepUntil(() => Way(unit) > walked);
        return unit;
    }
}
