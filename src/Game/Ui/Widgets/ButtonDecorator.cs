using Corvane.Engine.Input;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Widgets;

/// <summary>Tells that its action succeeded: a plain click, a paid one, an ad that was watched.</summary>
public interface ISuccessfullyEvent
{
    event Action? OnSuccessfully;
}

/// <summary>Something that can be shown dimmed.</summary>
public interface IShadowCard
{
    void SetState(bool enableShadow, bool hasLegendaryElement);
}

/// <summary>Gives a button an outcome: its click succeeds at once, those of derived ones when they are paid for.</summary>
public class ButtonDecorator(PointerArea button) : Behaviour, ISuccessfullyEvent, IShadowCard
{
    public event Action? OnSuccessfully;

    public ModeSceneObjectToggle? ShadowView { get; init; }

    public bool Interactable
    {
        get => button.Interactable;
        set => button.Interactable = value;
    }

    public virtual void SetState(bool enableShadow, bool hasLegendaryElement) => ShadowView?.SetActiveMode(enableShadow);

    protected override void OnStart() => button.Clicked += OnClick;

    protected virtual void OnClick() => EmitSuccessfully();

    protected void EmitSuccessfully() => OnSuccessfully?.Invoke();
}
