using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Activities.Looks;

/// <summary>On the picture of an activity: what the player should know before he begins.</summary>
internal static class ActivityNote
{
    /// <param name="key">Mostly there is nothing to know.</param>
    public static void Tell(this Visual note, string? key, LocalizationManager texts)
    {
        note.Object.Active = key is not null;
        if (key is not null) note.Look = new PillLook(texts.GetLocalization(key), Palette.Orange.Face) { Room = (250, 250) };
    }
}
