using Corvane.Config;

namespace Corvane.Dev.Linter;

/// <summary>Every wave has its enemies, and every difficulty its bots.</summary>
internal sealed class BattlesCheck(GameConfig config) : IContentCheck
{
    private readonly ResourcesConfig _resources = config.ResourcesConfig;

    public IEnumerable<string> FindFaults()
    {
        foreach (var band in _resources.WavesConfigs.RankWaves)
        {
            if (band.Waves.Count != GameConstants.MaxWaveCount) yield return $"Ranks {band.Rank} have {band.Waves.Count} waves";
            foreach (var (wave, i) in band.Waves.Select((wave, i) => (wave[0], i)))
            {
                if (wave.AvailableBosses.Count <= wave.CurveBossSpawn.Last.Value) yield return $"Wave {i + 1} of ranks {band.Rank} has too few bosses to choose from";
                if (wave.HealthConfig.TimePress >= wave.GetTimeLastKeyMobs()) yield return $"Wave {i + 1} of ranks {band.Rank} is too short";
            }
        }
        if (_resources.WavesConfigs.RankWaves.Sum(band => band.Waves.Count) == 0) yield return "There are no waves";

        var mana = _resources.ManaConfig;
        if (mana.ManaRewardUnit.Count <= GameConstants.MaxWaveCount || mana.ManaRewardBoss.Count <= GameConstants.MaxWaveCount)
            yield return "Kills need their mana for every wave";
        foreach (var unit in _resources.UnitsConfigs.UnitConfigs.CountBy(unit => unit.NameIntId).Where(unit => unit.Value > 1))
            yield return $"Two units share the number {unit.Key} in saved quests: give the newer one another name";

        var names = _resources.UnitsConfigs.UnitConfigs.Select(static unit => unit.NameID).ToHashSet();
        foreach (var unit in _resources.UnitsConfigs.UnitConfigs)
            foreach (var called in unit.Fixed.WordsIn("UnitToSpawn").Concat(unit.Fixed.WordsIn("Units")).Where(called => !names.Contains(called)))
                yield return $"{unit.NameID} calls {called}: there is no unit {called}";

        var bot = _resources.BotsConfigurationConfig.GetPvpBot(1);
        foreach (var list in new[] { bot.CritValueOffset, bot.CardLevelOffset, bot.HeroLevelOffset, bot.MaxLegendaryInDeck, bot.DnaPointCountOffset })
            if (list.Count != GameConstants.MaxBotDifficulty + 1) yield return "A list of the bots does not have an entry for each difficulty";

        foreach (var effect in typeof(VfxIds).GetFields().Select(field => (string)field.GetRawConstantValue()!))
            if (_resources.VfxConfigs.GetVfxConfig(effect) is null) yield return $"There is no effect {effect}";
    }
}
