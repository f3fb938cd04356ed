/*
 * Covers towers whose strength depends on how many of their kind stand on the board, where they
 * stand, or a skill that the whole kind shares. Most tests place a group in a HeadlessBattle, read
 * TowerPhase to see how the group is rated, and then look at the buffs on the abilities. A skill
 * is started by setting TowerSkillRequest on the entity that GetTowerType returns for the kind,
 * and takes effect with the next step. The Annihilators and the plain Ninja attack are measured on
 * the Board instead.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests towers that depend on others of their kind.</summary>
public sealed class PackTests : TowerTests
{
    [Fact]
    public void Hockey_players_change_their_phase_together()
    {
        using var battle = new HeadlessBattle(deck:
        [
            TowerIds.HockeyPlayer,
            TowerIds.HockeyPlayer,
            TowerIds.HockeyPlayer,
            TowerIds.HockeyPlayer,
            TowerIds.HockeyPlayer,
        ]);
        battle.User.Get<Mana>().Value = 10_000;
        var phases = new List<int>();
        for (var i = 0; i < 6; i++)
        {
            battle.Buy();
            // Single fails as soon as two players differ, so this also checks that all of them
            // changed together.
            phases.Add(battle.Towers().Select(tower => tower.Get<TowerPhase>().Phase).Distinct().Single());
        }
        // One or two players give phase 1, three to five phase 2, and six phase 3.
        Assert.Equal([1, 1, 2, 2, 2, 3], phases);
        Assert.Equal(6, battle.User.GetTowerType(TowerIds.HockeyPlayer)!.Get<TowerTypeCounter>().Counter);

        var towers = battle.Towers();
        var target = towers[1].Get<TransformComponent>().Position;
        battle.DragTower(towers[0], new(target.X, target.Y));
        // The merge turns six towers into five, so the group has to fall back from phase 3 to 2.
        Assert.All(battle.Towers(), tower => Assert.Equal(2, tower.Get<TowerPhase>().Phase));
    }

    [Fact]
    public void Annihilators_hit_one_enemy_harder_each_time_and_more_so_in_a_crowd()
    {
        var damage = Stat(TowerIds.Annihilator, "PhysicalDamageValue");
        var (first, next) = (Board.Unit(2, health: 1e6f), Board.Unit(1, health: 1e6f));
        var tower = Board.Tower(TowerIds.Annihilator);
        // The phase is set by hand, so no crowd has to be built to test its effect.
        tower.Set(new TowerPhase { Phase = 1 });
        Assert.Equal([damage, damage * 1.08f, damage * 1.16f], [NextHit(first), NextHit(first), NextHit(first)], (a, b) => Math.Abs(a - b) < 0.1f);
        first.Dispose();
        tower.Get<TowerPhase>().Phase = 3;
        // The growth of 8% a hit belongs to the first enemy and is lost with it. The 1.2 on a
        // fresh target comes from phase 3 alone.
        Assert.Equal(damage * 1.2f, NextHit(next), 0.1);
    }

    [Fact]
    public void Priests_are_blessed_in_a_full_row_and_by_their_skill()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Priest, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy]);
        battle.User.Get<Mana>().Value = 1e6f;
        var kind = battle.User.GetTowerType(TowerIds.Priest)!;
        Assert.False(kind.IsSkillReady());
        Entity[] priests = [.. Enumerable.Range(0, 6).Select(i => battle.Place(TowerIds.Priest, i % 5, i / 5))];
        // Cells (0, 0) to (4, 0) fill a row and give five times phase 2. The sixth priest lands on
        // (0, 1) and stays alone in phase 1. Sorting makes the order of the towers irrelevant.
        Assert.Equal([1, 2, 2, 2, 2, 2], priests.Select(tower => tower.Get<TowerPhase>().Phase).Order());

        kind.Set<TowerSkillRequest>();
        battle.Step(0.1f);
        // The skill reaches the lone priest as well, not only the full row.
        Assert.All(priests, tower => Assert.Equal(0.6f, Blessing(tower).SkillBuff));
        battle.Step(6.5f);
        Assert.All(priests, tower => Assert.Equal(0, Blessing(tower).SkillBuff));

        // A priest without the buff counts as one with a SkillBuff of 0.
        static PriestBuff Blessing(Entity tower) => tower.Get<AbilityList>().AbilitiesEntities[0].GetBuff<PriestBuff>() ?? default;
    }

    [Fact]
    public void Ninjas_throw_at_several_enemies_at_every_sixth_attack()
    {
        var units = Enumerable.Range(1, 4).Select(place => Board.Unit(place, health: 1e6f)).ToArray();
        Board.Tower(TowerIds.Ninja);
        Attack(TowerIds.Ninja, times: 6);
        // The shots of the sixth attack need a moment more to land.
        Board.Play(0.3f);
        // The leader at 4 takes all six attacks, and the sixth also hits those at 3 and 2 once
        // each. The one at 1 is a fourth and goes free.
        Assert.Equal([0, 1, 1, 6], units.Select(unit => (int)MathF.Round(Lost(unit) / Stat(TowerIds.Ninja, "PhysicalDamageValue"))));
    }

    [Fact]
    public void A_frenzied_ninja_grows_with_his_kills_and_does_not_merge()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Ninja, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["59_1_1"]);
        battle.User.Get<Mana>().Value = 1e6f;
        // Looked up anew at each call, as purchases and merges change the list.
        Entity[] Ninjas() => [.. battle.Towers().Where(tower => tower.Get<TowerTypeId>().Id == TowerIds.Ninja)];
        while (Ninjas().Length < 2) battle.Buy();
        // Frozen boys cannot take the kill away from the ninjas.
        foreach (var boy in battle.Towers().Except(Ninjas())) Ability(boy).Set<FrozenTowerState>();
        battle.User.GetTowerType(TowerIds.Ninja)!.Set<TowerSkillRequest>();
        battle.Step(0.1f);
        Assert.All(Ninjas(), ninja => Assert.Equal(3, ninja.Get<TowerPhase>().Phase));

        foreach (var ninja in Ninjas()) Ability(ninja).AddBuff(new NcAddDamageBuff { Value = 0.95f, Timer = 3 });
        // One point of health lets the first hit kill. That has to raise the buff of a ninja from
        // 0.95 to 1 before its 3 seconds are over.
        battle.Send("walker").Get<HealthValue>().Value = 1;
        battle.Step(1.5f);
        Assert.Contains(Ninjas(), ninja => Ability(ninja).GetBuff<NcAddDamageBuff>()!.Value.Value == 1);
        var target = Ninjas()[1].Get<TransformComponent>().Position;
        battle.DragTower(Ninjas()[0], new(target.X, target.Y));
        // Both are still there, so the drag was refused during the frenzy.
        Assert.Equal(2, Ninjas().Length);

        battle.Step(6);
        Assert.DoesNotContain(Ninjas(), ninja => Ability(ninja).HasBuff<NcAddDamageBuff>());
        // The same drag works once the frenzy is over, which shows that only the frenzy had
        // prevented it.
        battle.DragTower(Ninjas()[0], new(target.X, target.Y));
        Assert.Contains(battle.Towers(), tower => tower.Get<TowerTier>().Tier == 2);
    }

    [Fact]
    public void Punks_play_best_in_a_band_until_one_gives_all()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Punk, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy]);
        // The first punk stands in the middle of a cross, with the four others on the cells next
        // to it.
        Entity[] band = [.. new[] { (2, 1), (2, 0), (1, 1), (3, 1), (2, 2) }.Select(cell => battle.Place(TowerIds.Punk, cell.Item1, cell.Item2))];
        // The middle has four neighbours and gets phase 3. The outer ones touch only the middle
        // and get phase 2.
        Assert.Equal([3, 2, 2, 2, 2], band.Select(punk => punk.Get<TowerPhase>().Phase));
        Assert.All(band[1..], punk => Assert.Equal(0.02f, Ability(punk).GetBuff<PunkCritChanceBuff>()!.Value.Value));
        var kind = battle.User.GetTowerType(TowerIds.Punk)!;
        Assert.False(kind.IsSkillReady());

        var loner = battle.Place(TowerIds.Punk, 0, 0);
        kind.Set<TowerSkillRequest>();
        battle.Step(0.1f);
        // The punk outside the band is the one given up, and all five in the band share the
        // damage.
        Assert.False(loner.IsValid());
        Assert.All(band, punk => Assert.Equal(0.45f, Ability(punk).GetBuff<PunkSacrificeDamageBuff>()!.Value.AdditiveDamageValue, 0.001));

        band[0].RemoveFromBoard();
        battle.Step(0.1f);
        // Without the middle, none of the other four has a neighbour left, so the bonus has to go.
        Assert.DoesNotContain(band[1..], punk => Ability(punk).HasBuff<PunkCritChanceBuff>());
    }

    [Fact]
    public void Singers_sing_beside_the_road_and_wake_for_a_concert()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Singer, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy]);
        // The singer at (0, 1) is awake beside the road, the one at (2, 1) sleeps in phase 3, and
        // the boy stands next to the first.
        var (awake, asleep, boy) = (battle.Place(TowerIds.Singer, 0, 1), battle.Place(TowerIds.Singer, 2, 1), battle.Place(TowerIds.Boy, 0, 2));
        Assert.Equal((1, 3), (awake.Get<TowerPhase>().Phase, asleep.Get<TowerPhase>().Phase));
        // The boy can be buffed but not shoot, so the enemy's loss comes from singing alone.
        Ability(boy).Set<FrozenTowerState>();
        var unit = battle.Send("rhino");
        unit.Get<HealthValue>().Value = 1e5f;
        battle.StepUntil(() => unit.Get<HealthValue>().Value < 1e5f, most: 10);
        Assert.Equal(0.05f, Ability(boy).GetBuff<SingerBuff>()!.Value.AddDamagePerCharge, 0.001);
        Assert.False(Ability(asleep).Has<AttackTimer>());

        battle.StepUntil(() => unit.Get<PassedDistance>().Distance > 9, most: 20);
        var before = unit.Get<HealthValue>().Value;
        battle.User.GetTowerType(TowerIds.Singer)!.Set<TowerSkillRequest>();
        battle.Step(1.2f);
        // The bounds are 67.6, less 0.1 for rounding, and about 121.7, which is 1.8 times as much.
        Assert.InRange(before - unit.Get<HealthValue>().Value, 2 * 26 * 1.3f - 0.1f, 2 * 26 * 1.3f * 1.8f);
        Assert.Equal((2, 2), (awake.Get<TowerPhase>().Phase, asleep.Get<TowerPhase>().Phase));
        battle.Step(5);
        // The concert is over by now, and each singer returns to the phase that its own place
        // gives it.
        Assert.Equal((1, 3), (awake.Get<TowerPhase>().Phase, asleep.Get<TowerPhase>().Phase));
    }

    [Fact]
    public void A_concert_wakes_even_a_singer_who_sleeps_alone()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Singer, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy]);
        // No singer is awake here, unlike in the test above, so the skill cannot rely on one that
        // is already singing.
        var asleep = battle.Place(TowerIds.Singer, 2, 1);
        Assert.Equal(3, asleep.Get<TowerPhase>().Phase);
        battle.User.GetTowerType(TowerIds.Singer)!.Set<TowerSkillRequest>();
        battle.Step(0.5f);
        Assert.Equal(2, asleep.Get<TowerPhase>().Phase);
    }
}
