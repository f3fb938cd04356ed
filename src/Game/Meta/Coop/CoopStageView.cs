using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Coop;

/// <summary>Who waits for the players on a stage.</summary>
internal static class CoopStageView
{
    private const int MostBosses = 3;

    /// <param name="hasWords">The bosses leave the left side to whatever is written there.</param>
    public static SceneObject Compose(Rect rect, GameConfig config, CoopStageRewardData stage, bool hasWords)
    {
        var scene = Parts.Show(rect, new StageSceneLook(config.CoopConfig.UIConfig.GetChapterUIConfig(stage.Chapter)!.Location, hasWords));
        var bosses = FindBosses(config, stage);
        var size = rect.Height * 0.78f;
        var (from, to) = hasWords ? (0.3f, 0.9f) : (0.2f, 0.8f);
        var room = rect.Width * (to - from);
        foreach (var (i, boss) in bosses.Index())
        {
            var middle = rect.Width * from + room * (i + 0.5f) / bosses.Length;
            scene.Add(new SceneObject("Boss", Rect.At(middle - size / 2, rect.Height - size - 8, size, size)) { new Picture(boss) { Floats = true } });
        }
        return scene;
    }

    private static string[] FindBosses(GameConfig config, CoopStageRewardData stage)
    {
        var waves = config.CoopConfig.GetStageData(stage.Chapter, stage.Stage);
        return [.. Enumerable.Range(1, waves.GetLastRound())
            .SelectMany(waves.GetBossesOfRound)
            .Select(config.ResourcesConfig.UnitsConfigs.FindByName)
            .Where(static unit => unit.UnitType == EUnitType.BOSS)
            .Select(static unit => unit.Icon)
            .Distinct()
            .Take(MostBosses)];
    }
}
