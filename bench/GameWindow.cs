using Autofac;
using Corvane.Data.Features;
using Corvane.Desktop;
using Corvane.Engine.Drawing;
using Corvane.Engine.Platform;
using Corvane.Tests.Playing;
using static SDL.SDL3;

namespace Corvane.Bench;

/// <summary>The real window with all that surrounds the game there, from its first frame on.</summary>
internal sealed class GameWindow : IDisposable
{
    private readonly Window _window;

    /// <param name="folder">Holds the player's data. Without one he is new.</param>
    /// <param name="unpaced">Measures what frames cost: they follow each other without a rest, and nothing else goes on.</param>
    public GameWindow(int width, int height, string? folder = null, bool unpaced = false)
    {
        _window = new(new("Bench") { Size = (width, height), Unpaced = unpaced }, new ConsoleLogger());
        Player = new(unpaced ? null : static services => services.RegisterType<Rehearsal>().As<IStartStep>(), folder: folder, throwOnError: false);
        Player.Loop.Stage.Painter.HasHelpers = true;
        Player.Start();
    }

    public Player Player { get; }

    public static unsafe void Resize(int width, int height)
    {
        using var windows = SDL_GetWindows();
        SDL_SetWindowSize(windows![0], width, height);
    }

    /// <param name="next">Gets the milliseconds from one frame's start to the next one's, in real time, and answers whether to go on.</param>
    public void Run(Func<double, bool> next) => Run((time, _) => next(time));

    /// <param name="next">Gets the surface, too, which still shows that frame.</param>
    public void Run(Func<double, Surface, bool> next)
    {
        FrameMeter meter = null!;
        meter = new(Player.Loop, time =>
        {
            if (!next(time, meter.Surface!)) Window.Close();
        });
        _window.Run(meter);
    }

    public void Dispose()
    {
        Player.Dispose();
        _window.Dispose();
    }
}
