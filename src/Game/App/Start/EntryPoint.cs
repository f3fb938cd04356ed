using Autofac;
using Corvane.Config;
using Corvane.Data;
using Corvane.Dev.Linter;
using Corvane.Engine;
using Corvane.Engine.Frame;
using Corvane.Meta.Collection;
using Corvane.Meta.Profile;
using Corvane.Meta.Ranks;
using Corvane.Services.Analytics;
using Corvane.Ui.Texts;

namespace Corvane.App.Start;

/// <summary>The start of the game, step by step. A step that fails is logged, and the others go on without it.</summary>
public sealed class EntryPoint(ILifetimeScope services, ILogger logger, Waits waits)
{
    private sealed record Step(string Name, Action<ILifetimeScope> Run, bool IsVital = false);

    private static readonly Step[] Steps =
    [
        new("configuration", start => start.Resolve<GameConfig>(), IsVital: true),
        new("languages", start => start.Resolve<LocalizationManager>()),
        new("profile", start => start.Resolve<ProfilePoint>().Run(), IsVital: true),
        new("rating", start =>
        {
            start.Resolve<RatingController>().Initialize();
            start.Resolve<RatingSeason>().Initialize();
        }),
        new("statistics", start => start.Resolve<GameStatisticController>().Initialize()),
        new("emoji", start => start.Resolve<EmojiController>().Initialize()),
        new("avatar", start => start.Resolve<PlayerAvatarController>().Initialize()),
        new("new game day", start => start.Resolve<Errors>().Forget("new game day", start.Resolve<NewGameDay>().Watch())),
        new("analytics", start => start.Resolve<CollectionAnalytics>().Initialize()),
        new("content check", start =>
        {
            if (start.Resolve<DevSettings>().IsActive) start.Resolve<Errors>().Forget("content check", ContentLinter.Report(start.Resolve<ILogger>()));
        }),
    ];

    /// <summary>How far the start has come, from 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <exception cref="StartFailedException">The game cannot be played, and nothing was saved.</exception>
    public async Task ActivatePoints()
    {
        for (var i = 0; i < Steps.Length; i++)
        {
            try
            {
                Steps[i].Run(services);
            }
            catch (Exception exception)
            {
                logger.PrintError($"Start -> {Steps[i].Name} -> {exception}");
                if (Steps[i].IsVital) throw new StartFailedException(Steps[i].Name, exception);
            }
            Progress = (i + 1f) / Steps.Length;
            // The loading screen moves on.
            await waits.NextFrame();
        }
        services.Resolve<AutoSave>().Initialize();
    }
}

public sealed class StartFailedException(string step, Exception reason) : Exception($"The start failed at \"{step}\": {reason.GetBaseException().Message}", reason);
