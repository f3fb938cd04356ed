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
using Corvane.Engine.Files;
using Corvane.Engine.Platform;
using Corvane.Engine.Sound;
using Corvane.Services;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Desktop;

/// <summary>
/// Starts the game in a window. The window is opened on the program's main thread, while others read the tables and create the game's
/// services.
/// </summary>
internal sealed class Start(StartOptions options, ILogger logger)
{
    private const string Title = "Holdout Five";

    /// <summary>The Linux packages without which no window can be opened with X11. Every desktop has them, but a smaller system may not.</summary>
    private const string LibrariesForX11 = "libxext6 libxfixes3 libxcursor1 libxi6 libxrandr2 libxkbcommon0";

    /// <summary>
    /// How long steps of the start can run in one frame. So the start isn't held up by drawing the loading screen after each of them.
    /// </summary>
    private static readonly TimeSpan MostForSteps = TimeSpan.FromMilliseconds(12);

    /// <summary>Null if the window's size was chosen at the start or there is no display: such a size isn't the player's.</summary>
    private readonly LastWindowSize? _lastSize = options.Size is null && !options.Offscreen ? new(options.DataFolder) : null;
    private readonly TaskCompletionSource<ISpeaker> _speaker = new();
    private readonly TaskCompletionSource _closed = new();
    private readonly GameOptions _options = new(options.DataFolder)
    {
        Seed = options.Seed,
        Languages = options.Language is { } language ? [language] : SystemLanguages.Read(),
        Developer = options.Developer,
        CloudFolder = options.CloudFolder,
    };

    /// <summary>Runs the game until the player closes it.</summary>
    /// <returns>The program's exit code.</returns>
    public int Run()
    {
        ImageMemory.Prepare();
        var content = Task.Run(() => GameConfig.Load(GameOptions.ContentFolder, logger, ContentFiles.All.Released));
        _ = Task.Run(LocalStorage.WarmUp);
        var creating = Task.Run(() => Create(content));
        using var window = OpenWindow();
        if (window is null) return 1;
        // On the main thread, like the window.
        _speaker.SetResult(SdlSpeaker.Open(logger));
        using var game = Await(creating, window);
        if (game is null) return 1;
        _options.Graphics = window.Graphics;

        // The game saves as with the close button if the player's session ends, at Ctrl+C, and if the terminal is closed.
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var hangup = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        Prepare(game);
        if (options.Kit is { } page) ShowKit(game, page);
        else game.Start();
        window.Run(options.Measure is { } frames ? new FrameMeter(game.Loop, new FrameReport(frames, logger).Count) : game.Loop);
        if (window.Size is { } size) _lastSize?.Write(size);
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
                    LastSize = _lastSize?.Read(),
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
        // Not while frames are measured, as its work would be included.
        if (options.Measure is null) services.RegisterType<FirstStrokes>().As<IStartStep>();
    });

    private GameApplication? Await(Task<GameApplication> creating, Window window)
    {
        try
        {
            return creating.GetAwaiter().GetResult();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            logger.PrintError($"The game can't use its folder. {exception.Message}");
            // Otherwise, an empty window would lie behind the message.
            window.Hide();
            // The box is as wide as the longest line.
            var message = KeyValueStore.IsInUse(exception)
                ? $"{Title} is already open."
                : $"{Title} can't save your progress.\nIt may not write to its folder.";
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
        settings.StartsInBattle = options.Battle;
        // In a battle that is measured, a bot plays for the player.
        settings.PlayerAsBot |= options.Battle && options.Measure is not null;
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
