using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

/// <summary>Tells the battle where the player touches the board.</summary>
public interface IBoardInput
{
    /// <summary>
    /// The position of the player's finger on the board; null while he doesn't touch it. A tap that is shorter than a frame is still reported once.
    /// </summary>
    Vector2? ReadTouch();
}

/// <summary>
/// Raises an event when the player's finger touches the board, and when it leaves it. In between, a <see cref="Drag"/> has its position.
/// </summary>
public sealed class InputSystem(IBoardInput input) : EcsSystem
{
    private Entity _finger = null!;

    public override void Awake() => _finger = World.CreateEntity();

    public override void Update(float deltaTime)
    {
        if (input.ReadTouch() is { } touch)
        {
            if (!_finger.Has<Drag>()) Raise(new DragStartEvent { Position = touch });
            _finger.Set(new Drag { Position = touch });
        }
        else if (_finger.Remove<Drag>()) Raise(new DragEndEvent());
    }

    private void Raise<T>(in T data) where T : struct, IComponent
    {
        var happened = World.CreateEntity();
        happened.Set(data);
        happened.Set<ClearEntity>();
    }
}
