/*
 * Lets towers of one side act on towers of the other, or on their own neighbours, and reads the
 * result from tiers, phases and buffs. Place buys a tower for a team and gives it a tier, after
 * which the battle is stepped until the meddling tower has acted. Buffs sit on the first ability
 * of a tower rather than on the tower itself, so the local counting functions look there. Where a
 * tower waits for a touch, the test raises a TowerClickEvent and steps once so that it is handled.
 */
using Corvane.Battle;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests towers that do something to other towers from a distance.</summary>
public sealed class MeddlingTowersTests
{
    /// <summary>
    /// With a deck of one kind, it is known which tower the opponent gets however the purchase
    /// turns out.
    /// </summary>
    private static readonly int[] BoysOnly = [TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy];

    private static HeadlessBattle Battle(int tower) => new(deck: [tower, tower, tower, tower, tower], opponentDeck: BoysOnly);

    private static Entity Place(HeadlessBattle battle, Entity team, int tier)
    {
        team.Get<Mana>().Value = 10_000;
        // The list has to be taken before the purchase, because the new tower is found as the one
        // that was not in it. Single fails if nothing was bought.
        var known = battle.Towers(team);
        battle.Buy(team);
        var tower = battle.Towers(team).Except(known).Single();
        tower.Get<TowerTier>().Tier = tier;
        // The tier is written directly instead of being reached by a merge, so the event has to
        // ask for new stats.
        tower.Set<UpdateStatsEvent>();
        return tower;
    }

    private static int Tier(Entity tower) => tower.Get<TowerTier>().Tier;

    [Fact]
    public void Infected_takes_a_tier_from_towers_that_are_no_higher()
    {
        using var battle = Battle(TowerIds.Infected);
        var (low, middle, high) = (Place(battle, battle.Opponent, 1), Place(battle, battle.Opponent, 3), Place(battle, battle.Opponent, 4));
        var infected = Place(battle, battle.User, 3);
        // Takes chance out of the test, so that the tiers can be compared exactly.
        infected.Get<AbilityList>().AbilitiesEntities[0].Get<Infected>().Chance = 0;
        battle.Step(11);
        Assert.Equal((1, 3, 4), (Tier(low), Tier(middle), Tier(high)));
        battle.Step(4);
        // The Infected has tier 3: the tower of tier 4 is too high for it, and the one of tier 3
        // falls to 2. Nothing has changed after 11 seconds, and one tier is gone after 15.
        Assert.Equal((1, 2, 4), (Tier(low), Tier(middle), Tier(high)));

        // A tower that is merged while the next shot flies has too high a tier when it arrives.
        battle.StepUntil(() => battle.All<Projectile>().Any(static shot => shot.Get<TowerTypeId>().Id == TowerIds.Infected));
        // It had tier 2 when the shot left, a fair target for an Infected of tier 3. The tier
        // therefore has to be compared again on arrival.
        middle.Get<TowerTier>().Tier = 4;
        battle.Step(4);
        Assert.Equal(4, Tier(middle));
    }

    [Fact]
    public void Predictor_curses_each_tower_once_unless_it_is_protected()
    {
        using var battle = Battle(TowerIds.Predictor);
        var victim = Place(battle, battle.Opponent, 1);
        victim.Set<AbilityProtectionAvailableTag>();
        Place(battle, battle.User, 1);
        battle.Step(3);
        // The first curse uses up the protection instead of taking hold, so the tag is gone and no
        // curse is there.
        Assert.Equal((0, false), (Curses(), victim.Has<AbilityProtectionAvailableTag>()));
        // Now several shots fly to the tower at once.
        for (var others = 0; others < 5; others++) Place(battle, battle.User, 1);
        battle.Step(20);
        // Six Predictors have now had 20 seconds for the same victim, yet a second curse must not
        // be added.
        Assert.Equal(1, Curses());

        int Curses() => victim.Get<AbilityList>().AbilitiesEntities[0].Get<Buffs>().Buffers!.Count(buff => buff is NcPredictorCurse);
    }

    [Fact]
    public void A_Copycat_who_plays_the_Shaman_teaches_nobody_what_only_he_has_learned()
    {
        // Both players share these values and differ only in deck and talents, so the talent
        // 60_4_1 belongs to the Shaman's owner alone.
        var usual = new PlayerData { Name = "", GlobalCrit = 178, Deck = BoysOnly, DeckLevels = BoysOnly, HeroId = 0, HeroLvl = 1 };
        using var battle = new HeadlessBattle(players: (
            usual with { Deck = [TowerIds.Cosplayer, .. BoysOnly[1..]] }, usual with { Deck = [TowerIds.Shaman, .. BoysOnly[1..]], Talents = ["60_4_1"] }));
        var (copycat, model) = (battle.Place(TowerIds.Cosplayer, 0, 0), battle.Place(TowerIds.Shaman, 0, 0, team: battle.Opponent));
        var place = model.Get<TransformComponent>().Position;
        battle.DragTower(copycat, new(place.X, place.Y));
        // The copycat is looked up again, since the drag may leave another entity in its place.
        copycat = battle.Towers().Single();
        // Phase 2 is the time in which a touch counts. The click then has to bring the tower back
        // to phase 1, which proves that the call was accepted before the missing buff means
        // anything.
        battle.StepUntil(() => copycat.Get<TowerPhase>().Phase == 2, most: 40);
        battle.World.RaiseEvent(new TowerClickEvent { TowerEntity = copycat });
        battle.Step(0.1f);

        Assert.Equal(1, copycat.Get<TowerPhase>().Phase);
        // A tower that arrives after the call is included too, as the lesson of the talent also
        // reaches newcomers.
        battle.Place(TowerIds.Boy, 2, 2, team: battle.Opponent);
        Assert.DoesNotContain(battle.All<Buffs>(), static ability => ability.HasBuff<ShamanTalent_4_1_WisdomOfSpiritsBuff>());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Artificial_intelligence_charges_its_own_side_or_drains_the_other(int phase)
    {
        using var battle = new HeadlessBattle(
            deck: [TowerIds.ArtificialIntelligence, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], opponentDeck: BoysOnly);
        // The opponent needs a tower, or there would be nothing to drain in phase 2.
        Place(battle, battle.Opponent, 1);
        while (battle.Towers().Select(tower => tower.Has<TowerPhase>()).Distinct().Count() < 2) Place(battle, battle.User, 1);
        // By now the user owns towers with and without a phase, so there is at least one to charge
        // and one to be charged. Setting all to the same phase keeps them from working against
        // each other.
        foreach (var other in battle.All<NcAi>()) other.Get<TowerPhase>().Phase = phase;
        battle.Step(1);
        var (own, rival) = (Charges(battle.User), Charges(battle.Opponent));
        // The first second only gives a starting point. The sums are compared with it, so charges
        // made before do not matter.
        battle.Step(6);
        Assert.Equal((phase == 1, phase == 2), (Charges(battle.User) > own, Charges(battle.Opponent) < rival));

        float Charges(Entity team) => battle.Towers(team).SelectMany(tower => tower.Get<AbilityList>().AbilitiesEntities[0].Get<Buffs>().Buffers!)
            .OfType<NcAiBuff>().Sum(buff => buff.Value * buff.Count);
    }

    [Fact]
    public void Artificial_intelligence_likes_its_own_faction_and_sends_each_third_red_charge_home()
    {
        int[] deck = [TowerIds.ArtificialIntelligence, TowerIds.Marine, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy];
        using var battle = new HeadlessBattle(deck: deck, opponentDeck: deck, talents: ["40_1_1", "40_1_2"]);
        var values = battle.Place(TowerIds.ArtificialIntelligence, 0, 0).Get<AbilityList>().AbilitiesEntities[0];
        values.Get<TowerPhase>().Phase = 2;
        var friend = battle.Place(TowerIds.Boy, 2, 1);
        var (liked, other) = (battle.Place(TowerIds.Marine, 0, 0, team: battle.Opponent), battle.Place(TowerIds.Boy, 2, 1, team: battle.Opponent));
        battle.StepUntil(() => values.Get<NcAi>().CreatedBuff == 2, most: 40);
        // The first two charges both go to the Marine, who is preferred to the Boy, at 1.5 times
        // the red value.
        Assert.Equal((0, 2, 0), (Charge(friend).Count, Charge(liked).Count, Charge(other).Count));
        Assert.Equal(values.Get<NcAi>().RedBuffValue * 1.5f, Charge(liked).Value, 0.001);

        battle.StepUntil(() => values.Get<NcAi>().CreatedBuff == 4, most: 40);
        // Four charges are made of three red ones for the Marine and a blue one that the third red
        // brings to the friend, at its plain value.
        Assert.Equal((1, 3, 0), (Charge(friend).Count, Charge(liked).Count, Charge(other).Count));
        Assert.Equal(values.Get<NcAi>().BlueBuffValue, Charge(friend).Value, 0.001);

        // Without a charge this gives the default value, whose Count is 0. More than one NcAiBuff
        // on a tower would throw, so charges have to pile up in Count.
        static NcAiBuff Charge(Entity tower) => tower.Get<AbilityList>().AbilitiesEntities[0].Get<Buffs>().Buffers!.OfType<NcAiBuff>().SingleOrDefault();
    }

    [Fact]
    public void Shamans_call_one_of_three_spirits_when_they_are_touched_in_time()
    {
        using var battle = new HeadlessBattle(
            deck: [TowerIds.Shaman, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], opponentDeck: BoysOnly, talents: ["60_4_1"]);
        // The twelve rounds take long, and neither side may lose meanwhile.
        foreach (var team in battle.All<PlayerHealthValue>()) team.Get<PlayerHealthValue>().Value = 1000;
        var (shaman, friend, rival) = (battle.Place(TowerIds.Shaman, 0, 0), battle.Place(TowerIds.Boy, 2, 1), Place(battle, battle.Opponent, 1));
        var elemental = battle.Place(TowerIds.Iceman, 4, 2);
        Touch();
        // This touch comes before the Shaman listens and must teach nothing.
        Assert.Equal(0, Buffs<ShamanTalent_4_1_WisdomOfSpiritsBuff>(friend));

        var seen = new HashSet<string>();
        var bosses = battle.World.Filter.With<Boss>().With<HealthValue>().Without<HealthNotInitialized>().Build();
        for (var i = 1; i <= 12; i++)
        {
            battle.StepUntil(IsListening, most: 40);
            // The spirit of the earth shows only in a stunned enemy, so each round needs a fresh
            // one with health enough to survive.
            var unit = battle.Send("rhino");
            unit.Get<HealthValue>().Value = 1e6f;
            Touch();
            Assert.Equal(1, shaman.Get<TowerPhase>().Phase);
            var helped =
                new[] { ("fire", Buffs<NcShamanFireBuff>(friend) > 0), ("wind", Buffs<NcShamanWindBuff>(rival) > 0), ("earth", unit.Has<NcStunFlag>()) };
            // Exactly one of the three signs may be seen, and its name goes into the set that must
            // hold all three in the end.
            seen.Add(Assert.Single(helped, help => help.Item2).Item1);
            Assert.Equal(0, Buffs<NcShamanFireBuff>(elemental) + Buffs<NcShamanFireBuff>(shaman));
            unit.Dispose();
            // The effects have to fade before the next round, or an old buff would be taken for a
            // second spirit.
            battle.Step(9);
        }
        Assert.Equal(3, seen.Count);
        var newcomer = battle.Place(TowerIds.Boy, 3, 1);
        battle.Step(0.1f);
        // The newcomer has seen none of the calls, but has to know as much as the friend who was
        // there for all of them.
        foreach (var tower in new[] { friend, newcomer })
            Assert.Equal(0.06f, tower.Get<AbilityList>().AbilitiesEntities[0].GetBuff<ShamanTalent_4_1_WisdomOfSpiritsBuff>()!.Value.Value, 0.001);

        // Living bosses would remove or change the Shaman.
        bool IsListening()
        {
            // StepUntil asks this condition as the battle goes on, so bosses are killed while it
            // waits.
            foreach (var boss in bosses) boss.Get<HealthValue>().Value = 0;
            return shaman.Get<TowerPhase>().Phase == 2;
        }

        void Touch()
        {
            battle.World.RaiseEvent(new TowerClickEvent { TowerEntity = shaman });
            // The click is only an event until a step handles it, so the state may be read only
            // after this.
            battle.Step(0.1f);
        }

        static int Buffs<T>(Entity tower) => tower.Get<AbilityList>().AbilitiesEntities[0].Get<Buffs>().Buffers!.Count(buff => buff is T);
    }
}
