using Corvane.Data.Records;

namespace Corvane.Meta.Tutorial;

public sealed class TutorialController(TutorialData data)
{
    public bool IsActive => data.IsActive;

    /// <summary>Whether the next battle is the one that teaches the game.</summary>
    public bool IsGameTutorial => data.IsGameTutorial;
}
