using System.Runtime.InteropServices;
using Autofac;
using Corvane.App;
using Corvane.App.Start;
using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Saves;
using Corvane.Desktop;
using Corvane.Dev.Kit;
using Corvane.Engine.Platform;
using Corvane.Engine.Sound;
using Corvane.Services;
using Corvane.Ui;
using Corvane.Ui.Kit;

StartOptions options;
try
{
    options = StartOptions.Parse(args);
}
catch (FormatException exception)
{
    Console.Error.WriteLine(exception.Message + " --help explains the options.");
    return 2;
}
if (options.Help)
{
    Console.WriteLine(StartOptions.Explanation);
    return 0;
}

ImageMemory.Share();
var logger = new ConsoleLogger();
// All of them need nothing of the window, and are ready soon after it.
var content = Task.Run(() => GameConfig.Load(GameOptions.ContentFolder, logger, ContentFiles.All.Released));
_ = Task.Run(LocalStorage.WarmUp);
var speaker = new TaskCompletionSource<ISpeaker>();
var start = new GameOptions(options.DataFolder)
{
    Seed = options.Seed,
    Languages = options.Language is { } language ? [language] : SystemLanguages.Read(),
    Developer = options.Developer,
    CloudFolder = options.CloudFolder,
};
var creating = Task.Run(Create);
using var window = TryOpen();
if (window is null) return 1;
// Like the window, on the program's first thread.
speaker.SetResult(SdlSpeaker.Open(logger));
using var game = TryCreate();
if (game is null) return 1;
start.Graphics = window.Graphics;
game.Services.Resolve<SceneLoader>().OnChanged += _ => game.Loop.Errors.Forget(nameof(Garbage), Garbage.Collect(game.Loop.Stage));
_ = new PlayLog(game.Loop.Pointer, game.Services.Resolve<Screens>(), game.Services.Resolve<SceneLoader>(), logger);

// The end of the player's session, or Ctrl+C, saves as the close button does.
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
game.Loop.Stage.Painter.HasHelpers = true;
// The menu needn't wait for a picture of each step towards it.
game.Services.Resolve<EntryPoint>().MostInFrame = TimeSpan.FromMilliseconds(12);
var settings = game.Services.Resolve<DevSettings>();
// A battle that is measured plays itself.
(settings.StartsInBattle, settings.PlayerAsBot) = (options.Battle, options.Battle && options.Measure is not null);
if (options.Developer) game.Loop.KeyPressed += ToggleConnection;
if (options.Kit is { } page) game.Loop.Do(() => ShowKit(page));
else game.Start();
window.Run(options.Measure is { } frames ? new FrameMeter(game.Loop, new FrameReport(frames, logger).Count) : game.Loop);
return 0;

Window? TryOpen()
{
    try
    {
        return new Window(
            new("Holdout Five")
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
        logger.PrintError($"The game finds no display to open its window on. {exception.Message}");
        return null;
    }
}

GameApplication Create() => new(start, logger, configure: services =>
{
    services.Register(_ => speaker.Task.GetAwaiter().GetResult()).SingleInstance();
    services.Register(_ => content.GetAwaiter().GetResult()).SingleInstance();
    // Its work would count as the measured game's.
    if (options.Measure is null) services.RegisterType<Rehearsal>().As<IStartStep>();
});

GameApplication? TryCreate()
{
    try
    {
        return creating.GetAwaiter().GetResult();
    }
    catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
    {
        var message = $"The game is already running, or it may not write to its folder. {exception.Message}";
        logger.PrintError(message);
        if (!options.Offscreen) Window.ShowMessage("Holdout Five", message);
        return null;
    }
}

void ToggleConnection(Key key)
{
    var internet = game.Services.Resolve<InternetChecker>();
    if (key == Key.F12) internet.HasInternet = !internet.HasInternet;
}

void ShowKit(string page) => game.Loop.Errors.Forget(
    nameof(KitScreen), game.Services.Resolve<Screens>().ShowScreenOnMainLayer<KitScreen>(kit => kit.Select(page)));

static void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    Window.Close();
}
