using Corvane.Engine.Animation;
using Corvane.Engine.Input;

namespace Corvane.Ui.Kit;

/// <summary>An area for wide panels, which shrink a little while they are pressed, so that the player sees at once that they answer.</summary>
public sealed class SinkingArea : PointerArea
{
    public SinkingArea(Action clicked) : base(clicked)
    {
        Pressed += _ => Object.Play(Object.ScaleTo(0.97f, 0.05f));
        Released += _ => Object.Play(Object.ScaleTo(1, 0.14f));
    }
}
