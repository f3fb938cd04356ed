/*
 * Plays short battles with the racketeer as the user's hero and checks what he does to mana and
 * enemies. Each test builds its own HeadlessBattle, calls UseHero or buys towers, moves the
 * simulated time on with Step or StepUntil, and then reads components of the teams, units and
 * puddles. The hero level decides which effects are there to be seen, so the expected numbers hold
 * for the level given to the constructor.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Xunit;
using static Corvane.Tests.Battle.Heroes.Giants;

namespace Corvane.Tests.Battle.Heroes;

public sealed class RacketeerTests
{
    [Fact]
    public void The_racketeer_takes_a_share_of_the_rivals_gains()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Racketeer);
        var (own, other) = (battle.User.Get<Mana>().Value, battle.Opponent.Get<Mana>().Value);
        battle.UseHero();
        foreach (var gain in new[] { 25, 3 })
        {
            // Rewards are raised by hand as events aimed at the opponent, so the sums below don't
            // depend on units that happen to die.
            var reward = battle.World.RaiseEvent(new ManaReward { Value = gain });
            reward.Set<ManaAddRequest>();
            reward.Set(battle.Opponent.Get<InTeam>());
        }
        battle.Step(0.1f);

        // The share comes from the hero's config, and the cast cuts it to whole mana. The expected
        // sums take nothing from the gain of 3, so a small reward must reach the rival whole.
        var stolen = (int)(25 * Content.Config.HeroesConfig.GetConfigByHeroId(HeroIds.Racketeer).CalculateAttributesForKey("StolenMutagen", 1));
        Assert.Equal(own + stolen, battle.User.Get<Mana>().Value);
        Assert.Equal(other + 25 - stolen + 3, battle.Opponent.Get<Mana>().Value);
        var state = battle.World.First<GameState>()!;
        state.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
        // Ten paused seconds must not use up the effect, while 8 seconds of play after the pause
        // must end it.
        battle.Step(10);
        Assert.True(battle.Opponent.Has<RacketeerStealManaEffect>());
        state.Set<PauseDisableRequest>();
        battle.Step(8);
        Assert.False(battle.Opponent.Has<RacketeerStealManaEffect>());
    }

    [Fact]
    public void His_puddles_slow_the_enemies_and_make_them_pay_more()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Racketeer, heroLevel: 20);
        var unit = Giant(battle, walked: 1);
        battle.UseHero();
        battle.StepUntil(() => unit.HasBuff<RacketeerPuddleSlowEffect>(), most: 3);
        Assert.Equal(1.68f, unit.Get<ManaRewardMultiplier>().Value, 0.001f);

        // The multiplier has to return to exactly its neutral 1 once the slowing ends, or the unit
        // would go on paying more outside the puddle.
        battle.StepUntil(() => !unit.HasBuff<RacketeerPuddleSlowEffect>(), most: 8);
        Assert.Equal(1, unit.Get<ManaRewardMultiplier>().Value, 0.001f);
        Assert.True(unit.Get<HealthValue>().Value < 0.78e6f);
    }

    [Fact]
    public void A_second_puddle_adds_nothing_to_what_an_enemy_pays()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Racketeer, heroLevel: 20);
        var unit = Giant(battle, walked: 1);
        battle.UseHero();
        battle.UseHero();
        battle.StepUntil(() => battle.All<ColliderEffect>().Count() == 2, most: 3);
        // Both puddles exist by now; the extra tenth of a second lets the second one touch the
        // giant too. If their effects multiplied, the value would be 1.68 * 1.68, about 2.82.
        battle.Step(0.1f);
        Assert.Equal(1.68f, unit.Get<ManaRewardMultiplier>().Value, 0.001f);
        // One buff has run out and the other is still active. The end of the first must not take
        // away the surcharge that the second still justifies.
        battle.StepUntil(() => unit.GetBuffs().ToArray().OfType<RacketeerPuddleSlowEffect>().Count() == 1, most: 8);
        Assert.Equal(1.68f, unit.Get<ManaRewardMultiplier>().Value, 0.001f);
        battle.StepUntil(() => !battle.All<ColliderEffect>().Any(), most: 8);
        Assert.Equal(1, unit.Get<ManaRewardMultiplier>().Value, 0.001f);
    }

    /// <summary>At this level, the puddles only slow enemies down, so no other effect in them counts their time.</summary>
    [Fact]
    public void A_puddle_does_not_dry_up_during_a_pause()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Racketeer, heroLevel: 5);
        Giant(battle, walked: 1);
        battle.UseHero();
        battle.StepUntil(() => battle.All<ColliderEffect>().Any(), most: 3);
        battle.World.First<GameState>()!.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
        // Twenty seconds are well beyond the 8 in which the puddles of the test above have to
        // vanish, so a puddle whose time ran on in the pause would be missing here.
        battle.Step(20);
        Assert.Single(battle.All<ColliderEffect>());
    }

    [Fact]
    public void Who_spends_much_gets_towers_back_and_more_bags()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Racketeer, heroLevel: 20);
        var skill = battle.User.Get<HeroSkillLink>().HeroSkillEntity;
        // This is far more than the ten purchases cost, so none can fail for lack of mana.
        battle.User.Get<Mana>().Value = 10_000;
        for (var i = 0; i < 10; i++) battle.Buy();
        // The towers have cost 550 mana, of which some came back. After 410, a bag has flown, so the other 140 count for the next one.
        Assert.Equal(140, skill.Get<RacketeerSpending>().CurrentManaSpend);
        // Without a refund the balance would be 9,450 at best from this spending, so a higher one
        // shows that mana came back.
        Assert.True(battle.User.Get<Mana>().Value > 10_000 - 550);
        Assert.Contains(battle.All<Projectile>(), static shot => shot.Get<TowerTypeId>().Id == 0);
    }
}
