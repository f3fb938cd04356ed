/*
 * Starts a game that goes straight into a battle with a bot as the player, steps it until
 * FullBattleSystem reports a full battle, and then lets the window run the same loop under a
 * FrameMeter. The steps before that are not metered.
 */
using Autofac;
using Corvane.App;
using Corvane.Battle;
using Corvane.Data;
using Corvane.Desktop;
using Corvane.Engine.Platform;
using Corvane.Tests.Battle;
using Corvane.Ui;

namespace Corvane.Bench.Battle;

/// <summary>Measures whole frames of the largest battle, which is drawn in a small window without a display.</summary>
internal static class FullBattle
{
    private const float Frame = 1 / 60f;

    public static void Draw(int frames)
    {
        var logger = new ConsoleLogger();
        var data = Tests.TestFolder.Create();
        using var window = new Window(new("Full battle") { Size = (540, 960), Offscreen = true, Unpaced = true }, logger);
        using (var game = new GameApplication(new(data) { Seed = 1 }, logger, configure: static services => services.RegisterInstance(Tests.Content.Config)))
        {
            var settings = game.Services.Resolve<DevSettings>();
            settings.StartsInBattle = settings.PlayerAsBot = true;
            game.Start();
            // Services can still be null while the scene loads; comparing with true keeps the loop
            // stepping in that case too.
            var scenes = game.Services.Resolve<SceneLoader>();
            while (scenes.Services?.IsRegistered<ScopeWorld>() != true) game.Loop.Step(Frame);
            var full = new FullBattleSystem();
            scenes.Services.Resolve<ScopeWorld>().World.Systems.Add(full);
            while (!full.IsFull) game.Loop.Step(Frame);
            window.Run(new FrameMeter(game.Loop, new FrameReport(frames, logger).Count));
        }
    }
}
