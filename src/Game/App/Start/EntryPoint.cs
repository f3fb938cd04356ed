using System.Diagnostics;
using Autofac;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Dev.Linter;
using Corvane.Engine;
using Corvane.Engine.Frame;
using Corvane.Services.Analytics;
using Corvane.Ui.Texts;

namespace Corvane.App.Start;

/// <summary>
/// The start of the game, step by step: first what everybody needs, then each feature's own. A step that fails is logged,
/// and the others go on without it.
/// </summary>
public sealed class EntryPoint(
    ILifetimeScope services,
    IEnumerable<Lazy<IStartStep>> features,
    GameCalendar calendar,
    AutoSave saving,
    DevSettings dev,
    Errors errors,
    ILogger logger,
    Waits waits)
{
    private readonly List<string> _finished = [];
    private long _frameBegan = Stopwatch.GetTimestamp();
    private AnalyticsHelper? _analytics;

    /// <summary>So long, small steps share a frame. At first each has its own, and all starts are alike.</summary>
    public TimeSpan MostInFrame { get; set; }

    /// <summary>How far the start has come, from 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <exception cref="StartFailedException">The game cannot be played, and nothing was saved.</exception>
    public async Task ActivatePoints()
    {
        await Run("configuration", 0.2f, static start => start.Resolve<GameConfig>(), isVital: true);
        await Run("languages", 0.3f, static start => start.Resolve<LocalizationManager>());
        await Run("profile", 0.4f, static start => start.Resolve<ProfilePoint>().Run(), isVital: true);
        // Only now it is known who plays.
        _analytics = services.Resolve<AnalyticsHelper>();
        _finished.ForEach(_analytics.LogLoadingApplication);

        var steps = features.Select(Make).OfType<IStartStep>().OrderBy(static step => step.Turn).ToArray();
        foreach (var (i, step) in steps.Index()) await Run(step.GetType().Name, 0.5f + 0.5f * (i + 1) / steps.Length, _ => step.Start());
        errors.Forget("calendar", calendar.Watch());
        if (dev.IsActive) errors.Forget("content check", ContentLinter.Report(logger));
        saving.Initialize();
    }

    /// <summary>A service that cannot even be made costs only itself.</summary>
    private IStartStep? Make(Lazy<IStartStep> step)
    {
        try
        {
            return step.Value;
        }
        catch (Exception exception)
        {
            logger.PrintError($"Start -> {exception}");
            return null;
        }
    }

    private async Task Run(string name, float progress, Action<ILifetimeScope> step, bool isVital = false)
    {
        try
        {
            step(services);
            _finished.Add(name);
            _analytics?.LogLoadingApplication(name);
        }
        catch (Exception exception)
        {
            logger.PrintError($"Start -> {name} -> {exception}");
            if (isVital) throw new StartFailedException(name, exception);
        }
        Progress = progress;
        if (Stopwatch.GetElapsedTime(_frameBegan) < MostInFrame) return;
        // The loading screen moves on.
        await waits.NextFrame();
        _frameBegan = Stopwatch.GetTimestamp();
    }
}

public sealed class StartFailedException(
    string step, Exception reason) : Exception($"The start failed at \"{step}\": {reason.GetBaseException().Message}", reason);
