using System.Diagnostics;
using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Frame;

/// <summary>
/// Runs the frames of a game, for a window or a test. The order in a frame: input and its callbacks → starts, updates, due waits, the
/// battle's world → animations → late updates → layouts, waits for the frame's end → removal of destroyed objects → drawing.
/// </summary>
public sealed class GameLoop : IWindowClient
{
    private readonly LoopContext _context;
    private bool _isIdle;

    public GameLoop(ILogger logger, Assets assets, bool throwOnError = false)
    {
        Errors = new(logger, throwOnError);
        Waits = new(Clock, Errors);
        Schedule = new(Errors);
        Stage = new(Errors, Clock, Waits, assets);
        Pointer = new(Stage);
        _context = new(Errors);
    }

    /// <summary>
    /// Raised with true when the game is paused, since the window is out of sight or the computer sleeps; with false when the player is
    /// back.
    /// </summary>
    public Signal<bool> Paused { get; } = new();

    /// <summary>Raised when <see cref="Clock.IsIdle"/> has changed, with its new value. Unlike in a pause, the frames go on.</summary>
    public Signal<bool> IdleChanged { get; } = new();

    /// <summary>Raised about once a second while the game is paused. Meanwhile there are no frames.</summary>
    public Signal Resting { get; } = new();

    /// <summary>Raised when the player closes the window. No frame follows.</summary>
    public Signal Closing { get; } = new();

    public Signal<Key> KeyPressed { get; } = new();

    /// <summary>Raised with the text that the player types. Some systems show a keyboard while the signal has listeners.</summary>
    public Signal<string> Typed { get; } = new();

    /// <summary>The <see cref="Errors"/> of the game that is running on this thread at the moment, or null.</summary>
    public static Errors? CurrentErrors => (SynchronizationContext.Current as LoopContext)?.Errors;

    public Errors Errors { get; }

    public Clock Clock { get; } = new();

    public Waits Waits { get; }

    public Schedule Schedule { get; }

    public Stage Stage { get; }

    public Pointer Pointer { get; }

    /// <summary>How long the last frame took, without drawing.</summary>
    public TimeSpan StepTime { get; private set; }

    /// <summary>How long it took to draw the last frame; zero if it wasn't drawn.</summary>
    public TimeSpan DrawTime { get; private set; }

    public bool WantsText => Typed.HasListeners;

    /// <summary>Whether the window flashes to remind the player of the game. Ends when he comes back.</summary>
    public bool WantsAttention { get; set; }

    /// <summary>Runs an action as a part of the loop: after an <c>await</c>, it is continued by the loop.</summary>
    public void Do(Action action)
    {
        using (new Turn(_context)) action();
    }

    public void Step(float seconds)
    {
        var began = Stopwatch.GetTimestamp();
        using var turn = new Turn(_context);
        Clock.Advance(seconds);
        if (Clock.IsIdle != _isIdle) IdleChanged.Raise(_isIdle = !_isIdle);
        Pointer.Dispatch();
        _context.Run();

        Stage.StartNew();
        Stage.Update(Clock.DeltaTime);
        Waits.FinishDue();
        _context.Run();
        Schedule.Run(Phase.World, Clock.DeltaTime);

        Stage.Animate(Clock.DeltaTime);
        Schedule.Run(Phase.Animation, Clock.DeltaTime);

        Stage.LateUpdate(Clock.DeltaTime);
        Schedule.Run(Phase.Late, Clock.DeltaTime);

        Stage.Arrange();
        Waits.FinishFrameEnd();
        _context.Run();

        Stage.RemoveDead();
        // What was made in this frame starts before it is drawn for the first time.
        Stage.StartNew();
        Stage.Arrange();
        (StepTime, DrawTime) = (Stopwatch.GetElapsedTime(began), default);
    }

    public bool Draw(Surface surface, bool isKept = false)
    {
        var began = Stopwatch.GetTimestamp();
        var isNew = Stage.Painter.Draw(surface, isKept);
        DrawTime = Stopwatch.GetElapsedTime(began);
        return isNew;
    }

    public bool Prepare(int width, int height) => Stage.Painter.Prepare(width, height);

    public void Resize(int width, int height) => Stage.Painter.Resize(width, height);

    public void PointerDown(Vector2 position)
    {
        Clock.Touch();
        Pointer.Down(Stage.Painter.ToStage(position));
    }

    public void PointerMove(Vector2 position)
    {
        Clock.Touch();
        Pointer.Move(Stage.Painter.ToStage(position));
    }

    public void PointerUp(Vector2 position) => Pointer.Up(Stage.Painter.ToStage(position));

    public void Wheel(Vector2 position, float turns)
    {
        Clock.Touch();
        Pointer.Wheel(Stage.Painter.ToStage(position), turns);
    }

    public void KeyDown(Key key)
    {
        Clock.Touch();
        Do(() => KeyPressed.Raise(key));
    }

    public void TextTyped(string text) => Do(() => Typed.Raise(text));

    public void Pause(bool paused)
    {
        if (paused) Pointer.Lose();
        WantsAttention = false;
        Do(() => Paused.Raise(paused));
    }

    public void Rest() => Do(Resting.Raise);

    public void Close() => Do(Closing.Raise);

    /// <summary>
    /// Until it is disposed of, each <c>await</c> on this thread is continued by this loop. So several games can take turns on one thread.
    /// </summary>
    private readonly ref struct Turn
    {
        private readonly SynchronizationContext? _before = SynchronizationContext.Current;

        public Turn(LoopContext context) => SynchronizationContext.SetSynchronizationContext(context);

        public void Dispose() => SynchronizationContext.SetSynchronizationContext(_before);
    }
}
