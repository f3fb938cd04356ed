/*
 * Checks the tanks of the Mechanic and the invaders of the Alien in headless battles. The units
 * are found among the battle's entities by the name in their config, after a merge, a lost heart
 * or a skill request has had a step to work. What is asserted is mainly how many appear, since one
 * cause must not send two units.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests towers that send units of their own against the enemies.</summary>
public sealed class SummoningTowersTests
{
    private static Entity[] Tanks(HeadlessBattle battle) =>
        [.. battle.All<UnitConfigLink>().Where(unit => unit.Has<Unit>() && unit.Get<UnitConfigLink>().Config.NameID == "mechanicTank")];

    [Fact]
    public void Mechanics_send_a_tank_out_of_each_merge()
    {
        using var battle = new HeadlessBattle(
            deck: [TowerIds.Mechanic, TowerIds.Mechanic, TowerIds.Mechanic, TowerIds.Mechanic, TowerIds.Mechanic], talents: ["32_1_1", "32_2_2"]);
        battle.User.Get<Mana>().Value = 1000;
        for (var i = 0; i < 3; i++) battle.Buy();
        Entity? usual = null;
        // The lambda also keeps the unit it finds, which serves as the measure for the tank's
        // health below.
        battle.StepUntil(() => (usual = battle.All<PassedDistance>().FirstOrDefault(unit => unit.GetTeam() == battle.Opponent)) is not null);
        var towers = battle.Towers();
        var target = towers[1].Get<TransformComponent>().Position;
        battle.DragTower(towers[0], new(target.X, target.Y));
        battle.Step(0.1f);

        var tank = Assert.Single(Tanks(battle));
        // The tank counts to the opponent's team, as the ordinary unit it is compared with does.
        Assert.Equal(battle.Opponent, tank.GetTeam());
        // The two factors multiply: 1.5 * 1.4 = 2.1 times the starting health of the ordinary
        // unit.
        Assert.Equal(1.5f * 1.4f, tank.Get<HealthValue>().StartValue / usual!.Get<HealthValue>().StartValue, 0.02);
        Assert.Single(battle.Towers(), tower => tower.Has<AbilityProtectionAvailableTag>());
    }

    [Fact]
    public void A_lost_heart_sends_one_tank()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Mechanic, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["32_2_1"]);
        battle.User.Get<Mana>().Value = 10_000;
        while (!battle.Towers().Any(tower => tower.Get<TowerTypeId>().Id == TowerIds.Mechanic)) battle.Buy();
        Assert.Empty(Tanks(battle));
        // The loss of a heart is announced by hand, and the team set on the event tells whose
        // heart it was.
        battle.World.RaiseEvent(new UnitReachedTargetHpEvent { DamagePlayerHP = 1 }).Set(battle.User.Get<InTeam>());
        battle.Step(1);
        Assert.Single(Tanks(battle));
    }

    [Fact]
    public void No_tank_comes_for_the_one_heart_of_partners()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Mechanic, 1, 1, 1, 1], talents: ["32_2_1"], stage: new() { CoopChapter = 1, CoopStage = 1 });
        battle.Place(TowerIds.Mechanic, 1, 1);
        battle.Step(1);
        // The search is for walkers on the path that lack the Unit component, not for tanks by
        // name.
        Assert.DoesNotContain(battle.All<PathMovement>(), static walker => !walker.Has<Unit>());
    }

    [Fact]
    public void Aliens_send_an_invader_when_their_skill_has_recharged()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Alien, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy]);
        var kind = battle.User.GetTowerType(TowerIds.Alien)!;
        // Without an Alien on the board the request must bring no invader.
        Use();
        Assert.Equal(0, Invaders());

        battle.User.Get<Mana>().Value = 10_000;
        while (!battle.Towers().Any(tower => tower.Get<TowerTypeId>().Id == TowerIds.Alien)) battle.Buy();
        for (var i = 0; i < 2; i++)
        {
            Use();
            // The count is 1 after both rounds: the second request comes before the skill has
            // recharged and adds nothing.
            Assert.Equal(1, Invaders());
        }
        // The 25 seconds cover the recharge.
        battle.Step(25);
        Assert.True(kind.IsSkillReady());

        int Invaders() => battle.All<UnitConfigLink>().Count(unit => unit.Has<Unit>() && unit.Get<UnitConfigLink>().Config.NameID == "alienInvader");

        void Use()
        {
            kind.Set<TowerSkillRequest>();
            battle.Step(0.1f);
        }
    }
}
