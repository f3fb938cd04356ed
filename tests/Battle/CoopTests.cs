/*
 * Plays co-op battles, in which battle.User and battle.Opponent are partners, and checks what the
 * two share and what stays with one of them. All tests but one run a HeadlessBattle on FirstStage:
 * they place towers or send units, write components such as health or mana straight into entities,
 * advance time with Step or StepUntil, and read the components back. Such writes have their
 * consequences only once the systems run, so the order of write, step and assert matters. The
 * remaining test goes through the game's screens with Playing.Player.
 */
using System.Numerics;
using Corvane.Battle;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class CoopTests
{
    /// <summary>
    /// Giving a HeadlessBattle a stage with a co-op chapter is what makes the two sides partners;
    /// without a stage they are rivals.
    /// </summary>
    private static readonly BattleData FirstStage = new() { CoopChapter = 1, CoopStage = 1 };

    [Fact]
    public void Units_come_in_pairs_share_the_road_and_bring_their_boss_at_the_end_of_the_round()
    {
        using var battle = new HeadlessBattle(stage: FirstStage);
        var state = battle.All<GameState>().Single();
        var comers = new Dictionary<Entity, (int Wave, Entity Team, bool IsBoss)>();
        // Wave 5 ends the loop before any of its units are recorded by a further step, apart from
        // those that appear in the very step that reaches it.
        while (state.Get<CommonWavesData>().WaveNumber < 5)
        {
            battle.Step(0.2f);
            foreach (var unit in battle.All<Unit>())
            {
                // TryAdd keeps the values of the first sighting. A unit that lives on into a later
                // wave is still counted for the wave in which it came.
                comers.TryAdd(unit, (state.Get<CommonWavesData>().WaveNumber, unit.GetTeam(), unit.Has<Boss>()));
                // Killing the common units right after they are recorded keeps them from taking a
                // heart, which would end the battle, as each player has just one.
                if (unit.Has<CommonUnit>()) unit.Get<HealthValue>().Value = 0;
            }
        }
        // The groups come in the order in which waves were first seen, so this checks the sequence
        // as well as the sizes. All sizes are even because units come in pairs: 12 + 18 + 16 + 10
        // makes 56, of which the next assertion wants 28 on the user's side.
        Assert.Equal([(1, 12), (2, 18), (3, 16), (4, 10)], comers.Values.CountBy(static unit => unit.Wave).Select(static wave => (wave.Key, wave.Value)));
        Assert.Equal(comers.Count / 2, comers.Values.Count(unit => unit.Team == battle.User));
        Assert.Equal([4, 4], comers.Values.Where(static unit => unit.IsBoss).Select(static unit => unit.Wave));
        Assert.Equal((1, 1), (battle.User.Get<PlayerHealthValue>().Value, battle.Opponent.Get<PlayerHealthValue>().Value));
        // The dead must also have left the unit lists of both teams, or later code would touch
        // entities that no longer exist.
        Assert.All([battle.User, battle.Opponent], static team => Assert.DoesNotContain(team.Get<TeamUnits>().Units, static unit => !unit.IsValid()));
    }

    [Fact]
    public void Players_see_how_far_the_boss_is_and_lose_with_their_one_heart()
    {
        using var player = Playing.Player.InMenu();
        // Nobody defends without bots, so the defeat awaited below comes by itself. This and the
        // co-op data are set before GoToBattle, so that they are in place when the battle is
        // built.
        player.Get<DevSettings>().TurnOffBots = true;
        player.Get<SceneDataTransfer>().SetupCoopData(1, 1, default, ELocationType.CoopAirport);
        player.GoToBattle();
        player.WaitUntil(() => player.Sees("Waves to boss: 3"));
        player.Wait(3);
        player.Picture("battle-coop");
        player.WaitUntil(() => player.Sees("DEFEAT!"), most: 60);
        player.Picture("battle-coop-lost");
        player.WaitUntil(() => player.Sees("CONTINUE"));
        player.Wait(1.5f);
        player.Tap("CONTINUE");
        player.WaitUntil(() => player.Sees("Waves: 0"));
    }

    [Fact]
    public void What_would_harm_a_rival_helps_a_partner()
    {
        int[] deck = [TowerIds.Predictor, TowerIds.Infected, TowerIds.Thief, TowerIds.Alien, TowerIds.Mechanic];
        using var battle = new HeadlessBattle(deck: deck, opponentDeck: [1, 1, 1, 1, 1], stage: FirstStage);
        // The index in the deck is the column, so the five towers fill row 0 in deck order:
        // Predictor in column 0, Thief in column 2, Mechanic in column 4.
        foreach (var (column, tower) in deck.Index()) battle.Place(tower, column, 0, tier: 3);
        // The partner's tower starts at tier 2, and its owner's mana is noted before any time
        // passes, so that both can be compared after the skills have worked.
        var (friend, mana) = (battle.Place(TowerIds.Boy, 2, 1, tier: 2, team: battle.Opponent), battle.Opponent.Get<Mana>().Value);
        battle.User.GetTowerType(TowerIds.Alien)!.Set<TowerSkillRequest>();
        battle.Step(25);
        // One tier above the starting 2, so the partner's tower has been raised and not lowered.
        Assert.Equal(3, friend.Get<TowerTier>().Tier);
        // The whole list is compared: the predictor's buff must be there, and no other buff may
        // lie on the partner's ability beside it.
        Assert.Equal([typeof(NcPredictorBuff)], friend.Get<AbilityList>().AbilitiesEntities[0].GetBuffs().ToArray().Select(static buff => buff.GetType()));
        Assert.True(battle.Opponent.Get<Mana>().Value >= mana);
        Assert.DoesNotContain(battle.All<Unit>(), static unit => unit.Get<UnitConfigLink>().Config.NameID == "alienInvader");
    }

    [Fact]
    public void An_enemy_of_both_is_the_kill_of_one_and_what_it_carries_pays_both()
    {
        using var battle = new HeadlessBattle(seed: 2, deck: [TowerIds.Thief, 21, 3, 5, 6], talents: ["15_1_1"], stage: FirstStage);
        var thief = battle.Place(TowerIds.Thief, 2, 2);
        // The enemy has to walk on the partner's side while the tower that gets the kill is the
        // user's; otherwise the test could not tell the two owners apart.
        battle.StepUntil(() => battle.All<CommonUnit>().Any(unit => unit.GetTeam() == battle.Opponent));
        var enemy = battle.All<CommonUnit>().First(unit => unit.GetTeam() == battle.Opponent);
        var (own, partners) = (battle.User.Get<Mana>().Value, battle.Opponent.Get<Mana>().Value);

        enemy.Set(new MutagenTransporter { Value = 1000 });
        // Names the thief's ability as the one that struck last. The link and the mutagen must be
        // on the enemy before its health drops to 0, since the next step deals with the death.
        enemy.Set(new AbilityLink { AbilityEntity = thief.Get<AbilityList>().AbilitiesEntities[0] });
        enemy.Get<HealthValue>().Value = 0;
        battle.Step(0.2f);

        Assert.True(battle.User.GetTowerType(TowerIds.Thief)!.Get<FloatData>().Data > 0);
        // Both partners get the full 1000 that the enemy carried. The 100 above it leaves room for
        // ordinary income such as the kill reward, while a split into 500 each would fail.
        Assert.InRange(battle.User.Get<Mana>().Value - own, 1000, 1100);
        Assert.InRange(battle.Opponent.Get<Mana>().Value - partners, 1000, 1100);
    }

    [Fact]
    public void A_curse_on_an_enemy_of_the_partner_belongs_to_who_gave_it()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Mutactus, 2, 3, 5, 6], opponentDeck: [1, 1, 1, 1, 1], stage: FirstStage);
        battle.Place(TowerIds.Mutactus, 2, 0);
        battle.StepUntil(() => battle.All<CommonUnit>().Any(unit => unit.GetTeam() == battle.Opponent));
        var enemy = battle.All<CommonUnit>().First(unit => unit.GetTeam() == battle.Opponent);
        // With the other units cleared away, the curse has to land on the chosen enemy. Its huge
        // health, set next, keeps it alive while the curse works.
        foreach (var other in battle.All<Unit>().Where(unit => unit != enemy)) other.Set<ClearEntity>();
        enemy.Set(new HealthValue { StartValue = 1e6f, Value = 1e6f });
        battle.StepUntil(() => enemy.Has<NcMutactus>());
        battle.Step(1);
        // The enemy is on the partner's side, so damage booked by the victim's team would show up
        // here. It must not, as the curse came from the user's tower.
        Assert.Empty(battle.Opponent.Get<TowerDamageStatistics>().DamagesByTowerId);
    }

    [Fact]
    public void Units_that_a_killed_one_leaves_behind_have_a_share_of_its_health()
    {
        using var battle = new HeadlessBattle(stage: FirstStage);
        // Only StartValue is given, so Value stays 0 and the summoner dies in the next step. Its
        // minions get their health from the 4000: a quarter, or 1000 each.
        battle.Send("summoner").Set(new HealthValue { StartValue = 4000 });
        // Waiting for at least one minion that is already a unit keeps the check below from
        // passing on an empty set.
        battle.StepUntil(() => battle.All<Minion>().Any(static minion => minion.Has<Unit>()), most: 1);
        battle.Step(0.1f);
        Assert.All(battle.All<Minion>(), static minion => Assert.Equal(1000, minion.Get<HealthValue>().Value));
    }

    [Fact]
    public void Towers_hear_of_each_new_wave()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Lecanthrop, 21, 3, 5, 6], talents: ["41_1_1", "41_2_1"], stage: FirstStage);
        var wolf = battle.Place(TowerIds.Lecanthrop, 0, 0);
        // The battle opens with wave 1, so 2 is the first change that can be seen. The second pass
        // shows that the tower is told again and not just once.
        for (var wave = 2; wave <= 3; wave++)
        {
            // The tag is taken away so that its return can only come from the new wave.
            wolf.Remove<AbilityProtectionAvailableTag>();
            // The condition has a side effect: it kills all units at each check, which lets the
            // waves follow quickly and keeps the enemies from the only heart.
            battle.StepUntil(() =>
            {
                foreach (var unit in battle.All<Unit>()) unit.Get<HealthValue>().Value = 0;
                return battle.World.Single<CommonWavesData>().WaveNumber == wave;
            });
            // The tag is still missing at the moment the wave number changes, because the tower
            // hears of the wave in the following step.
            Assert.False(wolf.Has<AbilityProtectionAvailableTag>());
            battle.Step(0.1f);
            Assert.True(wolf.Has<AbilityProtectionAvailableTag>());
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_enemy_of_both_feels_what_is_on_either_side(bool isPartners)
    {
        using var battle = new HeadlessBattle(stage: FirstStage);
        battle.StepUntil(() => battle.All<CommonUnit>().Any());
        var enemy = battle.All<CommonUnit>().First();
        var (side, other) = isPartners ? (battle.Opponent, battle.User) : (battle.User, battle.Opponent);
        battle.Send("shouter", side);
        AddDrone(side, enemy.Get<PositionComponent>().Position);
        // The other side has a drone too, but at (99, 99, 99) with a radius of 1 it cannot reach
        // the enemy. The armour effect must therefore come from the near drone, whichever side
        // that belongs to.
        AddDrone(other, new(99));
        battle.Step(0.1f);
        Assert.Equal((true, true), (enemy.HasBuff<MegaphoneEffect>(), enemy.HasBuff<GeniusDroneDecreaseArmorEffect>()));

        void AddDrone(Entity team, Vector3 place)
        {
            var drone = battle.World.CreateEntity();
            drone.Set(new GeniusDrone { Radius = 1 });
            drone.Set(new PositionComponent { Position = place });
            drone.Set(new NormalizedPassedDistance { NormalizedValue = 1 });
            drone.Set(team.Get<InTeam>());
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_only_heart_counts_as_the_last_one_when_the_boss_comes(bool isBossThere)
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Mutant, 21, 3, 5, 6], talents: ["13_1_1", "13_2_1", "13_3_1"], stage: FirstStage);
        battle.Place(TowerIds.Mutant, 0, 0);
        battle.StepUntil(() => battle.All<Unit>().Any());
        // Units that survive the three seconds pay no reward, which could hide the mana that the
        // tower spends.
        foreach (var unit in battle.All<Unit>()) unit.Set(new HealthValue { StartValue = 1e6f, Value = 1e6f });
        // Both cases start with one heart, so the phase is the only difference between them: mana
        // falls below 100 with it and stays at 100 or more without it.
        if (isBossThere) battle.World.First<GameState>()!.Set<FightBossPhase>();
        battle.User.Get<Mana>().Value = 100;
        battle.Step(3);
        // Perfect hits cost mana.
        Assert.Equal(isBossThere, battle.User.Get<Mana>().Value < 100);
    }

    [Fact]
    public void Partners_with_the_same_hero_have_each_their_own_level()
    {
        PlayerData Rita(int level) =>
            new() { Name = "", GlobalCrit = 178, Deck = [21, 3, 5, 6, 1], DeckLevels = [1, 1, 1, 1, 1], HeroId = HeroIds.Hail, HeroLvl = level };
        using var battle = new HeadlessBattle(stage: FirstStage, players: (Rita(5), Rita(20)));
        battle.StepUntil(() => battle.All<CommonUnit>().Any());
        foreach (var unit in battle.All<Unit>()) unit.Set(new HealthValue { StartValue = 1e6f, Value = 1e6f });
        // The sides use their heroes one after the other. If both shared one level, the armour
        // would match the config in one pass at most.
        foreach (var (team, level) in new[] { (battle.User, 5), (battle.Opponent, 20) })
        {
            battle.UseHero(team);
            battle.StepUntil(() => battle.All<CommonUnit>().Any(static unit => unit.HasBuff<HailRocketArmorBuff>()), most: 3);
            var unit = battle.All<CommonUnit>().First(static unit => unit.HasBuff<HailRocketArmorBuff>());
            Assert.Equal(
                Content.Config.HeroesConfig.GetConfigByHeroId(HeroIds.Hail).CalculateAttributesForKey("HailArmour", level),
                unit.GetBuff<HailRocketArmorBuff>()!.Value.ArmorValue,
                0.0001);
            // The first skill is given time to finish, and what is left of its buffs is removed.
            // Otherwise the second pass could find a level 5 buff and compare it with level 20.
            battle.Step(3);
            foreach (var weak in battle.All<Unit>()) weak.RemoveBuffs(static buff => buff is HailRocketArmorBuff);
        }
    }

    [Theory]
    [InlineData(true, EBattleResultType.WON)]
    [InlineData(false, EBattleResultType.LOSE)]
    public void Both_players_win_or_lose_together(bool canFight, EBattleResultType expected)
    {
        var player = new PlayerData { Name = "", GlobalCrit = 1500, Deck = [21, 3, 5, 6, 1], DeckLevels = [10, 10, 10, 10, 10], HeroId = 1, HeroLvl = 5 };
        // A fighting pair has the user played by a bot and the bots on; a losing pair has both
        // switched the other way, so no one defends.
        using var battle = new HeadlessBattle(
            stage: FirstStage, players: (player, player), bots: settings => (settings.PlayerAsBot, settings.TurnOffBots) = (canFight, !canFight));
        battle.StepUntil(() => battle.Result is not null);

        Assert.Equal(expected, battle.Result!.UserResult);
        Assert.Equal([expected, expected], battle.Result.TeamsResult.Select(static team => team.Result));
        // A victory takes all 12 waves, while an undefended pair falls before it completes the
        // first.
        Assert.Equal(canFight ? 12 : 0, battle.Result.GetUserResult().WavesCompleted);
        Assert.DoesNotContain(battle.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal));
    }
}
