/*
 * Holds the co-op rewards against the stages, chests, chapter cards and units that they refer to.
 * The reward rows lead: their stages and chapters are looked up in the other tables, while a stage
 * without a reward row isn't noticed. The last check starts from the stages and tests the units in
 * their waves.
 */
using Corvane.Config;
using Corvane.Config.Coop;

namespace Corvane.Dev.Linter;

/// <summary>Checks that every co-op chapter has its name and place, and every stage the waves, units and chests that it promises.</summary>
internal sealed class CoopCheck(GameConfig config) : IContentCheck
{
    public IEnumerable<string> FindFaults()
    {
        foreach (var row in config.CoopConfig.RewardData)
        {
            var stage = config.CoopConfig.StageData.FirstOrDefault(stage => stage.ChapterIndex == row.Chapter && stage.StageIndex == row.Stage);
            // If no stage matches the row, the left side is null and differs from any number, so a
            // missing stage is reported by the same line.
            if (stage?.GetLastWave() != row.WaveCount) yield return $"co-op.json: stage {row.Chapter}-{row.Stage} does not have its {row.WaveCount} waves";
            // Except leaves the chests of the row that aren't in the table; a single one is enough
            // for a fault.
            if (new[] { row.ClearStageChest, row.ClearChapterChest }.Except(config.ChestsConfig.Configs.Select(chest => chest.TypeID)).Any())
                yield return $"co-op.json: stage {row.Chapter}-{row.Stage} pays a chest that does not exist";
        }

        foreach (var chapter in config.CoopConfig.RewardData.Select(static row => row.Chapter).Distinct())
            if (config.CoopConfig.UIConfig.GetChapterUIConfig(chapter) is null) yield return $"co-op.json: chapter {chapter} is not in ChapterUIConfigs";

        // Counts the cards of both lists together, so a kind with a card in each is a fault. None
        // must have no card at all.
        foreach (var kind in Enum.GetValues<PowerupKind>())
            if (config.CoopConfig.UIConfig.BuffUIConfigs
                .Concat(config.CoopConfig.UIConfig.DebuffUIConfigs)
                .Count(card => card.Kind == kind) != (kind == PowerupKind.None ? 0 : 1))
                yield return $"co-op.json: the surprise {kind} must have one card";

        var knownUnits = config.ResourcesConfig.UnitsConfigs.UnitConfigs.Select(unit => unit.NameID).ToHashSet();
        foreach (var stage in config.CoopConfig.StageData)
            foreach (var unit in stage.WaveUnits.SelectMany(row => row.UnitsIds).Distinct().Where(unit => !knownUnits.Contains(unit)))
                yield return $"co-op.json: stage {stage.ChapterIndex}-{stage.StageIndex} names the unit {unit}, which does not exist";
    }
}
