using Corvane.Ui.Guides;

namespace Corvane.Meta.Tutorial.Lesson;

/// <summary>One step of the first battle.</summary>
/// <param name="Guidance">Null when the player just plays.</param>
internal sealed record LessonStep(ETutorialStep Id, Guidance? Guidance = null)
{
    /// <summary>Enemies go, and no wave goes on.</summary>
    public bool StopsBattle { get; init; }

    /// <summary>What the player has at least at the beginning of the step.</summary>
    public int Mana { get; init; }

    public Action? Begin { get; init; }

    public Action? Update { get; init; }

    /// <summary>Without it, or as long as it says no, a tap doesn't lead on; a step that waits for no tap ends with it.</summary>
    public Func<bool> IsDone { get; init; } = static () => true;
}
