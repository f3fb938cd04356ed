/*
 * Checks towers that work through position, kills, phases or other towers and not by damage alone.
 * Tests of a single tower use the shared Board with its NextHit and Lost, while those that need
 * buying, dragging, neighbours or an opponent run their own HeadlessBattle and dispose of it. A
 * drag or a skill request changes the state, a step lets the systems react, and the components are
 * read after that. Decks of five equal towers make purchases predictable, and BuyBoth serves the
 * tests that need two different kinds.
 */
using Corvane.Battle;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Effects;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests towers whose abilities are like those of no other.</summary>
public sealed class SpecialTowersTests : TowerTests
{
    [Theory]
    [InlineData("rhino", 0.1f)]
    [InlineData("sumo", 0.02f)]
    public void Sniper_finishes_whoever_is_nearly_done(string name, float share)
    {
        var damage = Stat(TowerIds.Sniper, "PhysicalDamageValue");
        var (weak, strong) = (Board.Unit(2), Board.Unit(1));
        foreach (var unit in new[] { weak, strong }) unit.Set(new UnitConfigLink { Config = Content.Config.ResourcesConfig.UnitsConfigs.FindByName(name) });
        Board.Tower(TowerIds.Sniper);
        // Plain damage would leave 99.9 of the rhino or 19.98 of the sumo, which the sniper
        // finishes off. The other unit is later left with 100.1 or 20.02 and survives, so the
        // limit is pinned down from both sides.
        weak.Get<HealthValue>().Value = damage + 999 * share;
        Board.Play(0.7f);
        Assert.Equal(0, weak.Get<HealthValue>().Value);
        // The weak unit is cleared away so that the next shot goes to the strong one.
        weak.Dispose();
        strong.Get<HealthValue>().Value = damage + 1001 * share;
        Board.Play(1.5f);
        Assert.Equal(1001 * share, strong.Get<HealthValue>().Value, 0.01);
    }

    [Fact]
    public void Boys_whose_side_has_no_flag_see_no_better_for_it()
    {
        var (unit, seconds) = (Board.Unit(1, health: 1e6f), 60);
        Board.Tower(TowerIds.Boy, "1_2_1");
        // A large critical bonus for the team would show at once if the talent let it through
        // without a flag.
        Board.Team.Get<Team>().GlobalCrit = 100;
        Board.Play(seconds);
        // The upper bound is plain damage for each shot, with one more for the shot at the very
        // start. The lower bound of 1 makes sure that the Boy has shot at all.
        Assert.InRange(Lost(unit), 1, Stat(TowerIds.Boy, "PhysicalDamageValue") * (seconds / Stat(TowerIds.Boy, "AutoAttackInterval") + 1));
    }

    [Fact]
    public void Chemist_melts_armour_down_to_a_floor()
    {
        var unit = Board.Unit(1, health: 1e6f);
        Board.Tower(TowerIds.Chemist);
        // The first hit comes without a wait, so hits at 0, 1 and 2 intervals make three layers of
        // the buff.
        Board.Play(2.5f * Stat(TowerIds.Chemist, "AutoAttackInterval"));
        Assert.Equal(3 * Stat(TowerIds.Chemist, "ChemistArmorBuff"), unit.GetBuff<NcChemistArmorBuff>()!.Value.ArmorValue, 0.0001);
        // A minute is long enough to reach the floor. At -1 armour the next hit takes double
        // damage, which is checked last.
        Board.Play(60);
        Assert.Equal(-1, unit.GetBuff<NcChemistArmorBuff>()!.Value.ArmorValue, 0.0001);
        var before = unit.Get<HealthValue>().Value;
        Board.Play(Stat(TowerIds.Chemist, "AutoAttackInterval"));
        Assert.Equal(2 * Stat(TowerIds.Chemist, "PhysicalDamageValue"), before - unit.Get<HealthValue>().Value, 0.2);
    }

    [Fact]
    public void Bees_sting_together_and_leave_a_weak_spot()
    {
        var unit = Board.Unit(1, health: 1e5f);
        Board.Tower(TowerIds.Beekeeper);
        // The config keeps the buff as a negative number, so the sign is turned to get a positive
        // weakness.
        var (damage, weakness) = (Stat(TowerIds.Beekeeper, "BeeElementalDamageValue"), -Stat(TowerIds.Beekeeper, "BeeElementalBuff"));
        // One volley is three stings. With weakness w they do 1, 1 + w and 1 + 2w times the
        // damage, together 3 + 3w.
        Attack(TowerIds.Beekeeper, times: 1, "BeeKeeperInterval");
        // Each sting strengthens those after it.
        Assert.Equal(damage * (3 + 3 * weakness), Lost(unit), 0.01);
        Board.Play(100);
        // The weak spot deepens no further than -0.6, however many stings follow.
        Assert.Equal(-0.6f, unit.GetBuff<NcBeeBuff>()!.Value.Value, 0.001);
    }

    [Fact]
    public void Beekeeper_with_Hive_Cult_grows_with_her_kills_until_the_wave_ends()
    {
        var keeper = Ability(Board.Tower(TowerIds.Beekeeper, "30_1_1"));
        for (var kill = 0; kill < 2; kill++)
        {
            var unit = Board.Unit(1, health: 1);
            Board.Play(2);
            // The dead unit is removed so that the next round has a fresh target with 1 health,
            // which makes two kills in all.
            unit.Dispose();
        }
        Assert.Equal(2 * 0.03f, keeper.GetBuff<NcAddDamageBuff>()!.Value.Value, 0.0001);
        // The bonus belongs to the wave: after this event the buff is gone altogether, not merely
        // set to zero.
        Board.World.RaiseEvent(new NextWaveEvent());
        Board.Play(0.2f);
        Assert.False(keeper.HasBuff<NcAddDamageBuff>());
    }

    [Fact]
    public void Beekeepers_side_by_side_reach_higher_phases()
    {
        // With five equal cards in the deck whatever is bought is a Beekeeper; just the cells are
        // left open.
        using var battle = new HeadlessBattle(deck: [.. Enumerable.Repeat(TowerIds.Beekeeper, 5)]);
        battle.User.Get<Mana>().Value = 10_000;
        for (var i = 0; i < 9; i++) battle.Buy();
        var cells = battle.Towers().ToDictionary(TowerExtensions.GetCell);
        foreach (var (cell, tower) in cells)
        {
            // A distance of 1 by rows and columns together leaves out diagonals, which have 2, and
            // the tower itself, which has 0.
            var neighbours = cells.Keys.Count(other => Math.Abs(other.X - cell.X) + Math.Abs(other.Y - cell.Y) == 1);
            // No neighbour gives phase 1, one or two give phase 2, three or four give phase 3.
            Assert.Equal(neighbours switch { 0 => 1, < 3 => 2, _ => 3 }, tower.Get<TowerPhase>().Phase);
        }
    }

    [Fact]
    public void Wolves_bite_harder_for_every_tier_in_the_pack()
    {
        var unit = Board.Unit(1, health: 1e5f);
        var (wolf, other) = (Board.Tower(TowerIds.Lecanthrop, "41_1_1", "41_2_2"), Board.Tower(TowerIds.Lecanthrop));
        // The second wolf must not bite, but it still counts for the pack.
        Ability(other).Remove<AttackTimer>();
        other.Get<TowerTier>().Tier = 7;
        var damage = Stat(TowerIds.Lecanthrop, "PhysicalDamageValue");
        // Tiers 1 and 7 add up to 8, so the bite is 8 percent stronger.
        Assert.Equal(damage * 1.08f, NextHit(unit), 0.1);
        Assert.All(new[] { wolf, other }, tower => Assert.True(Ability(tower).HasBuff<NcSpeedAttackBuff>()));
        wolf.Get<TowerTier>().Tier = 14;
        // Tiers 14 and 7 make 21, yet the bonus is 51 percent, which is 30 more than one for each
        // tier.
        Assert.Equal(damage * 1.51f, NextHit(unit), 0.1);
        // With 1 health left the next bite kills, and that one kill gives the first count of the
        // talent's buff.
        unit.Get<HealthValue>().Value = 1;
        Board.Play(1);
        Assert.Equal(1, Ability(wolf).GetBuff<LecanTalent_2_2_WellfedBuff>()!.Value.Count);
    }

    [Fact]
    public void Bruiser_rages_among_many_enemies_and_is_tired_after()
    {
        var units = Enumerable.Range(0, 4).Select(_ => Board.Unit(1, health: 1e5f)).ToArray();
        var bruiser = Board.Tower(TowerIds.Rumbo, "36_1_1");
        // A chance of 1 makes the rage depend on the number of enemies alone: with four he stays
        // in phase 1, and the fifth sets him off.
        Ability(bruiser).Get<NcRumbo>().ChanceTransit = 1;
        var damage = Stat(TowerIds.Rumbo, "PhysicalDamageValue");
        Board.Play(3);
        Assert.Equal(1, bruiser.Get<TowerPhase>().Phase);
        Board.Unit(0.5f);
        // This hit isn't checked; the double damage is expected from the one after it.
        NextHit(units[0]);
        Assert.Equal(damage * 2, NextHit(units[0]), 0.1);
        Board.Play(5);
        Assert.Equal(3, bruiser.Get<TowerPhase>().Phase);
        Assert.Equal(damage * 0.6f, NextHit(units[0]), 0.1);
        Assert.True(units[0].HasBuff<RumboTalent_1_1_SleepingPlagueBuff>());
        Board.Play(2.6f);
        // The tiredness is over by now. Which phase comes next is left open.
        Assert.NotEqual(3, bruiser.Get<TowerPhase>().Phase);
    }

    [Fact]
    public void Gigglers_who_touch_each_other_overload_together()
    {
        using var battle = new HeadlessBattle(deck: [.. Enumerable.Repeat(TowerIds.Psyho, 5)], talents: ["23_1_1"]);
        battle.User.Get<Mana>().Value = 10_000;
        for (var i = 0; i < 9; i++) battle.Buy();
        var towers = battle.Towers();
        int Size(Entity tower) => Ability(tower).Get<NcPsyho>().GroupCount;
        // A group of one is in phase 1, groups of two to five in phase 2, and six or more in phase
        // 3.
        Assert.All(towers, tower => Assert.Equal(Size(tower) switch { 1 => 1, < 6 => 2, _ => 3 }, tower.Get<TowerPhase>().Phase));
        // The count each tower keeps for its group must agree with the towers that really carry
        // the group's number.
        Assert.All(towers.GroupBy(tower => Ability(tower).Get<NcPsyho>().Group), group => Assert.Equal(Size(group.First()), group.Count()));

        // The size is taken before time runs on, to compare it with the number of towers that
        // overload.
        var largest = towers.Max(Size);
        battle.StepUntil(() => towers.Any(tower => tower.Get<TowerPhase>().Phase == 4), most: 16);
        // The array is fixed here, so the rest of the group can still be checked after one of them
        // is removed and the phases change.
        var overloaded = towers.Where(tower => tower.Get<TowerPhase>().Phase == 4).ToArray();
        Assert.Equal(largest, overloaded.Length);
        Assert.Equal(largest, Ability(overloaded[0]).GetBuff<PsyhoTalent_1_1_OverloadBuff>()!.Value.CountInGroup);
        overloaded[0].RemoveFromBoard();
        battle.Step(0.1f);
        Assert.All(overloaded[1..], tower => Assert.Equal(4, tower.Get<TowerPhase>().Phase));
        battle.Step(4.2f);
        // The towers are asked for again because the earlier list still holds the removed one.
        Assert.DoesNotContain(battle.Towers(), tower => tower.Get<TowerPhase>().Phase == 4);
    }

    [Theory]
    [InlineData(TowerIds.Boy)]
    [InlineData(TowerIds.Iceman)]
    public void Copycats_become_a_rival_tower_and_steal_its_show(int own)
    {
        // The rival has nothing but Icemen, so his one purchase is sure to be the model. The
        // player owns an Iceman in one case and not in the other, which decides whose upgrades
        // count.
        using var battle = new HeadlessBattle(
            deck: [TowerIds.Cosplayer, own, 3, 5, 2], opponentDeck: [.. Enumerable.Repeat(TowerIds.Iceman, 5)], talents: ["61_1_1"]);
        var copycats = new[] { battle.Place(TowerIds.Cosplayer, 0, 0), battle.Place(TowerIds.Cosplayer, 2, 0) };
        battle.Opponent.Get<Mana>().Value = 10_000;
        battle.Buy(battle.Opponent);
        var model = battle.Towers(battle.Opponent)[0];
        // A single copycat is dropped on the model, and both must change.
        battle.DragTower(copycats[0], new(model.Get<TransformComponent>().Position.X, model.Get<TransformComponent>().Position.Y));
        battle.Step(0.3f);

        // Nothing else stands on the player's side, so his towers are the two copycats.
        copycats = [.. battle.Towers()];
        Assert.Equal(2, copycats.Length);
        Assert.All(copycats, copycat =>
        {
            // The type stays that of the copycat while the config link points to the copied tower,
            // so code that asks for the kind must choose the right one.
            Assert.Equal((TowerIds.Cosplayer, TowerIds.Iceman), (copycat.Get<TowerTypeId>().Id, copycat.Get<TowerConfigLink>().Link.Id));
            Assert.True(Ability(copycat).Has<NcIceman>()
                && Ability(copycat).HasBuff<NcCosplayerImitationBuffFlag>()
                && Ability(copycat).HasBuff<CosplayerTalent_1_1_SpeedAttackBuff>());
        });
        // The copies have the upgrades of the player's own towers of the kind. If it isn't in his deck, they have those of the rival's.
        battle.User.Get<Mana>().Value = 10_000;
        battle.Upgrade(TowerIds.Iceman, own == TowerIds.Iceman ? battle.User : battle.Opponent);
        Assert.Equal(2, copycats[0].Get<TowerUpgradeLevel>().Level);

        battle.User.Get<TowerTypesEntities>().Towers[0].Set<TowerSkillRequest>();
        battle.Step(0.1f);
        // The skill weakens the rival's model by 30 percent, not the copies.
        Assert.Equal(-0.3f, Ability(model).GetBuff<NcCosplayerDamageBuff>()!.Value.Value, 0.001);
    }

    [Fact]
    public void Copycats_do_for_each_other_and_their_neighbours_what_the_model_does()
    {
        using var battle = new HeadlessBattle(
            deck: [TowerIds.Cosplayer, TowerIds.Boy, 3, 5, 2], opponentDeck: [TowerIds.MouthPiece, TowerIds.HockeyPlayer, 3, 5, 2], talents: ["61_1_1"]);
        // The copycats fill columns 0 to 2 of a row and the Boy stands in column 3, next to the
        // last of them.
        for (var i = 0; i < 3; i++) battle.Place(TowerIds.Cosplayer, i, 0);
        var boy = battle.Place(TowerIds.Boy, 3, 0);
        Imitate(TowerIds.MouthPiece);
        Assert.True(Ability(boy).HasBuff<NcMouthPieceBuff>());
        Imitate(TowerIds.HockeyPlayer);
        // A change of form must also take back what the old form gave to the neighbours.
        Assert.False(Ability(boy).HasBuff<NcMouthPieceBuff>());
        Assert.All(Copycats(), copycat => Assert.Equal(2, copycat.Get<TowerPhase>().Phase));

        battle.Step(5);
        Imitate(TowerIds.Welder);
        battle.Step(5);
        Assert.All(Copycats(), copycat => Assert.True(Ability(copycat).HasBuff<CosplayerTalent_1_1_SpeedAttackBuff>()));

        // The query runs anew at each call, so it finds the copycats as they are after the last
        // change.
        IEnumerable<Entity> Copycats() => battle.Towers().Where(tower => tower.Get<TowerTypeId>().Id == TowerIds.Cosplayer);

        void Imitate(int form)
        {
            var model = battle.Place(form, 0, form % 3, team: battle.Opponent).Get<TransformComponent>().Position;
            // One drag is enough, as the others follow the first to the new form.
            battle.DragTower(Copycats().First(), new(model.X, model.Y));
            battle.Step(0.1f);
        }
    }

    [Fact]
    public void Copycats_keep_company_with_the_real_towers_of_their_form()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Cosplayer, TowerIds.Punk, 3, 5, 2]);
        var punk = battle.Place(TowerIds.Punk, 2, 1);
        // The four cells lie above, left, right and below the Punk at column 2, row 1.
        foreach (var (column, row) in new[] { (2, 0), (1, 1), (3, 1), (2, 2) }) battle.Place(TowerIds.Cosplayer, column, row);
        var model = battle.Place(TowerIds.Punk, 0, 0, team: battle.Opponent).Get<TransformComponent>().Position;
        battle.DragTower(battle.Towers().First(tower => tower != punk), new(model.X, model.Y));
        // The phase is right immediately after the drag, without a step in between.
        Assert.Equal(3, punk.Get<TowerPhase>().Phase);
    }

    [Fact]
    public void Copycats_learn_from_their_kills_as_their_model_does()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Cosplayer, TowerIds.Beekeeper, 3, 5, 2], talents: ["30_1_1"]);
        var model = battle.Place(TowerIds.Beekeeper, 0, 0, team: battle.Opponent).Get<TransformComponent>().Position;
        battle.DragTower(battle.Place(TowerIds.Cosplayer, 0, 0), new(model.X, model.Y));
        battle.Send("walker").Get<HealthValue>().Value = 1;
        // No Assert follows: the test rests on the buff appearing within this limit. Single holds
        // since the model is on the opponent's side.
        battle.StepUntil(() => Ability(battle.Towers().Single()).HasBuff<NcAddDamageBuff>(), most: 6);
    }

    [Fact]
    public void General_trades_places_cures_and_rests()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.General, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["28_1_1"]);
        var (general, boy) = BuyBoth(battle, TowerIds.General, TowerIds.Boy);
        // The places are noted before the drag, as the links on the towers change with it.
        var (from, to) = (Place(general), Place(boy));
        var ability = boy.Get<AbilityList>().AbilitiesEntities[0];
        // One harmful and one helpful buff show that the cure takes the first and leaves the
        // second.
        ability.AddBuff(new NcPredictorCurse());
        ability.AddBuff(new NcLadyDamageBuff { Value = 0.25f });

        var target = boy.Get<TransformComponent>().Position;
        battle.DragTower(general, new(target.X, target.Y));

        Assert.Equal((to, from), (Place(general), Place(boy)));
        // Tower and place refer to each other, and both directions have to be changed in the swap.
        Assert.Equal((general, boy), (to.TowerOnPlace(), from.TowerOnPlace()));
        Assert.Equal(target, general.Get<TransformComponent>().Position);
        Assert.Equal((false, true), (ability.HasBuff<NcPredictorCurse>(), ability.HasBuff<NcLadyDamageBuff>()));
        Assert.Equal(Stat(TowerIds.General, "Talent_28_1_1_V1"), ability.GetBuff<GeneralTalent_1_1_AddDamageBuff>()!.Value.Value);
        // A resting general can't be moved again, so he stays where the first drag took him.
        battle.DragTower(general, new(0, 0));
        Assert.Equal(target, general.Get<TransformComponent>().Position);
        Assert.True(general.Get<AbilityList>().AbilitiesEntities[0].Has<FrozenTowerState>());
        battle.Step(6.5f);
        // The rest was seen on the ability, and at its end neither the tower nor the ability may
        // keep the frozen state.
        Assert.False(general.Has<FrozenTowerState>() || general.Get<AbilityList>().AbilitiesEntities[0].Has<FrozenTowerState>());

        static Entity Place(Entity tower) => tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
    }

    [Fact]
    public void General_cures_an_infection_before_it_costs_a_tier()
    {
        using var battle = new HeadlessBattle(opponentDeck: [TowerIds.Infected, 3, 5, 6, 1]);
        var (general, boy) = (battle.Place(TowerIds.General, 1, 1, tier: 2), battle.Place(TowerIds.Boy, 3, 1, tier: 2));
        battle.Place(TowerIds.Infected, 1, 1, tier: 2, team: battle.Opponent);
        // The infection has struck one of the two but hasn't yet cost the tier. Either will do,
        // because the swap must cure both.
        battle.StepUntil(() => new[] { general, boy }.Any(static tower => tower.GetDelayEffectData<InfectedDownGradeData>() is not null));
        var place = boy.Get<TransformComponent>().Position;
        battle.DragTower(general, new(place.X, place.Y));
        battle.Step(3);
        Assert.Equal((2, 2), (general.Get<TowerTier>().Tier, boy.Get<TowerTier>().Tier));
    }

    [Fact]
    public void Spy_raises_any_tower_and_shields_it()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Spy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["18_1_1"]);
        var (spy, boy) = BuyBoth(battle, TowerIds.Spy, TowerIds.Boy);
        var target = boy.Get<TransformComponent>().Position;
        battle.DragTower(spy, new(target.X, target.Y));
        // Spy and Boy merge although they are of different kinds, and the result is the one tower
        // of tier 2. It keeps the kind of the tower dropped on.
        var raised = battle.Towers().Single(tower => tower.Get<TowerTier>().Tier == 2);
        Assert.Equal(TowerIds.Boy, raised.Get<TowerTypeId>().Id);
        Assert.True(raised.Has<AbilityProtectionAvailableTag>());
    }

    private static (Entity First, Entity Second) BuyBoth(HeadlessBattle battle, int first, int second)
    {
        Entity? Find(int id) => battle.Towers().FirstOrDefault(tower => tower.Get<TowerTypeId>().Id == id);
        // Both kinds must be in the deck, or the buying below never ends, and they must differ, or
        // the same tower is returned twice.
        battle.User.Get<Mana>().Value = 10_000;
        while (Find(first) is null || Find(second) is null) battle.Buy();
        return (Find(first)!, Find(second)!);
    }
}
