/*
 * Checks what heroes do in a simulated battle: when a skill may be used, what it does to units,
 * towers and mana, and what is left once it ends. A test makes its own HeadlessBattle, puts towers
 * or units in it, uses the skill, lets time pass with Step or StepUntil and then reads components
 * of the entities. Giant sends units with a million health, so the part of 1e6 that is gone can be
 * compared with Share, which takes a hero's damage from the config.
 */
using System.Numerics;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Effects;
using Corvane.Battle.Constructor.Places;
using Corvane.Battle.Heroes;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Tests.Battle.Constructor;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class HeroTests
{
    [Fact]
    public void A_skill_loads_before_each_use()
    {
        using var battle = new HeadlessBattle();
        var skill = battle.User.Get<HeroSkillLink>().HeroSkillEntity;
        // No hero is named above, so the ranges below hold only as long as the battle's default
        // hero reloads in the time of Genius.
        var reload = Content.Config.HeroesConfig.GetConfigByHeroId(HeroIds.Genius).AbilityReloadTime;
        skill.RequestSkill();
        battle.Step(0.1f);
        Assert.False(skill.Has<IsHeroSkillActive>());

        // StepUntil returns the time that passed. The step above has already used 0.1 of the
        // reload, so the result lies a little under the full time.
        Assert.InRange(battle.StepUntil(() => skill.Get<HeroSkillUi>().Interactable), reload - 1, reload);
        // Two requests before the same step must count as one use, which UseCount shows below.
        skill.RequestSkill();
        skill.RequestSkill();
        battle.Step(0.1f);

        Assert.True(skill.Has<IsHeroSkillActive>());
        Assert.Equal(1, skill.Get<HeroSkill>().UseCount);
        Assert.False(skill.Get<HeroSkillUi>().Interactable);
        Assert.InRange(skill.GetReloadTimeLeft(), reload - 1, reload);
    }

    [Fact]
    public void An_effect_of_a_skill_waits_until_the_skill_is_used()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Hail);
        var skill = battle.User.Get<HeroSkillLink>().HeroSkillEntity;
        var performed = new List<string>();
        NodeConfig Note(string name) => new Step(_ => performed.Add(name));
        skill.Set(new FirstHeroSkillAbilityEffectConfig(Note("first")).Build(battle.Get<IBuildContext>()));
        skill.Set(new SecondHeroSkillAbilityEffectConfig(Note("second")).Build(battle.Get<IBuildContext>()));
        // The request for the second effect comes while the skill is not in use. It has to be
        // kept, not dropped: the step leaves the list empty, and UseHero then performs it, without
        // the first effect.
        skill.Set<PerformSecondHeroSkillAbilityEffect>();
        battle.Step(0.1f);
        Assert.Empty(performed);
        battle.UseHero();
        Assert.Equal(["second"], performed);
        skill.Set<PerformFirstHeroSkillAbilityEffect>();
        battle.Step(0.1f);
        Assert.Equal(["second", "first"], performed);
    }

    [Fact]
    public void What_a_hero_hits_was_hit_by_no_tower()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Hail);
        // No tower is bought, so only the hero can lower this unit's health. It has enough to
        // outlive the hit and be looked at afterwards.
        var unit = Giant(battle);
        var health = unit.Get<HealthValue>().Value;
        battle.UseHero();
        battle.StepUntil(() => unit.Get<HealthValue>().Value < health, most: 10);
        Assert.False(unit.Has<LastHitTowerId>());
    }

    [Fact]
    public void The_robot_stops_the_enemies_while_towers_are_faster()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Genius);
        battle.Buy();
        var attack = battle.Towers()[0].Get<AbilityList>().AbilitiesEntities[0];
        // The second unit is sent when the first has already gone more than 2, and the first walks
        // on meanwhile. So the first stays in front.
        var (first, second) = (Giant(battle), Giant(battle, walked: 1));
        // This unit has the opponent as its team. The user's robot must not stop it, so it shows
        // how far a free unit gets.
        var other = Giant(battle, battle.Opponent);

        var skill = battle.UseHero();
        battle.Step(1);
        var (stopped, behind, free) = (Way(first), Way(second), Way(other));
        battle.Step(1);

        Assert.Equal(stopped, Way(first), 0.01f);
        // The second may still close up from behind, but it must not overtake the one that stands.
        Assert.InRange(Way(second), behind, stopped);
        Assert.True(Way(other) > free + 0.5f);
        Assert.True(attack.HasBuff<GeniusSpeedAttackBuff>());
        // Who is stopped beats it every half second.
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
        // The buff is looked at as soon as the skill ends, while the mine still lies there. A
        // second later the mine has gone off, and the buff must be gone with it.
        Assert.True(attack.HasBuff<GeniusMineDamageBuff>());

        battle.Step(1);
        // Health starts at 1e6, so dividing by that gives the part that is left. The tower keeps
        // its damage in this test; the tolerance of 0.01, or 10,000 health, leaves room for its
        // shots.
        Assert.Equal(1 - Share(HeroIds.Genius, "GeniusMineDamage", 20), first.Get<HealthValue>().Value / 1e6f, 0.01f);
        Assert.False(attack.HasBuff<GeniusMineDamageBuff>());
        Assert.Empty(battle.All<GeniusMine>());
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
        // The wait ends as soon as the buff is there, so this is the edge of the drone's reach.
        // The lower limit of 1 shows that the unit is caught on its way in, not beside the drone.
        Assert.InRange(Vector3.Distance(unit.Get<PositionComponent>().Position, drone.Get<PositionComponent>().Position), 1, 1.2f);
        battle.StepUntil(() => drone.IsDisposed, most: 15);
        Assert.False(unit.HasBuff<GeniusDroneDecreaseArmorEffect>());
    }

    /// <summary>
    /// At level 1 the skill strengthens three of the four towers and takes the damage share once.
    /// At level 20 it strengthens all four and takes one and a half times the share.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 1)]
    [InlineData(20, 4, 1.5f)]
    public void The_doctor_strengthens_towers_and_blasts_the_road(int level, int towers, float waves)
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Doctor, heroLevel: level);
        for (var i = 0; i < 4; i++) battle.Buy();
        // Get returns a reference, so this overwrites the damage stored in the ability. With no
        // damage from towers, the health the unit loses is the hero's doing.
        foreach (var tower in battle.Towers())
            foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities) ability.Get<NcDamageValue>() = default;
        var attacks = battle.Towers().Select(tower => tower.Get<AbilityList>().AbilitiesEntities[0]).ToList();
        var unit = Giant(battle, walked: 1);

        var skill = battle.UseHero();
        battle.Step(1.9f);
        Assert.Equal(towers, attacks.Count(attack => attack.HasBuff<NcMinerBuff>()));
        battle.StepUntil(() => !skill.Has<IsHeroSkillActive>(), most: 3);
        battle.Step(4);
        Assert.Equal(waves * Share(HeroIds.Doctor, "DoctorDamage", level), 1 - unit.Get<HealthValue>().Value / 1e6f, 0.002f);

        battle.Step(8);
        Assert.DoesNotContain(attacks, attack => attack.HasBuff<NcMinerBuff>());
        // Collections with a TowerEntityLink belong to towers and may stay. Any other would be a
        // leftover of the skill.
        Assert.DoesNotContain(battle.All<EntityCollection>(), static made => !made.Has<TowerEntityLink>());
    }

    [Fact]
    public void Rockets_follow_the_first_enemies_and_fly_even_without_any()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Hail, heroLevel: 10);
        Entity[] units = [Giant(battle, walked: 2), Giant(battle, walked: 0.1f)];
        battle.UseHero();
        // No unit was sent with the opponent as its team, so this use covers rockets that have
        // nobody to follow. They too must vanish in the wait below.
        battle.UseHero(battle.Opponent);
        battle.StepUntil(() => units[0].Has<NcStunFlag>(), most: 3);
        Assert.True(units[0].HasBuff<HailRocketArmorBuff>());

        battle.StepUntil(() => !battle.All<Projectile>().Any(), most: 3);
        battle.Step(0.1f);
        // Four rockets for two enemies.
        foreach (var unit in units) Assert.Equal(1 - 2 * Share(HeroIds.Hail, "damage", 10), unit.Get<HealthValue>().Value / 1e6f, 0.001f);
        battle.Step(8);
        Assert.False(units[0].HasBuff<HailRocketArmorBuff>());
    }

    [Fact]
    public void Some_bought_towers_begin_with_a_rocket()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Hail, heroLevel: 20);
        Giant(battle, walked: 1);
        battle.User.Get<Mana>().Value = 1000;
        for (var i = 0; i < 10; i++) battle.Buy();
        var skill = battle.User.Get<HeroSkillLink>().HeroSkillEntity;
        Assert.InRange(skill.Get<HailTowerRocketDiminishing>().SpawnCount, 1, 8);
    }

    [Fact]
    public void The_racketeer_takes_a_share_of_the_rivals_gains()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Racketeer);
        var (own, other) = (battle.User.Get<Mana>().Value, battle.Opponent.Get<Mana>().Value);
        battle.UseHero();
        foreach (var gain in new[] { 25, 3 })
        {
            var reward = battle.World.RaiseEvent(new ManaReward { Value = gain });
            reward.Set<ManaAddRequest>();
            reward.Set(battle.Opponent.Get<InTeam>());
        }
        battle.Step(0.1f);

        // Of the 25 the user gets 4 and the opponent keeps 21. The gain of 3 stays whole. Together
        // that is 4 + 24 = 28, the sum of both gains.
        Assert.Equal(own + 4, battle.User.Get<Mana>().Value);
        Assert.Equal(other + 21 + 3, battle.Opponent.Get<Mana>().Value);
        var state = battle.World.First<GameState>()!;
        // The steal must not run out during a pause. If time ran on, 10 seconds would end it, for
        // it is gone 8 seconds after the pause.
        state.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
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
        battle.Step(0.1f);
        // Still the rate of one puddle. Multiplied twice it would be 1.68 * 1.68, about 2.82;
        // added twice it would be 2.36.
        Assert.Equal(1.68f, unit.Get<ManaRewardMultiplier>().Value, 0.001f);
        battle.StepUntil(() => !battle.All<ColliderEffect>().Any(), most: 8);
        Assert.Equal(1, unit.Get<ManaRewardMultiplier>().Value, 0.001f);
    }

    /// <summary>His first puddles only slow: nothing else in them counts time.</summary>
    [Fact]
    public void A_puddle_does_not_dry_up_during_a_pause()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Racketeer, heroLevel: 5);
        Giant(battle, walked: 1);
        battle.UseHero();
        battle.StepUntil(() => battle.All<ColliderEffect>().Any(), most: 3);
        battle.World.First<GameState>()!.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
        battle.Step(20);
        Assert.Single(battle.All<ColliderEffect>());
    }

    [Theory]
    [InlineData(HeroIds.Juliet)]
    [InlineData(HeroIds.Nun)]
    public void Who_helps_towers_waits_for_one(int hero)
    {
        using var battle = new HeadlessBattle(hero: hero);
        var skill = battle.User.Get<HeroSkillLink>().HeroSkillEntity;
        // With the reload out of the way, only the missing tower can hold the skill back.
        skill.Get<HeroSkillCooldown>().RemainingTime = 0;
        battle.Step(0.1f);
        Assert.False(skill.Get<HeroSkillUi>().Interactable);
        battle.Buy();
        Assert.True(skill.Get<HeroSkillUi>().Interactable);
    }

    [Fact]
    public void Who_spends_much_gets_towers_back_and_more_bags()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Racketeer, heroLevel: 20);
        var skill = battle.User.Get<HeroSkillLink>().HeroSkillEntity;
        battle.User.Get<Mana>().Value = 10_000;
        for (var i = 0; i < 10; i++) battle.Buy();
        // 550 for the towers, of which some came back; 410 let a bag fly.
        Assert.Equal(140, skill.Get<RacketeerSpending>().CurrentManaSpend);
        Assert.True(battle.User.Get<Mana>().Value > 10_000 - 550);
        // The tower type 0 tells the bag from what the towers shoot, as they fire projectiles of
        // their own.
        Assert.Contains(battle.All<Projectile>(), static shot => shot.Get<TowerTypeId>().Id == 0);
    }

    [Fact]
    public void The_pilot_bombs_the_road_and_opens_his_boxes()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Pilot, heroLevel: 20);
        battle.User.Get<PlayerHealthValue>().Value = 100;
        var unit = Giant(battle, walked: 4);
        battle.UseHero();
        battle.StepUntil(() => unit.HasBuff<CarpetBombingSlowdownBuff>(), most: 1);
        var bomb = Share(HeroIds.Pilot, "damage", 20);
        // The wait ends with the first slowdown. By then one bomb has hit, or two; the 0.001 at
        // both ends allows for rounding.
        Assert.InRange(unit.Get<HealthValue>().Value / 1e6f, 1 - 2 * bomb - 0.001f, 1 - bomb + 0.001f);

        battle.Step(3);
        for (var flight = 1; flight < 8; flight++)
        {
            battle.UseHero();
            battle.Step(3);
        }
        // Three boxes a flight. Each is opened before another place gets one.
        var phases = battle.All<TowerPlaceEffects>().Select(static place => ((PilotSupportBoxTowerPlaceEffect)place.Get<TowerPlaceEffects>().Effects[0]).PhaseNumber);
        // One flight before the loop and seven in it drop 8 * 3 = 24 boxes, and each adds one to a
        // phase.
        Assert.Equal(24, phases.Sum());
        battle.Buy();
        battle.Buy();
        battle.UseHero();
        var attacks = battle.Towers().Select(static tower => tower.Get<AbilityList>().AbilitiesEntities[0]).ToList();
        Assert.Contains(attacks, static attack => attack.HasBuff<SupportBoxDamageBuff>() && attack.HasBuff<SupportBoxAttackBuff>());
    }

    [Fact]
    public void A_bubble_stays_at_its_place_and_helps_whoever_stands_there()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Juliet, heroLevel: 5);
        battle.Buy();
        battle.Buy();
        battle.UseHero();
        battle.StepUntil(() => battle.Towers().Any(IsInside), most: 2);
        // Single throws unless exactly one tower fits, so the bubble must cover one of the two and
        // leave the other out.
        var (inside, outside) = (battle.Towers().Single(IsInside), battle.Towers().Single(static tower => !IsInside(tower)));
        Assert.True(inside.Has<AbilityProtection>());

        // The bubble belongs to the place, so after the swap the buffs have to change towers.
        inside.SwapPlaces(outside);
        battle.Step(0.1f);
        Assert.Equal((false, true), (IsInside(inside), IsInside(outside)));
        battle.Step(14);
        Assert.False(IsInside(outside));

        static bool IsInside(Entity tower) =>
            tower.Get<AbilityList>().AbilitiesEntities[0] is var attack && attack.HasBuff<BubbleGumDamageBuff>() && attack.HasBuff<BubbleGumCritBuff>();
    }

    [Fact]
    public void Lightning_strikes_the_first_enemy_and_leaps_to_the_next()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Nun, heroLevel: 5);
        battle.Buy();
        battle.Towers()[0].Get<AbilityList>().AbilitiesEntities[0].Get<NcDamageValue>() = default;
        Entity[] units = [Giant(battle, walked: 0.8f), Giant(battle, walked: 0.1f)];
        battle.UseHero();
        battle.Step(4.4f);
        // Five strikes fall in the 4.4 seconds, and the second unit gets 0.54 of each. If a strike
        // took 0.02, the first would lose 0.1 and the second 0.054.
        var strikes = 5 * Share(HeroIds.Nun, "damage", 5);
        Assert.Equal(strikes, 1 - units[0].Get<HealthValue>().Value / 1e6f, 0.001f);
        Assert.Equal(strikes * 0.54f, 1 - units[1].Get<HealthValue>().Value / 1e6f, 0.001f);
    }

    [Fact]
    public void The_monster_meets_every_enemy_once_and_shoves_it_back()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Franklinstone);
        var unit = Giant(battle, walked: 4);
        battle.UseHero();
        // Holds the farthest point reached. It starts at 0, so the first check cannot count as a
        // shove. With distances of 4.50, 4.52 and 3.92 the wait ends at the last, and 4.52 is
        // kept.
        var before = 0f;
        battle.StepUntil(() =>
        {
            var isShoved = Way(unit) < before;
            before = Math.Max(before, Way(unit));
            return isShoved;
        }, most: 6);
        Assert.Equal(before - 0.6f, Way(unit), 0.1f);
        // Leaves time for a second hit, which must not come: the unit has lost a single share.
        battle.Step(4);
        Assert.Equal(1 - Share(HeroIds.Franklinstone, "damage", 1), unit.Get<HealthValue>().Value / 1e6f, 0.001f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    [InlineData(8)]
    public void Both_heroes_work_in_a_battle_and_nothing_of_them_stays(int hero)
    {
        using var battle = new HeadlessBattle(hero: hero, heroLevel: 20);
        for (var i = 0; i < 4; i++)
            foreach (var team in new[] { battle.User, battle.Opponent }) battle.Buy(team);
        battle.Step(10);
        var skills = new[] { battle.UseHero(), battle.UseHero(battle.Opponent) };
        Assert.All(skills, static skill => Assert.True(skill.Has<IsHeroSkillActive>()));

        battle.Step(25);
        Assert.All(skills, static skill => Assert.False(skill.Has<IsHeroSkillActive>()));
        // What deals a skill's damage names that skill as its source. Entities with HeroSkill are
        // skills themselves and may stay; anything else that still points to one is a leftover.
        Assert.DoesNotContain(battle.All<NsSourceDamageLink>(), made => !made.Has<HeroSkill>() && skills.Contains(made.Get<NsSourceDamageLink>().Source));
    }

    /// <summary>What a hero takes from an enemy's health.</summary>
    private static float Share(int hero, string damage, int level) => Content.Config.HeroesConfig.GetConfigByHeroId(hero).CalculateAttributesForKey(damage, level) / 100;

    private static float Way(Entity unit) => unit.Get<PassedDistance>().Distance;

    /// <summary>
    /// Sets the health right after sending, then steps the whole battle until the unit is past the
    /// given distance. Other units walk on and towers shoot during that wait, so the unit that
    /// shall lead has to be sent first.
    /// </summary>
    private static Entity Giant(HeadlessBattle battle, Entity? team = null, float walked = 2)
    {
        var unit = battle.Send("walker", team);
        unit.Set(new HealthValue { StartValue = 1e6f, Value = 1e6f });
        battle.StepUntil(() => Way(unit) > walked);
        return unit;
    }
}
