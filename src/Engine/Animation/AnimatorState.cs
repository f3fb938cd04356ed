namespace Corvane.Engine.Animation;

/// <summary>
/// A state of an <see cref="Animator"/>, and the clip that plays in it. The clip starts from the values that the last state has left, so it
/// has to animate every value that matters.
/// </summary>
public sealed record AnimatorState(string Name, Tween? Clip = null)
{
    /// <summary>The name of the trigger that enters the state. Null if only its condition or another state's <see cref="Next"/> does.</summary>
    public string? Trigger { get; init; }

    /// <summary>
    /// The condition for entering the state. It is checked when the trigger is set or, without a trigger, when a parameter changes and when
    /// a clip without <see cref="Next"/> ends.
    /// </summary>
    public Func<Animator, bool>? When { get; init; }

    /// <summary>
    /// The name of the state that follows at the clip's end. If null, it is the first state whose condition holds, if there is one.
    /// </summary>
    public string? Next { get; init; }

    /// <summary>The name of a parameter by which the clip's speed is multiplied. Null if its speed doesn't depend on one.</summary>
    public string? SpeedBy { get; init; }
}
