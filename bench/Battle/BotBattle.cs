using System.Diagnostics;
using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Config;
using Corvane.Data;
using Corvane.Tests.Battle;

namespace Corvane.Bench.Battle;

/// <param name="Sides">The player's first.</param>
internal sealed record PlayedBattle(
    int Seed, string Winner, float Seconds, int Wave, double RealSeconds, Dictionary<int, double> Damages, PlayedSide[] Sides, string[] Errors);

/// <param name="LongestWait">How long the bot did nothing although it could have.</param>
internal sealed record PlayedSide(int[] Deck, int Purchases, int Merges, int Upgrades, int LongestWait, string WaitedOn);

/// <summary>One battle between two bots.</summary>
internal static class BotBattle
{
    private const int MostSeconds = 1800;

    public static PlayedBattle Play(int seed, Battles.Match match)
    {
        var watch = Stopwatch.StartNew();
        using var battle = new HeadlessBattle(seed, rank: match.Rank, players: CreatePlayers(seed, match), bots: static settings =>
        {
            settings.PlayerAsBot = true;
            settings.BotLogs = true;
        });
        BotWatch[] sides = [new(battle, battle.User), new(battle, battle.Opponent)];
        var error = "";
        try
        {
            for (var time = 0; battle.Result is null && time < MostSeconds; time++)
            {
                battle.Step(1);
                foreach (var side in sides) side.Look();
            }
        }
        catch (Exception exception)
        {
            error = exception.ToString();
        }
        var damages = battle.All<TowerDamageStatistics>().SelectMany(static team => team.Get<TowerDamageStatistics>().DamagesByTowerId)
            .GroupBy(static tower => tower.Key).ToDictionary(static tower => tower.Key, static tower => tower.Sum(static team => team.Value));
        var errors = battle.Log.Lines.Where(static line => line.StartsWith("error", StringComparison.Ordinal)).ToList();
        if (error.Length > 0) errors.Add(error);
        var winner = battle.Result?.UserResult switch { null => "nobody", EBattleResultType.WON => "player", _ => "rival" };
        var state = battle.All<GameState>().First();
        return new(
            seed, winner, state.Get<BattleTime>().Time, state.Get<CommonWavesData>().WaveNumber, watch.Elapsed.TotalSeconds, damages,
            [.. sides.Select(static side => side.Report())], [.. errors]);
    }

    private static (PlayerData User, PlayerData Opponent) CreatePlayers(int seed, Battles.Match match)
    {
        var (config, random) = (Tests.Content.Config, new Random(seed));
        var builder = new OpponentBuilder(config, new BotDeckBuilder(config, random), new(), random);
        var bot = config.ResourcesConfig.BotsConfigurationConfig.GetPvpBot(match.Rank);
        var (level, crit) = match.Rank switch { < 5 => (1, 200), < 10 => (5, 490), < 20 => (8, 1190), _ => (10, 2130) };
        var released = config.TowersConfig.Towers.Where(static tower => !tower.InDevelop).Select(static tower => tower.Id).ToArray();
        return (Create(match.Difficulty), Create(match.RivalDifficulty));

        PlayerData Create(int? difficulty)
        {
            random.Shuffle(released);
            var usual = new PlayerData
            {
                Name = "",
                GlobalCrit = crit,
                Deck = match.Deck ?? released[..GameConstants.CardsInDeckCount],
                DeckLevels = [level, level, level, level, level],
                HeroId = random.Next(HeroIds.Genius, HeroIds.Franklinstone + 1),
                HeroLvl = level,
                RatingPoints = config.RatingConfig.GetRanksData().First(rank => rank.RankNumber == match.Rank).Data.RatingPoints,
            };
            return difficulty is { } given ? builder.Build(bot, usual, given) : usual;
        }
    }
}
