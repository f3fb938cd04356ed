using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Economy;
using Corvane.Meta.Players;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Battle.Setup;

public sealed class PlayersTests
{
    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void The_player_fights_with_what_his_hero_wears()
    {
        using var game = new StartedGame(_folder);
        var items = new[] { (EEquipmentType.Pistol, 4), (EEquipmentType.Drone, 20) }
            .Select(item => game.Get<EquipmentController>().AddState(item.Item1, item.Item2)).ToArray();
        var slots = game.Get<DeckStateData>().CurrentEquipments();
        (slots[EPieceEquipmentType.Weapon], slots[EPieceEquipmentType.Gadget], slots[EPieceEquipmentType.Helmet]) = (items[0].Id, items[1].Id, 999);

        Assert.Equivalent(items, game.Get<PvpPlayersDataBuilder>().Build().User.Equipments);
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
        game.Get<PlayerRatingData>().RatingPoints.Value = rank == 25
            ? place.LowRatingPoints + 500
            : (place.LowRatingPoints + config.RatingConfig.GetEndOfRank(place)) / 2;
        var rival = game.Get<PvpPlayersDataBuilder>().Build().Opponent;
        Assert.Equal(rank, config.RatingConfig.GetRatingDataByPoints(rival.RatingPoints).RatingNumber);
        Assert.Equal(Enumerable.Repeat(level, count), rival.Equipments.Select(static item => item.Level));
        Assert.Equal(count, rival.Equipments.Select(static item => EquipmentHelper.GetPieceType(item.EquipmentType)).Distinct().Count());
    }

    /// <summary>A beginner's rival is drawn below the first rank.</summary>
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
        var partner = players.Build(battle).Opponent;
        // Two days without a try have made him weaker.
        Assert.Equal((3, 3), (partner.Difficulty, stage.BotDifficulty));
        Assert.InRange(partner.GlobalCrit, 600, 650);

        stage.HandleStageFinish(EBattleResultType.WON, 0);
        var setup = players.Build(battle);
        Assert.Equal((setup.User.GlobalCrit, setup.User.HeroLvl, 1), (setup.Opponent.GlobalCrit, setup.Opponent.HeroLvl, setup.Opponent.CheatMultiplyDamage));
        Assert.Equal((EBattleMode.Coop, battle), (setup.Mode, setup.Stage));
    }
}
