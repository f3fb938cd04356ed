/*
 * Checks when hero skills may be used and what they do to units, towers, places and mana. A test
 * makes its own HeadlessBattle, adds towers with Buy or Place and units with Giant, uses the
 * skill, steps time forward and then reads components. Several effects belong to a tower's place
 * and not to the tower, so some tests swap towers and look at who has the buffs. Lost health is
 * measured as a part of 1e6 against Share, which reads the config.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Heroes;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using Corvane.Tests.Battle.Constructor;
using Xunit;
using static Corvane.Tests.Battle.Heroes.Giants;

namespace Corvane.Tests.Battle.Heroes;

public sealed class HeroTests
{
    [Fact]
    public void A_skill_loads_before_each_use()
    {
        using var battle = new HeadlessBattle();
        var skill = battle.User.Get<HeroSkillLink>().HeroSkillEntity;
        // The battle is made without naming a hero, so its default hero must have the reload time
        // of Genius.
        var reload = Content.Config.HeroesConfig.GetConfigByHeroId(HeroIds.Genius).AbilityReloadTime;
        skill.RequestSkill();
        battle.Step(0.1f);
        Assert.False(skill.Has<IsHeroSkillActive>());

        Assert.InRange(battle.StepUntil(() => skill.Get<HeroSkillUi>().Interactable), reload - 1, reload);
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
        // Asked for before the skill is used, this effect has to wait and not get lost: UseHero
        // performs it later, and only it.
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
        var unit = Giant(battle);
        var health = unit.Get<HealthValue>().Value;
        battle.UseHero();
        battle.StepUntil(() => unit.Get<HealthValue>().Value < health, most: 10);
        Assert.False(unit.Has<LastHitTowerId>());
    }

    /// <summary>
    /// Of four towers, level 1 strengthens three and level 20 all. The damage share is taken once
    /// at level 1 and one and a half times at level 20.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 1)]
    [InlineData(20, 4, 1.5f)]
    public void The_doctor_strengthens_towers_and_blasts_the_road(int level, int towers, float waves)
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Doctor, heroLevel: level);
        for (var i = 0; i < 4; i++) battle.Buy();
        // Get returns a reference, so the stored damage becomes zero and the towers take nothing
        // from the unit that is measured.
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
        Assert.DoesNotContain(battle.All<EntityCollection>(), static made => !made.Has<TowerEntityLink>());
    }

    [Fact]
    public void Rockets_follow_the_first_enemies_and_fly_even_without_any()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Hail, heroLevel: 10);
        Entity[] units = [Giant(battle, walked: 2), Giant(battle, walked: 0.1f)];
        battle.UseHero();
        // The opponent's rockets find no unit on their side. They must still fly and vanish, or
        // the wait for the last projectile would fail.
        battle.UseHero(battle.Opponent);
        battle.StepUntil(() => units[0].Has<NcStunFlag>(), most: 3);
        Assert.True(units[0].HasBuff<HailRocketArmorBuff>());

        battle.StepUntil(() => !battle.All<Projectile>().Any(), most: 3);
        battle.Step(0.1f);
        // Four rockets for two enemies.
        foreach (var unit in units) Assert.Equal(1 - 2 * Share(HeroIds.Hail, "HailDamage", 10), unit.Get<HealthValue>().Value / 1e6f, 0.001f);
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
        // Chance decides, so a range is checked: of ten purchases at least one brings a rocket and
        // at least two bring none.
        Assert.InRange(skill.Get<HailTowerRocketDiminishing>().SpawnCount, 1, 8);
    }

    [Theory]
    [InlineData(HeroIds.Juliet)]
    [InlineData(HeroIds.Nun)]
    public void Who_helps_towers_waits_for_one(int hero)
    {
        using var battle = new HeadlessBattle(hero: hero);
        var skill = battle.User.Get<HeroSkillLink>().HeroSkillEntity;
        // Without the reload, the missing tower is the only thing that holds the skill back.
        skill.Get<HeroSkillCooldown>().RemainingTime = 0;
        battle.Step(0.1f);
        Assert.False(skill.Get<HeroSkillUi>().Interactable);
        battle.Buy();
        Assert.True(skill.Get<HeroSkillUi>().Interactable);
    }

    [Fact]
    public void A_merge_of_the_only_towers_stops_no_skill()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Nun);
        var skill = battle.User.Get<HeroSkillLink>().HeroSkillEntity;
        // ToList places both towers now and keeps where they stand, since the touches below need
        // both positions before the first frame.
        var places = Enumerable.Range(0, 2).Select(column => battle.Place(TowerIds.Boy, column, 0).Get<TransformComponent>().Position).ToList();
        // Each number is the touch of one frame: press on the first tower, hold over the second
        // for two frames, then -1 for no touch. The towers merge, and in no frame may the skill be
        // forbidden, though this hero needs a tower.
        foreach (var place in new[] { 0, 1, 1, -1, -1, -1 })
        {
            battle.Touch = place < 0 ? null : new(places[place].X, places[place].Y);
            battle.Step(battle.Frame);
            Assert.False(skill.Has<IsHeroSkillForbidden>());
        }
        Assert.Single(battle.Towers());
    }

    [Fact]
    public void The_pilot_bombs_the_road_and_opens_his_boxes()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Pilot, heroLevel: 20);
        battle.User.Get<PlayerHealthValue>().Value = 100;
        var unit = Giant(battle, walked: 4);
        battle.UseHero();
        battle.StepUntil(() => unit.HasBuff<CarpetBombingSlowdownBuff>(), most: 1);
        var bomb = Share(HeroIds.Pilot, "PilotDamage", 20);
        Assert.InRange(unit.Get<HealthValue>().Value / 1e6f, 1 - 2 * bomb - 0.001f, 1 - bomb + 0.001f);

        battle.Step(3);
        // Fills the whole field row by row, so that whichever place gets a box has a tower on it.
        // Were there 5 columns, i = 7 would be column 2 in row 1.
        for (var i = 0; i < GameConstants.TowerPlacesTotal; i++)
            battle.Place(TowerIds.Boy, i % GameConstants.TowerPlacesCols, i / GameConstants.TowerPlacesCols);
        // The flight before the loop counts as number 0. Integer division makes the expected
        // number of faster towers 3, 3, 6, 6, 9, 9 and 12 for flights 1 to 7.
        for (var flight = 1; flight < 8; flight++)
        {
            battle.UseHero();
            battle.Step(3);
            // Every second flight opens three boxes. Their towers are faster at once, and again at each later flight.
            Assert.Equal((flight + 1) / 2 * 3, battle.Towers().Count(IsFaster));
        }
        // Three boxes a flight. Each is opened before another place gets one.
        var phases =
            battle.All<TowerPlaceEffects>().Select(static place => ((PilotSupportBoxTowerPlaceEffect)place.Get<TowerPlaceEffects>().Effects[0]).PhaseNumber);
        Assert.Equal(24, phases.Sum());

        static bool IsFaster(Entity tower) =>
            tower.Get<AbilityList>().AbilitiesEntities[0] is var attack
            && attack.HasBuff<SupportBoxDamageBuff>() && attack.HasBuff<SupportBoxAttackBuff>();
    }

    [Fact]
    public void A_bubble_stays_at_its_place_and_helps_whoever_stands_there()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Juliet, heroLevel: 5);
        battle.Buy();
        battle.Buy();
        battle.UseHero();
        battle.StepUntil(() => battle.Towers().Any(IsInside), most: 2);
        // The wait above ends with the buffs; this step gives the protection time to be there as
        // well.
        battle.Step(0.1f);
        var (inside, outside) = (battle.Towers().Single(IsInside), battle.Towers().Single(static tower => !IsInside(tower)));
        Assert.True(inside.Has<AbilityProtection>());

        inside.SwapPlaces(outside);
        battle.Step(0.1f);
        Assert.Equal((false, true), (IsInside(inside), IsInside(outside)));
        battle.Step(14);
        Assert.False(IsInside(outside) || outside.Has<AbilityProtection>());

        static bool IsInside(Entity tower) =>
            tower.Get<AbilityList>().AbilitiesEntities[0] is var attack && attack.HasBuff<BubbleGumDamageBuff>() && attack.HasBuff<BubbleGumCritBuff>();
    }

    [Fact]
    public void The_best_tower_is_one_that_fights()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Lab, TowerIds.Boy, 3, 5, 6], hero: HeroIds.Juliet);
        // The lab is placed first, so a choice by order of placing would take it and fail the
        // test.
        battle.Place(TowerIds.Lab, 0, 0);
        var boy = battle.Place(TowerIds.Boy, 1, 0);
        battle.UseHero();
        battle.StepUntil(() => battle.All<TowerPlaceEffects>().Any(), most: 2);
        Assert.Equal(boy.Get<TowerPlaceEntityLink>().TowerPlaceEntity, battle.All<TowerPlaceEffects>().Single());
    }

    /// <summary>
    /// The gifts are the number of places that get a buff, and after is how long the towers keep
    /// swapping. With one gift, the first tower has it and the second does not. A gift lasts 1
    /// second, so after 1.5 nobody has one.
    /// </summary>
    [Theory]
    [InlineData(2, 0.5f, 1, 1)]
    [InlineData(1, 0.5f, 1, 0)]
    [InlineData(1, 1.5f, 0, 0)]
    public void Towers_that_trade_places_all_the_time_have_what_their_place_gives(int gifts, float after, params int[] expected)
    {
        using var battle = new HeadlessBattle();
        Entity[] towers = [battle.Place(TowerIds.Boy, 0, 0), battle.Place(TowerIds.Boy, 1, 0)];
        var gift = new PlaceBuffs(new FranklinstoneTowerPlaceEffect())
            .With<BubbleGumDamageBuff>(new ConstantBuff { Buff = new BubbleGumDamageBuff { Value = 1 } });
        // Take(1) lays the gift only on the place where the first tower stands at the start.
        foreach (var tower in towers.Take(gifts))
            new ManyNodeConfig().Then(gift.LayTemporarily(Values.Value(1))).Build(battle.Get<IBuildContext>())
                .Perform(tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity);

        // One turn swaps twice and steps a frame after each swap, so it lasts two frames and ends
        // with both towers back where they began. That is why the expected counts can name a tower
        // and not a place.
        for (var time = 0f; time < after; time += 2 * battle.Frame)
            for (var i = 0; i < 2; i++)
            {
                towers[0].SwapPlaces(towers[1]);
                battle.Step(battle.Frame);
            }
        battle.Step(battle.Frame);
        // Counts the buffs instead of asking whether there is one, so a buff that piled up through
        // the swaps would show.
        Assert.Equal(
            expected, towers.Select(static tower => tower.Get<AbilityList>().AbilitiesEntities[0].GetBuffs().ToArray().OfType<BubbleGumDamageBuff>().Count()));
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
        // The damage of five strikes, which fall in 4.4 seconds. The second unit gets 0.54 of it.
        var strikes = 5 * Share(HeroIds.Nun, "NunDamage", 5);
        Assert.Equal(strikes, 1 - units[0].Get<HealthValue>().Value / 1e6f, 0.001f);
        Assert.Equal(strikes * 0.54f, 1 - units[1].Get<HealthValue>().Value / 1e6f, 0.001f);
    }

    [Fact]
    public void The_monster_meets_every_enemy_once_and_shoves_it_back()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Franklinstone);
        var unit = Giant(battle, walked: 4);
        battle.UseHero();
        // The farthest point so far. A shove is the first time the unit is behind it, and the
        // value then still tells where the unit stood before.
        var before = 0f;
        battle.StepUntil(() =>
        {
            var isShoved = Way(unit) < before;
            before = Math.Max(before, Way(unit));
            return isShoved;
        }, most: 6);
        Assert.Equal(before - 0.6f, Way(unit), 0.1f);
        // If these two differed, the unit would be seen to jump.
        Assert.Equal(unit.Get<PositionComponent>().Position, unit.Get<TransformComponent>().Transform.Position);
        // Time for the monster to hit again. Only one share may be missing afterwards.
        battle.Step(4);
        Assert.Equal(1 - Share(HeroIds.Franklinstone, "MonsterDamage", 1), unit.Get<HealthValue>().Value / 1e6f, 0.001f);
    }

    [Fact]
    public void Only_enemies_that_the_monster_finishes_pay_more()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Franklinstone, heroLevel: 20);
        var (strong, weak) = (Giant(battle), Giant(battle));
        // With 1 health left, a hit of the monster finishes this unit, while the strong one
        // outlives both monsters.
        weak.Get<HealthValue>().Value = 1;
        // Both values are read before the skill is used, since the weak unit dies and its reward
        // is paid.
        var (mana, reward) = (battle.User.Get<Mana>().Value, weak.Get<ManaReward>().Value);
        battle.UseHero();
        // Both monsters have met it.
        battle.StepUntil(() => strong.Get<HealthValue>().Value < 5e5f, most: 10);
        Assert.False(strong.Has<ManaRewardMultiplier>());
        // Share divides by 100, so the factor of 100 brings back the attribute as it is in the
        // config. An attribute of 0.5 would make the unit pay 1.5 times its reward.
        Assert.Equal(reward * (1 + 100 * Share(HeroIds.Franklinstone, "MonsterMana", 20)), battle.User.Get<Mana>().Value - mana, 0.01f);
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
        // Heroes that help towers cannot use their skill without one, so both sides buy four.
        for (var i = 0; i < 4; i++)
            foreach (var team in new[] { battle.User, battle.Opponent }) battle.Buy(team);
        battle.Step(10);
        var skills = new[] { battle.UseHero(), battle.UseHero(battle.Opponent) };
        Assert.All(skills, static skill => Assert.True(skill.Has<IsHeroSkillActive>()));

        battle.Step(25);
        Assert.All(skills, static skill => Assert.False(skill.Has<IsHeroSkillActive>()));
        // The skill entities may carry such a link themselves. Any other entity that still names
        // one of the two skills as its source should have gone with the skill.
        Assert.DoesNotContain(battle.All<NsSourceDamageLink>(), made => !made.Has<HeroSkill>() && skills.Contains(made.Get<NsSourceDamageLink>().Source));
    }
}
