using System.Runtime.InteropServices;
using Autofac;
using Corvane.App;
using Corvane.Desktop;
using Corvane.Dev;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Engine.Sound;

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

var logger = new ConsoleLogger();
using var window = new Window(
    new("Holdout Five")
    {
        Size = options.Size,
        Icon = Path.Combine(AppContext.BaseDirectory, "content", "art", "units", "0-usual.webp"),
        Offscreen = options.Offscreen,
        Unpaced = options.Measure is not null,
    },
    logger);
using var game = new GameApplication(
    new(options.DataFolder)
    {
        Seed = options.Seed,
        Languages = options.Language is { } language ? [language] : SystemLanguages.Read(),
        Developer = options.Developer,
    },
    logger,
    configure: services => services.RegisterInstance(SdlSpeaker.Open(logger)));
var page = new OpeningPage(logger);
game.Loop.Stage.Root.Add(options.Developer ? KitPage.Create() : new SceneObject("Opening page", Rect.Fill()) { page });
game.Loop.Pointer.AnyPress += _ => page.Tap();

// The end of the player's session, or Ctrl+C, saves as the close button does.
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
window.Run(options.Measure is { } frames ? new FrameMeter(game.Loop, frames, logger) : game.Loop);
return 0;

static void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    Window.Close();
}
