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
/// Runs the steps of the game's start: first general ones, such as loading the save, then those of all features. If a step fails, that is
/// logged, and the others still run.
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
    /// <summary>The names of finished steps. Those from before analytics was available are logged later.</summary>
    private readonly List<string> _finished = [];
    private long _frameBegan = Stopwatch.GetTimestamp();
    private AnalyticsHelper? _analytics;

    /// <summary>
    /// How long steps can run before the next frame begins. By default 0: then each step has a frame of its own, so that all starts are the
    /// same.
    /// </summary>
    public TimeSpan MostInFrame { get; set; }

    /// <summary>The share of the start that is done, from 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>Runs all steps of the start, one after another.</summary>
    /// <exception cref="StartFailedException">A step has failed without which the game can't be played.</exception>
    public async Task ActivatePoints()
    {
        await Run("configuration", 0.2f, static start => start.Resolve<GameConfig>(), isVital: true);
        await Run("languages", 0.3f, static start => start.Resolve<LocalizationManager>());
        await Run("profile", 0.4f, static start => start.Resolve<ProfilePoint>().Run(), isVital: true);
        // Events contain the player's data, which is only loaded now.
        _analytics = services.Resolve<AnalyticsHelper>();
        _finished.ForEach(_analytics.LogLoadingApplication);

        var steps = features.Select(Make).OfType<IStartStep>().OrderBy(static step => step.Turn).ToArray();
        foreach (var (i, step) in steps.Index()) await Run(step.GetType().Name, 0.5f + 0.5f * (i + 1) / steps.Length, _ => step.Start());
        errors.Forget("calendar", calendar.Watch());
        if (dev.IsActive) errors.Forget("content check", ContentLinter.Report(logger));
        saving.Initialize();
    }

    /// <summary>Creates the service of a step. Null if that fails, which is logged.</summary>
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
        // Draws the loading screen with the new progress.
        await waits.NextFrame();
        _frameBegan = Stopwatch.GetTimestamp();
    }
}

public sealed class StartFailedException(
    string step, Exception reason) : Exception($"The start failed at \"{step}\": {reason.GetBaseException().Message}", reason);
