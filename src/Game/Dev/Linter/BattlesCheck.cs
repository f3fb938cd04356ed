/*
 * Goes through the tables of waves, units, bots, the board and effects, and yields one line of
 * text for each fault. FindFaults is a lazy iterator, so its checks run only as the caller
 * enumerates it. Three helpers collect units together with the place that names them: the special
 * ones, the usual ones, and bare names that may not exist. An exception thrown here ends the whole
 * run in ContentLinter, which then returns its message instead of the faults that the checks had
 * found.
 */
using Corvane.Battle.View.Board;
using Corvane.Config;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.Kinds;
using Corvane.Meta.Tutorial;
using SkiaSharp;

namespace Corvane.Dev.Linter;

/// <summary>Checks that every wave has its enemies, every difficulty its bots, and both boards their places.</summary>
internal sealed class BattlesCheck(GameConfig config) : IContentCheck
{
    private readonly ResourcesConfig _resources = config.ResourcesConfig;

    public IEnumerable<string> FindFaults()
    {
        foreach (var band in _resources.WavesConfigs.RankWaves)
        {
            if (band.Waves.Count != GameConstants.MaxWaveCount) yield return $"waves.json: ranks {band.Rank} have {band.Waves.Count} waves";
            // A wave is itself a list, and only its first entry is examined, so an empty wave
            // would throw here. The index counts from 0, while the messages name waves from 1.
            foreach (var (wave, i) in band.Waves.Select((wave, i) => (wave[0], i)))
            {
                // The last value of the curve must stay below the number of bosses: if it is 2, at
                // least 3 bosses are needed.
                if (wave.AvailableBosses.Count <= wave.CurveBossSpawn.Last.Value)
                    yield return $"waves.json: wave {i + 1} of ranks {band.Rank} has too few bosses to choose from";
                if (wave.HealthConfig.TimePress >= wave.GetTimeLastKeyMobs()) yield return $"waves.json: wave {i + 1} of ranks {band.Rank} is too short";
                // A special unit may come at the very moment of the last key mobs; only a later
                // one is a fault. In the check of TimePress above, equal times are already a
                // fault.
                if (wave.SpecialSpawnUnits.Any(special => special.TimeSpawn > wave.GetTimeLastKeyMobs()))
                    yield return $"waves.json: wave {i + 1} of ranks {band.Rank} is over before its last special unit comes";
            }
        }
        // Without this, a table with no bands would pass, since the loop above would have nothing
        // to look at.
        if (_resources.WavesConfigs.RankWaves.Sum(band => band.Waves.Count) == 0) yield return "waves.json: there are no waves";

        // This check and the next are opposites: DEFAULT and BOSS belong among the usual units,
        // and all other types among the special ones. A new EUnitType counts as special until it
        // is added to both patterns.
        foreach (var (place, unit) in FindSpecialUnits().Where(static special => special.Unit.UnitType is EUnitType.DEFAULT or EUnitType.BOSS))
            yield return $"{place}: {unit.NameID} can't be among the special units: it would come again and again";
        // Distinct keeps a unit that is used in many waves from being reported once for each,
        // which works because the place here names just the file.
        foreach (var (place, unit) in FindUsualUnits().Distinct().Where(static usual => usual.Unit.UnitType is not (EUnitType.DEFAULT or EUnitType.BOSS)))
            yield return $"{place}: {unit.NameID} can't be among the usual units: it would come again and again";

        var mana = _resources.ManaConfig;
        // The lists need one entry more than there are waves, so that MaxWaveCount itself is a
        // valid index.
        if (mana.ManaRewardUnit.Count <= GameConstants.MaxWaveCount || mana.ManaRewardBoss.Count <= GameConstants.MaxWaveCount)
            yield return "waves.json: kills need their mana for every wave";
        // Groups the units by number and keeps groups of more than one, so a shared number is
        // reported once, however many units have it.
        foreach (var unit in _resources.UnitsConfigs.UnitConfigs.CountBy(unit => unit.NameIntId).Where(unit => unit.Value > 1))
            yield return $"units.json: two units share the number {unit.Key} in saved quests: give the newer one another name";

        // Names are compared with exact case, so a name that differs only in capitals counts as
        // missing.
        var names = _resources.UnitsConfigs.UnitConfigs.Select(static unit => unit.NameID).ToHashSet();
        foreach (var (place, unit) in FindNamedUnits().Where(named => !names.Contains(named.Unit))) yield return $"{place}: there is no unit {unit}";

        var bots = _resources.BotsConfigurationConfig;
        // Tries entry levels from 0 until IsEntryLevels says no, so levels after a gap aren't
        // reached. A bot is faulty if it has override cards but HasForceDeck is false; an empty
        // override deck passes.
        for (var i = 0; bots.IsEntryLevels(i); i++)
            if (bots.GetBotConfig(EBattleMode.Pvp, i, 1) is { HasForceDeck: false, OverrideDeckCharacter.Count: > 0 and var cards } entry)
                yield return $"bots.json: the deck of {entry.Name} has {cards} cards";

        var bot = bots.GetPvpBot(1);
        // Difficulties count from 0 up to and including MaxBotDifficulty, hence the + 1 in the
        // comparison. The first name is spelled out because it differs from the property,
        // CritValueOffset.
        foreach (var (name, count) in new[]
        {
            ("CritValueOffsetPercent", bot.CritValueOffset.Count),
            (nameof(bot.CardLevelOffset), bot.CardLevelOffset.Count),
            (nameof(bot.HeroLevelOffset), bot.HeroLevelOffset.Count),
            (nameof(bot.MaxLegendaryInDeck), bot.MaxLegendaryInDeck.Count), (nameof(bot.DnaPointCountOffset), bot.DnaPointCountOffset.Count),
            (nameof(bot.CheatMultiplyDamage), bot.CheatMultiplyDamage.Count), (nameof(bot.RatingOffset), bot.RatingOffset.Count),
        })
            if (count != GameConstants.MaxBotDifficulty + 1) yield return $"bots.json: {name} does not have an entry for each difficulty";
        foreach (var pair in new[]
        {
            bot.RatingPointsLimit, bot.WinDifficultyAdd, bot.LossDifficultyAdd, bot.AdditionalRatingLimitPointsWin, bot.AdditionalRatingLimitPointsLoss,
        })
            if (pair.Length != 2) yield return "bots.json: a pair for weak and strong players has another size";

        foreach (var (i, side) in _resources.BoardConfig.Sides.Index())
        {
            if (side.Places.Length != GameConstants.TowerPlacesTotal || side.PlaceOnPath.Length != GameConstants.TowerPlacesTotal)
                yield return $"board.json: Sides[{i}] does not have {GameConstants.TowerPlacesTotal} places";
            // Both values are indices into their roads: on a road of 10 points, 9 is the last
            // valid one and 10 is a fault. Negative values aren't noticed.
            if (side.DamageIndex >= side.Path.Length || side.CoopDamageIndex >= side.CoopPath.Length)
                yield return $"board.json: on the road of Sides[{i}] there is no house";
            // Joins every kind of point of a side into one sequence, since each must be a pair of
            // coordinates. However many are wrong, the side is reported once.
            if (side.Places.Concat(side.PlaceOnPath).Concat(side.Path).Concat(side.CoopPath).Concat(side.HeroShots).Append(side.Centre)
                .Any(static point => point.Length != 2))
                yield return $"board.json: a point of Sides[{i}] is none";
        }
        if (_resources.BoardConfig.Sides.Length != 2) yield return "board.json: a battle has two sides";

        foreach (var vfx in _resources.VfxConfigs.Configs)
        {
            if (!VfxView.Knows(vfx.Look)) yield return $"effects.json: {vfx.Id}: nobody knows how {vfx.Look} looks";
            // A missing tint is allowed; only one that is given has to be readable as a colour.
            if (vfx.Tint is not null && !SKColor.TryParse(vfx.Tint, out _)) yield return $"effects.json: {vfx.Id}: {vfx.Tint} is no colour";
            foreach (var other in vfx.AffectTimeoutVfxId.Where(other => _resources.VfxConfigs.GetVfxConfig(other) is null))
                yield return $"effects.json: {vfx.Id}: there is no effect {other}";
        }
        // Reads the public fields of VfxIds by reflection, so a new id is checked without a change
        // here. Each such field must be a string constant: GetRawConstantValue throws for a field
        // that isn't constant, and the cast fails for other types.
        foreach (var effect in typeof(VfxIds).GetFields().Select(field => (string)field.GetRawConstantValue()!))
            if (_resources.VfxConfigs.GetVfxConfig(effect) is null) yield return $"effects.json: there is no effect {effect}";
    }

    /// <summary>
    /// Takes the first entry of each ranked wave, but all entries of each tutorial wave. The
    /// tutorial holds only names, which are looked up here; a wave without special units adds
    /// nothing.
    /// </summary>
    private IEnumerable<(string Place, UnitConfig Unit)> FindSpecialUnits() =>
    [
        .. from band in _resources.WavesConfigs.RankWaves
           from special in band.Waves.SelectMany(static wave => wave[0].SpecialSpawnUnits)
           select ($"waves.json: ranks {band.Rank}", special.SpecialUnitToSpawn),
        .. from side in config.Get<TutorialConfig>().Waves.SelectMany(static wave => wave)
           from unit in side.Special?.Keys ?? Enumerable.Empty<string>()
           select ("tutorial.json", _resources.UnitsConfigs.FindByName(unit)),
    ];

    private IEnumerable<(string Place, UnitConfig Unit)> FindUsualUnits() =>
    [
        .. from band in _resources.WavesConfigs.RankWaves
           from wave in band.Waves
           select ("waves.json", wave[0].UsualUnitToSpawn),
        .. from side in config.Get<TutorialConfig>().Waves.SelectMany(static wave => wave)
           select ("tutorial.json", _resources.UnitsConfigs.FindByName(side.Unit)),
    ];

    /// <summary>
    /// Returns names rather than configs, so that a name without a unit can still be reported.
    /// OfType drops the null of a tutorial side without a boss. Quests that name no unit, or any
    /// boss, are left out because they ask for no particular one.
    /// </summary>
    private IEnumerable<(string Place, string Unit)> FindNamedUnits() =>
    [
        .. from unit in _resources.UnitsConfigs.UnitConfigs
           from called in unit.Fixed.WordsIn("UnitToSpawn").Concat(unit.Fixed.WordsIn("Units"))
           select ($"units.json: {unit.NameID}", called),
        .. from side in config.Get<TutorialConfig>().Waves.SelectMany(static wave => wave)
           from unit in (side.Special?.Keys ?? Enumerable.Empty<string>()).Append(side.Unit).Append(side.Boss).OfType<string>()
           select ("tutorial.json", unit),
        .. from quest in config.Get<QuestsConfig>().Quests
           where quest.MobID.Length > 0 && !quest.MobID.Equals(BattleQuests.AnyBoss, StringComparison.OrdinalIgnoreCase)
           select ($"quests.json: {quest.Id}", quest.MobID),
    ];
}
