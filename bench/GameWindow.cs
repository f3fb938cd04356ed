using Autofac;
using Corvane.Data.Features;
using Corvane.Desktop;
using Corvane.Engine.Drawing;
using Corvane.Engine.Platform;
using Corvane.Tests.Playing;
using static SDL.SDL3;

namespace Corvane.Bench;

/// <summary>The game in a real window, with everything that the program does around it.</summary>
internal sealed class GameWindow : IDisposable
{
    private readonly Window _window;

    /// <param name="folder">The folder of the player's save. If null, he is a new player.</param>
    /// <param name="unpaced">Whether frames follow each other at once and nothing else goes on, to measure how long they take.</param>
    public GameWindow(int width, int height, string? folder = null, bool unpaced = false)
    {
        _window = new(new("Bench") { Size = (width, height), Unpaced = unpaced }, new ConsoleLogger());
        Player = new(unpaced ? null : static services => services.RegisterType<FirstStrokes>().As<IStartStep>(), folder: folder, throwOnError: false);
        Player.Loop.Stage.Painter.HasHelpers = true;
        Player.Start();
    }

    public Player Player { get; }

    public static unsafe void Resize(int width, int height)
    {
        using var windows = SDL_GetWindows();
        SDL_SetWindowSize(windows![0], width, height);
    }

    /// <param name="next">
    /// Called after each frame, with its time in milliseconds, from its start to that of the next. Returns whether to go on.
    /// </param>
    public void Run(Func<double, bool> next) => Run((time, _) => next(time));

    /// <param name="next">
    /// Called after each frame, with its time in milliseconds and the surface that still shows it. Returns whether to go on.
    /// </param>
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
