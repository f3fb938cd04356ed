using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Coop;

/// <summary>Creates the picture of a stage with its bosses.</summary>
internal static class CoopStageView
{
    private const int MostBosses = 3;

    /// <summary>Creates the picture of the stage.</summary>
    /// <param name="hasWords">Whether texts are shown on the left side, so that the bosses stand further right.</param>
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

    /// <summary>Returns the pictures of the first different bosses in the stage's waves.</summary>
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
