using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

public interface IBoardInput
{
    /// <summary>Where the player touches the board; null while he does not. Even the quickest tap is told once.</summary>
    Vector2? ReadTouch();
}

/// <summary>Turns touches into events that last for one frame.</summary>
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
