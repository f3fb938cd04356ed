using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>Lets a popup come and go with two states of an animator, instead of the usual drop.</summary>
public sealed class TaskAnimator(Animator animator) : Behaviour
{
    public string EnterState { get; init; } = "Enter";

    public string ExitState { get; init; } = "Exit";

    /// <summary>The trigger that is set after a skipped entrance. It makes the changes that otherwise come at the entrance's end.</summary>
    public string ResetTrigger { get; init; } = "Reset";

    public bool StillPlayingEnterAnimation => animator.IsPlaying(EnterState);

    public async Task PlayEnterAnimation()
    {
        if (animator.Play(EnterState)) await Stage.Waits.Until(() => !StillPlayingEnterAnimation, this);
    }

    /// <summary>Shows the last frame of the entrance at once.</summary>
    public void SkipEnterAnimation()
    {
        animator.Play(EnterState, 1);
        animator.SetTrigger(ResetTrigger);
    }

    public async Task PlayExitAnimation()
    {
        if (animator.Play(ExitState)) await Stage.Waits.Until(() => !animator.IsPlaying(ExitState), this);
    }
}
