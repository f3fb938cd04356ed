using System.Runtime.InteropServices;
using Autofac;
using Corvane.App;
using Corvane.App.Start;
using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Saves;
using Corvane.Dev.Kit;
using Corvane.Engine;
using Corvane.Engine.Platform;
using Corvane.Engine.Sound;
using Corvane.Services;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Desktop;

/// <summary>Opens the window on the program's first thread. Meanwhile, others read the tables and make the game's services.</summary>
internal sealed class Start(StartOptions options, ILogger logger)
{
    private const string Title = "Holdout Five";

    /// <summary>A desktop brings them along. Without them a display can't be found where there is one.</summary>
    private const string LibrariesForX11 = "libxext6 libxfixes3 libxcursor1 libxi6 libxrandr2 libxkbcommon0";

    /// <summary>The menu needn't wait for a picture of each step towards it.</summary>
    private static readonly TimeSpan MostForSteps = TimeSpan.FromMilliseconds(12);

    private readonly TaskCompletionSource<ISpeaker> _speaker = new();
    private readonly TaskCompletionSource _closed = new();
    private readonly GameOptions _options = new(options.DataFolder)
    {
        Seed = options.Seed,
        Languages = options.Language is { } language ? [language] : SystemLanguages.Read(),
        Developer = options.Developer,
        CloudFolder = options.CloudFolder,
    };

    /// <returns>The program's exit code, when the player has left.</returns>
    public int Run()
    {
        ImageMemory.Prepare();
        var content = Task.Run(() => GameConfig.Load(GameOptions.ContentFolder, logger, ContentFiles.All.Released));
        _ = Task.Run(LocalStorage.WarmUp);
        var creating = Task.Run(() => Create(content));
        using var window = OpenWindow();
        if (window is null) return 1;
        // Like the window, on the program's first thread.
        _speaker.SetResult(SdlSpeaker.Open(logger));
        using var game = Await(creating);
        if (game is null) return 1;
        _options.Graphics = window.Graphics;

        // The end of the player's session, Ctrl+C, or a closed terminal saves as the close button does.
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var hangup = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        Prepare(game);
        if (options.Kit is { } page) ShowKit(game, page);
        else game.Start();
        window.Run(options.Measure is { } frames ? new FrameMeter(game.Loop, new FrameReport(frames, logger).Count) : game.Loop);
        _closed.SetResult();
        return 0;
    }

    private void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Window.Close();
        // Windows ends the program as soon as this returns.
        _closed.Task.Wait();
    }

    private Window? OpenWindow()
    {
        try
        {
            return new Window(
                new(Title)
                {
                    Size = options.Size,
                    Icon = Path.Combine(GameOptions.ContentFolder, "art", "units", "0-usual.webp"),
                    Ground = Palette.Menu.Top,
                    Offscreen = options.Offscreen,
                    Unpaced = options.Measure is not null,
                },
                logger);
        }
        catch (InvalidOperationException exception)
        {
            var packages = OperatingSystem.IsLinux() ? $" If there is one, these packages may be missing: {LibrariesForX11}." : "";
            var message = $"The game finds no display to open its window on. {exception.Message}.{packages}";
            logger.PrintError(message);
            if (!options.Offscreen) Window.ShowMessage(Title, message);
            return null;
        }
    }

    private GameApplication Create(Task<GameConfig> content) => new(_options, logger, configure: services =>
    {
        services.Register(_ => _speaker.Task.GetAwaiter().GetResult()).SingleInstance();
        services.Register(_ => content.GetAwaiter().GetResult()).SingleInstance();
        // Its work would count as the measured game's.
        if (options.Measure is null) services.RegisterType<Rehearsal>().As<IStartStep>();
    });

    private GameApplication? Await(Task<GameApplication> creating)
    {
        try
        {
            return creating.GetAwaiter().GetResult();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // In one line, it would be wider than many screens.
            var message = $"The game is already running, or it may not write to its folder.\n{exception.Message}";
            logger.PrintError(message);
            if (!options.Offscreen) Window.ShowMessage(Title, message);
            return null;
        }
    }

    private void Prepare(GameApplication game)
    {
        var scenes = game.Services.Resolve<SceneLoader>();
        _ = new PlayLog(game.Loop.Pointer, game.Services.Resolve<Screens>(), scenes, logger);
        game.Loop.Stage.Painter.HasHelpers = true;
        game.Services.Resolve<EntryPoint>().MostInFrame = MostForSteps;
        var settings = game.Services.Resolve<DevSettings>();
        // A battle that is measured plays itself.
        (settings.StartsInBattle, settings.PlayerAsBot) = (options.Battle, options.Battle && options.Measure is not null);
        if (!options.Developer) return;
        var internet = game.Services.Resolve<InternetChecker>();
        game.Loop.KeyPressed.Listen(key =>
        {
            if (key == Key.F12) internet.HasInternet = !internet.HasInternet;
        });
    }

    private static void ShowKit(GameApplication game, EKitPage page) => game.Loop.Do(() => game.Loop.Errors.Forget(
        nameof(KitScreen), game.Services.Resolve<Screens>().ShowScreenOnMainLayer<KitScreen>(kit => kit.Select(page))));
}
