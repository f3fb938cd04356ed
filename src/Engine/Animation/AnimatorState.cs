namespace Corvane.Engine.Animation;

/// <summary>
/// One thing an <see cref="Animator"/> can be doing. Its clip starts from whatever the state before left behind, so it
/// names the values that it wants to reach.
/// </summary>
public sealed record AnimatorState(string Name, Tween? Clip = null)
{
    /// <summary>Setting this trigger enters the state.</summary>
    public string? Trigger { get; init; }

    /// <summary>Asked when a parameter changed, after a clip's end, and before the trigger is obeyed.</summary>
    public Func<Animator, bool>? When { get; init; }

    /// <summary>The state after the clip's end. Without one, the first state whose condition holds, or none.</summary>
    public string? Next { get; init; }

    /// <summary>The parameter that the clip's speed is multiplied by.</summary>
    public string? SpeedBy { get; init; }
}
