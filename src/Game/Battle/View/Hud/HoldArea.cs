using Corvane.Engine.Input;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View.Hud;

/// <summary>Lets a button be held for an explanation, also while it is not lit and takes no touches itself.</summary>
public sealed class HoldArea(PointerArea button, Action held) : Behaviour, IUpdate
{
    private readonly PointerArea _area = new();

    public void Update(float deltaTime) => _area.Enabled = !button.Interactable;

    protected override void OnAwake()
    {
        button.LongPressed += held;
        _area.LongPressed += held;
        Object.Add(_area);
    }
}
