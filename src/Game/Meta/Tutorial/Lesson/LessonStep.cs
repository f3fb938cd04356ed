using Corvane.Ui.Guides;

namespace Corvane.Meta.Tutorial.Lesson;

/// <summary>A step of the first battle.</summary>
/// <param name="Guidance">What the coach says and shows. Null while the player plays on his own.</param>
internal sealed record LessonStep(ETutorialStep Id, Guidance? Guidance = null)
{
    /// <summary>Whether waves are stopped and all enemies removed during the step.</summary>
    public bool StopsBattle { get; init; }

    /// <summary>How much mana the player has at least when the step begins.</summary>
    public int Mana { get; init; }

    /// <summary>Called when the step begins.</summary>
    public Action? Begin { get; init; }

    /// <summary>Called in each frame of the step.</summary>
    public Action? Update { get; init; }

    /// <summary>
    /// Returns whether the goal of the step is reached. If the step waits for a tap, it ends once both have happened; otherwise, it ends by itself.
    /// </summary>
    public Func<bool> IsDone { get; init; } = static () => true;
}
