using Corvane.Battle;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Players;

/// <summary>
/// Prepares a co-op battle with the player and a partner. After many attempts at a stage, a very strong partner can come.
/// </summary>
public sealed class CoopPlayersDataBuilder(
    GameConfig config,
    CoopPlayerData coop,
    DateTimeService dateTime,
    PlayerRank ratings,
    PlayersDataBuilder players,
    LocalStorage storage,
    ILogger logger,
    Random random)
{
    private const int LastStageWithSettings = 12, TriesBeforeHelp = 10, WeakerByDay = 2;
    private const float HardBotChance = 0.3f, HelpChance = 0.2f;

    private static readonly IntRange Usual = new(2, 7), Hard = new(8, 10);

    /// <summary>Draws the partner's strength, saves it for the next attempt, and returns the battle.</summary>
    public BattleSetup Build(BattleData battle)
    {
        var bot = config.ResourcesConfig.BotsConfigurationConfig.GetBotConfig(EBattleMode.Coop, 0, ratings.CurrentRank);
        var stage = coop.GetOrAddStage(battle.CoopChapter, battle.CoopStage);
        stage.BotDifficulty = stage.IsCompleted ? DrawAgain(battle.CoopStage) : DrawForNewStage(stage);
        storage.Save(coop);

        var user = players.CreateUser() with { MaxCheatMultiplyDamage = 0 };
        BotStrength strength = stage.IsCompleted && battle.CoopStage <= LastStageWithSettings
            ? new ClearedStagePartner(bot, user, stage.BotDifficulty, config.CoopConfig.GetBotSettingsForStage(battle.CoopStage), random)
            : new NewStagePartner(
                bot, user, stage.BotDifficulty, config.CoopConfig.GetCoopStageRewardData(battle.CoopChapter, battle.CoopStage).OpenStageCrit, random);
        return new(EBattleMode.Coop, ratings.CurrentRank, user, players.CreateBot(strength), bot, random.Next(), battle);
    }

    /// <summary>Draws the partner's difficulty for a stage that the player has already won.</summary>
    private int DrawAgain(int stage)
    {
        if (random.NextSingle() >= HardBotChance && stage <= LastStageWithSettings) return Usual.Draw(random);
        logger.Print("CoopPlayersDataBuilder -> Hard bot");
        return Hard.Draw(random);
    }

    /// <summary>Draws the partner's difficulty for a stage that isn't won yet. A very strong partner can come after many attempts.</summary>
    private int DrawForNewStage(CoopStageData stage)
    {
        var today = dateTime.GameDay;
        var difficulty = Math.Clamp(stage.BotDifficulty, Usual.Min, Usual.Max) - Math.Max(0, today - stage.LastGameDayPlayed) * WeakerByDay;
        stage.LastGameDayPlayed = today;
        if (stage.StagePlayedCount <= TriesBeforeHelp || random.NextSingle() >= HelpChance) return Math.Max(difficulty, Usual.Min);
        logger.Print("CoopPlayersDataBuilder -> COOP_HARD_BOT_AFTER_N_TRIES");
        return Hard.Draw(random);
    }
}
