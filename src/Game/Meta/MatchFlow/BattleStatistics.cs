/*
 * Sends one analytics event when a battle starts and one when it ends. BattleScene calls LogStart
 * directly and has LogFinish listen to the Settled signal of BattleEndController. That signal
 * comes after the steps that pay the rewards and update the records, so the rating is read as it
 * stands after the battle. Lists are flattened to text, and the win rate is reduced to a named
 * group.
 */
using System.Globalization;
using Corvane.Battle.End;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Players;
using Corvane.Services.Analytics;

namespace Corvane.Meta.MatchFlow;

/// <summary>Logs the start and the end of each battle in the analytics.</summary>
public sealed class BattleStatistics(
    AnalyticsHelper analytics,
    SceneDataTransfer transfer,
    GameStatisticController statistic,
    PlayerRatingData rating,
    TutorialData tutorial,
    HeroesConfig heroes)
{
    /// <summary>The groups into which win rates are divided, each with its upper bound and its name in the analytics.</summary>
    private static readonly (float Below, string Key)[] WinRates =
        [(0.1f, "0_9"), (0.25f, "10_24"), (0.45f, "25_44"), (0.61f, "45_60"), (0.8f, "61_79"), (0.9f, "80_89"), (float.MaxValue, "90_100")];

    /// <summary>
    /// BattleScene gets here only after it has checked that the battle's world is complete, so a
    /// battle that fails to begin logs no start.
    /// </summary>
    public void LogStart() => analytics.LogBattleStart(transfer);

    public void LogFinish(BattleResult result)
    {
        var (user, bot) = (result.GetUserResult(), result.GetBotResult());
        var (player, rival) = (user.Team.PlayerData, bot.Team.PlayerData);
        // ByWave drops index 0 and takes at most WavesCount + 1 entries: counts of 4, 2, 0, 3 with
        // a WavesCount of 1 become w1:2/w2:0. A shorter list gives only the waves it has. The
        // rival's tower ids are sorted, so the same deck gives the same text whatever the order of
        // its slots.
        analytics.LogBattleFinish(
            transfer,
            result.UserResult,
            ("players_critical_damage", (int)player.GlobalCrit),
            ("players_rating", rating.RatingPoints.Value),
            ("bots_critical_damage", (int)rival.GlobalCrit),
            ("bots_level", result.BotDifficulty),
            ("bots_pawns_id", string.Join(',', rival.Deck.Order())),
            ("battle_time", (int)result.BattleTime),
            ("pawns_upgrade_waves", ByWave(result.PawnsUpgradesCount)),
            ("players_winrate", GetWinRateKey(statistic.PVPWinRate)),
            ("help_in_battle", tutorial.ShowGameHelp.Value),
            ("pawncall_count_waves", ByWave(result.PawnsInstalled)),
            ("pawnmerge_count", ByWave(result.PawnsMerged)),
            ("players_hero", heroes.GetConfigByHeroId(user.HeroId).Key),
            ("bots_hero", heroes.GetConfigByHeroId(bot.HeroId).Key),
            ("herocall_count", user.UseHeroSkillCount),
            ("bots_herocall_count", bot.UseHeroSkillCount),
            ("players_equipment_name", string.Join('/', player.Equipments.Select(static item => $"{item.EquipmentType}_{item.Level}"))),
            ("stage", transfer.Stage),
            ("ticket", $"{transfer.CoopTicket}"),
            ("pointsLimit", rating.LimitRatingPoints.Value),
            ("player_hero_level", user.HeroLevel),
            ("bot_hero_level", bot.HeroLevel),
            ("waves", result.WavesCount),
            ("total_damage_user", user.TowerDamages.Values.Sum()),
            ("total_damage_bot", bot.TowerDamages.Values.Sum()),
            ("damage_multiply", bot.CheatDamage),
            ("bot_talents", string.Join('/', rival.Talents)),
            ("mob_path_progress", result.MobPathProgress),
            ("board_profile", result.BoardProfile),
            ("early_battle_profile", result.EarlyBattleProfile));

        // Writes the counts of each wave. Those before the first wave are left out.
        string ByWave(IReadOnlyList<int> counts) =>
            string.Join('/', counts.Skip(1)
                .Take(result.WavesCount + 1)
                .Select(static (count, wave) => string.Create(CultureInfo.InvariantCulture, $"w{wave + 1}:{count}")));
    }

    /// <summary>
    /// Takes the first group whose bound lies above the rate, so WinRates must stay in ascending
    /// order. Bounds are exclusive: 0.25 goes to 25_44, while 0.6 is below 0.61 and goes to 45_60.
    /// The last bound, float.MaxValue, takes the rates from 0.9 up.
    /// </summary>
    private static string GetWinRateKey(float winRate) => Array.Find(WinRates, group => winRate < group.Below).Key;
}
