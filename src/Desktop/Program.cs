using System.Runtime.InteropServices;
using Corvane.Desktop;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;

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
var game = new GameLoop(logger, new Assets(Path.Combine(AppContext.BaseDirectory, "content")));
var page = new OpeningPage(logger);
game.Stage.Root.Add(new SceneObject("Opening page", Rect.Fill()) { page });
game.Pointer.AnyPress += _ => page.Tap();

using var window = new Window(
    new("Holdout Five") { Size = options.Size, Offscreen = options.Offscreen, Unpaced = options.Measure is not null }, logger);
// The end of the player's session, or Ctrl+C, saves as the close button does.
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
window.Run(options.Measure is { } frames ? new FrameMeter(game, frames, logger) : game);
return 0;

static void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    Window.Close();
}
