using Corvane.Ecs;
using Corvane.Engine;
using Corvane.Engine.Frame;

namespace Corvane.Battle;

/// <summary>The battle's world and its turns in the frame.</summary>
public sealed class ScopeWorld : IDisposable
{
    private readonly IDisposable[] _turns;
    private bool _isInFrame;

    public ScopeWorld(Errors errors, Schedule schedule)
    {
        World.Systems.OnError = errors.ThrowOn ? null : errors.Report;
        _turns =
        [
            schedule.Add(Phase.World, "Battle", deltaTime =>
            {
                _isInFrame = !Pause;
                if (_isInFrame) World.Update(deltaTime);
            }),
            schedule.Add(Phase.Late, "Battle's end of frame", _ =>
            {
                if (!_isInFrame) return;
                World.LateUpdate();
                World.Cleanup();
            }),
        ];
    }

    public World World { get; } = new();

    /// <summary>
    /// Nothing happens in the world after this frame, which still clears up. While the player waits, <see cref="Components.Pause"/> stops
    /// its parts.
    /// </summary>
    public bool Pause { get; set; }

    public void Dispose()
    {
        foreach (var turn in _turns) turn.Dispose();
        World.Dispose();
    }
}
