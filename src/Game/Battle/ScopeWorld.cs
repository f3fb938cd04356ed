using Corvane.Ecs;
using Corvane.Engine;
using Corvane.Engine.Frame;

namespace Corvane.Battle;

/// <summary>Holds the ECS world of the battle, and updates it in every frame.</summary>
public sealed class ScopeWorld : IDisposable
{
    private readonly IDisposable[] _turns;
    private bool _isInFrame;

    public ScopeWorld(Errors errors, Schedule schedule)
    {
        World.Systems.OnError = errors.Rethrows ? null : errors.Report;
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
    /// Whether the whole world stands still. The current frame is still completed, with its cleanup. While the player only has to wait for
    /// something, <see cref="Components.Pause"/> stops single entities instead.
    /// </summary>
    public bool Pause { get; set; }

    public void Dispose()
    {
        foreach (var turn in _turns) turn.Dispose();
        World.Dispose();
    }
}
