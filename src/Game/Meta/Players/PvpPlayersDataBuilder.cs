using Corvane.Battle;
using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Players;

/// <summary>The player meets a rival of about his strength. Whoever has won too much today meets a very hard one.</summary>
public sealed class PvpPlayersDataBuilder(
    GameConfig config,
    PlayerRatingData rating,
    BattleResultsData results,
    BotsData bots,
    PlayerRank ratings,
    GameStatisticController statistic,
    PlayersDataBuilder players,
    Random random)
{
    private const float HighestDamageOfHardBot = 25;

    /// <summary>What the player may win in a day.</summary>
    public int RatingLimit => Bot.GetRatingPointLimit(statistic.PVPWinRate);

    private BotConfig Bot =>
        config.ResourcesConfig.BotsConfigurationConfig.GetBotConfig(EBattleMode.Pvp, results.CompletedEntryLevels.Value, ratings.CurrentRank);

    public BattleSetup Build()
    {
        var (bot, user) = (Bot, players.CreateUser());
        var isOverLimit = rating.LimitRatingPoints.Value > RatingLimit;
        rating.WasOverRatingLimitLastBattle = isOverLimit;
        var difficulty = isOverLimit ? GameConstants.MaxBotDifficulty : Math.Clamp(bots.BotDifficulty.Value, 0, GameConstants.MaxBotDifficulty);

        var opponent = players.CreateBot(new(bot, user, difficulty, random));
        if (isOverLimit) opponent = opponent with { SpecialLimitBot = true, MaxCheatMultiplyDamage = HighestDamageOfHardBot };
        return new(EBattleMode.Pvp, ratings.CurrentRank, user, opponent, bot, random.Next());
    }
}
