/*
 * Checks how the setup of a battle is derived from the saved state of the player, for himself, his
 * PvP rivals and his coop partner. Most tests start a game, change its state data directly, call
 * Build on a players builder and inspect the User or Opponent that comes out. One test goes
 * further and measures in a headless battle that levels, crit, multiplier and upgrades really
 * change the damage. State has to be changed before Build, as its result is what the assertions
 * read.
 */
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Ecs;
using Corvane.Meta.Economy;
using Corvane.Meta.Players;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Battle.Setup;

public sealed class PlayersTests
{
    /// <summary>
    /// xUnit creates the class for each test case, so each one gets its folder from a call of its
    /// own.
    /// </summary>
    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void The_player_fights_with_what_his_hero_wears()
    {
        using var game = new StartedGame(_folder);
        var items = new[] { (EEquipmentType.Pistol, 4), (EEquipmentType.Drone, 20) }
            .Select(item => game.Get<EquipmentController>().AddState(item.Item1, item.Item2)).ToArray();
        // The helmet slot gets the made-up id 999 instead of that of an added item, so Build also
        // meets a slot that refers to nothing the test has added.
        var slots = game.Get<DeckStateData>().CurrentEquipments();
        (slots[EPieceEquipmentType.Weapon], slots[EPieceEquipmentType.Gadget], slots[EPieceEquipmentType.Helmet]) = (items[0].Id, items[1].Id, 999);

        Assert.Equivalent(items, game.Get<PvpPlayersDataBuilder>().Build().User.Equipments);
    }

    [Fact]
    public void Whatever_the_player_has_raised_goes_into_battle_with_him()
    {
        using var game = new StartedGame(_folder);
        // The deck at index 1 is made the current one and gets hero 2, so the test would notice if
        // Build took the first deck instead.
        var (decks, hero) = (game.Get<DeckStateData>(), game.Get<HeroesStateData>().FindById(2));
        (decks.CurrentDeckIndex, decks.HeroIds[1], hero.Found, hero.Level) = (1, 2, true, 7);
        game.Get<HeroesStateData>().AddHero(hero);
        decks.Decks[1] = new() { TowerIds = [21, 3, 5, 6, 1], TalentIds = ["13_1_1"] };
        // Each tower gets a level of its own by its position in the deck: 21 gets 5, 3 gets 6, and
        // so on up to 9 for tower 1. The expected levels therefore also prove their order.
        foreach (var (i, tower) in decks.CurrentDeck.TowerIds.Index()) game.Get<CharactersStateData>().FindById(tower).Level = 5 + i;
        game.Get<DnaData>().ItemsLevels[1] = 2;
        // Has to follow the changes above. The assertion compares the result with this same value
        // rather than with a fixed number.
        game.Get<GlobalCrit>().SyncGlobalCrit();

        var user = game.Get<PvpPlayersDataBuilder>().Build().User;
        Assert.Equal([5, 6, 7, 8, 9], user.DeckLevels);
        Assert.Equal((2, 7, (float)game.Get<GlobalCrit>().Value), (user.HeroId, user.HeroLvl, user.GlobalCrit));
        Assert.Equal(("13_1_1", 2), (Assert.Single(user.Talents), user.Dna[1]));
    }

    /// <summary>Both sides have the same towers and the same enemy, but the player has more of one of the parameters.</summary>
    [Theory]
    [InlineData(10, 178, 1, 0)]
    [InlineData(1, 7000, 1, 0)]
    [InlineData(1, 178, 3, 0)]
    [InlineData(1, 178, 1, 4)]
    public void Each_side_hits_as_hard_as_what_it_has_brought(int level, int crit, int help, int upgrades)
    {
        using var battle = new HeadlessBattle(players: (Create(level, crit), Create(1, 178)));
        battle.User.Get<CheatMultiplyDamage>().CurrentMultiply = help;
        // Enough mana that the upgrades below do not fail for lack of it.
        battle.User.Get<Mana>().Value = 10_000;
        for (var i = 0; i < upgrades; i++) battle.Upgrade(TowerIds.Marine);
        // Both sides are set up before any of the eight seconds pass, so they fight equally long.
        var (own, others) = (Fight(battle.User), Fight(battle.Opponent));
        battle.Step(8);
        Assert.True(Lost(own) > 1.5f * Lost(others), $"{Lost(own)} and {Lost(others)}");

        static Corvane.Battle.PlayerData Create(int level, int crit) => new()
        {
            Name = "", GlobalCrit = crit, Deck = [TowerIds.Marine, 3, 5, 6, 1], DeckLevels = [level, level, level, level, level], HeroId = 1, HeroLvl = 1,
        };

        Entity Fight(Entity team)
        {
            for (var column = 0; column < 5; column++) battle.Place(TowerIds.Marine, column, 0, team: team);
            var enemy = battle.Send("rhino", team);
            // The health is far more than the towers are meant to take away, so that neither enemy
            // dies and cuts its loss short. Lost subtracts from the same 1e6, so the two numbers
            // must change together.
            enemy.Set(new HealthValue { Value = 1e6f, StartValue = 1e6f });
            return enemy;
        }

        static float Lost(Entity enemy) => 1e6f - enemy.Get<HealthValue>().Value;
    }

    [Theory]
    [InlineData(2, 0, 1)]
    [InlineData(4, 1, 1)]
    [InlineData(5, 2, 1)]
    [InlineData(7, 4, 1)]
    [InlineData(13, 4, 7)]
    [InlineData(25, 4, 25)]
    public void Rivals_wear_what_their_rank_does(int rank, int count, int level)
    {
        using var game = new StartedGame(_folder);
        var config = game.Get<GameConfig>();
        // In the middle of the rank, where no rival falls out of it.
        var place = config.RatingConfig.RatingData[rank - 1];
        // For a rank from 1000 to 1200 points this would give 1100. Rank 25 does not use the end
        // of its rank but a fixed 500 points above its lower bound.
        game.Get<PlayerRatingData>().RatingPoints.Value = rank == 25
            ? place.LowRatingPoints + 500
            : (place.LowRatingPoints + config.RatingConfig.GetEndOfRank(place)) / 2;
        var rival = game.Get<PvpPlayersDataBuilder>().Build().Opponent;
        Assert.Equal(rank, config.RatingConfig.GetRatingDataByPoints(rival.RatingPoints).RatingNumber);
        Assert.Equal(Enumerable.Repeat(level, count), rival.Equipments.Select(static item => item.Level));
        // As many different piece types as items means that no two items share a slot.
        Assert.Equal(count, rival.Equipments.Select(static item => EquipmentHelper.GetPieceType(item.EquipmentType)).Distinct().Count());
    }

    /// <summary>
    /// The player has the fewest points of each rank, so some of his rivals belong to the rank below. For a beginner, there is no such rank.
    /// </summary>
    [Fact]
    public void Every_rival_has_five_towers_that_are_open_at_his_rank()
    {
        using var game = new StartedGame(_folder);
        var (ratings, points, players) = (game.Get<GameConfig>().RatingConfig, game.Get<PlayerRatingData>().RatingPoints, game.Get<PvpPlayersDataBuilder>());
        foreach (var rank in ratings.RatingData)
            for (var i = 0; i < 20; i++)
            {
                points.Value = rank.LowRatingPoints;
                var rival = players.Build().Opponent;
                var own = ratings.GetRatingDataByPoints(rival.RatingPoints).RatingNumber;
                Assert.InRange(own, rank.RatingNumber - 1, rank.RatingNumber);
                Assert.Equal(5, rival.Deck.Distinct().Count());
                // The towers are checked against the rank of the rival, which may be one below
                // that of the player.
                Assert.All(rival.Deck, tower => Assert.True(ratings.IsTowerOpenedByRank(own, tower, out _)));
            }
    }

    [Fact]
    public void Who_has_won_too_much_today_meets_the_hardest_bot_until_he_loses_enough()
    {
        using var game = new StartedGame(_folder);
        var (players, limit) = (game.Get<PvpPlayersDataBuilder>(), game.Get<PlayerRatingData>().LimitRatingPoints);
        limit.Value = 1_000_000;
        var hard = players.Build().Opponent;
        Assert.Equal((true, GameConstants.MaxBotDifficulty, 25f), (hard.SpecialLimitBot, hard.Difficulty, hard.MaxCheatMultiplyDamage));

        // The same builder is used again, which shows that the limit is read at each Build and not
        // remembered.
        limit.Value = 0;
        var usual = players.Build().Opponent;
        Assert.Equal((false, 0), (usual.SpecialLimitBot, usual.Difficulty));
    }

    [Fact]
    public void The_partner_can_hold_the_stage_and_is_like_the_player_once_it_is_won()
    {
        using var game = new StartedGame(_folder);
        var (players, battle) = (game.Get<CoopPlayersDataBuilder>(), new BattleData { CoopChapter = 1, CoopStage = 1 });
        var stage = game.Get<CoopPlayerData>().GetOrAddStage(1, 1);
        (stage.BotDifficulty, stage.LastGameDayPlayed) = (9, -2);
        // Build also writes the lowered difficulty back to the stage, so both have gone from 9 to
        // 3.
        var partner = players.Build(battle).Opponent;
        // Two days without a try have made him weaker.
        Assert.Equal((3, 3), (partner.Difficulty, stage.BotDifficulty));
        Assert.InRange(partner.GlobalCrit, 600, 650);

        // The same stage and battle are used before and after the win, so only the result makes
        // the partner equal to the player, with a damage multiplier of 1.
        stage.HandleStageFinish(EBattleResultType.WON, 0);
        var setup = players.Build(battle);
        Assert.Equal((setup.User.GlobalCrit, setup.User.HeroLvl, 1), (setup.Opponent.GlobalCrit, setup.Opponent.HeroLvl, setup.Opponent.CheatMultiplyDamage));
        Assert.Equal((EBattleMode.Coop, battle), (setup.Mode, setup.Stage));
    }
}
