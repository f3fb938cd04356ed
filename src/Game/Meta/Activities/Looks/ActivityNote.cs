using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Activities.Looks;

/// <summary>Shows a short note on the picture of an activity.</summary>
internal static class ActivityNote
{
    /// <summary>Shows the note, or hides it if <paramref name="key"/> is null.</summary>
    /// <param name="key">The key of the note's text.</param>
    public static void Tell(this Visual note, string? key, LocalizationManager texts)
    {
        note.Object.Active = key is not null;
        if (key is not null) note.Look = new PillLook(texts.GetLocalization(key), Palette.Orange.Face) { Room = (250, 250) };
    }
}
