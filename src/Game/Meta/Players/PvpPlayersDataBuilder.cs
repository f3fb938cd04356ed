using Corvane.Battle;
using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Players;

/// <summary>
/// Prepares a battle against a rival of about the player's strength. If the player has won too much rating today, the rival is much stronger.
/// </summary>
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

    /// <summary>How much rating the player can win in a day before he meets much stronger rivals.</summary>
    public int RatingLimit => Bot.GetRatingPointLimit(statistic.PVPWinRate);

    private BotConfig Bot =>
        config.ResourcesConfig.BotsConfigurationConfig.GetBotConfig(EBattleMode.Pvp, results.CompletedEntryLevels.Value, ratings.CurrentRank);

    /// <summary>Draws the rival and returns the battle.</summary>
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
