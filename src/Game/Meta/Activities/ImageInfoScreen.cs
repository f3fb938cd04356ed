using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Looks;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Activities;

/// <summary>The popup that explains an activity in two sentences. Any tap closes it. The save remembers that the player has seen it.</summary>
public sealed class ImageInfoScreen(LocalStorage storage) : FramedPopup(860, 900)
{
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Visual _note = new(new PillLook("", Palette.Orange.Face));
    private readonly Label _what = new("", Lettering.Plain(42)) { Wraps = true }, _aim = new("", Lettering.Plain(42)) { Wraps = true };

    public void Initialize(IMetaGameActivityController activity)
    {
        Initialize(activity.Config, activity.JoinData, activity.Record);
        KeepTrue(() => _note.Tell(activity.NoteKey, Texts), () => activity.NoteKey);
    }

    /// <summary>Explains an event that isn't an <see cref="IMetaGameActivityController"/>, such as the challenge quest.</summary>
    public void Initialize(MetaGameActivityConfig config, JoinData join, ISaveData record)
    {
        _note.Tell(null, Texts);
        _picture.Name = config.Picture;
        (Title, _what.Text, _aim.Text) = (Texts.GetLocalization(config.Info[0]), Texts.GetLocalization(config.Info[1]), Texts.GetLocalization(config.Info[2]));
        join.ShowedTutorial = true;
        storage.Save(record);
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        BodyScreenButton = new();
        return
        [
            new("Stage", Rect.At(18, 18, 824, 506))
            {
                new Visual(new StageLook(Palette.Blue)),
                new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(Palette.YellowText.Fade(0.5f)) { Radius = 560 } },
                new SceneObject("Picture", Rect.At(242, 84, 340, 340)) { _picture },
                new SceneObject("Note", Rect.At(262, 436, 300, 52)) { _note },
            },
            new("What", Rect.At(60, 548, 740, 110)) { _what },
            new("Aim", Rect.At(60, 664, 740, 110)) { _aim },
            Parts.Text(Rect.At(60, 800, 740, 50), Texts.GetLocalization("PRESS_TO_CONTINUE_KEY"), Lettering.Plain(34, Palette.SecondaryText)),
            new("Tap", Rect.At(0, 0, 860, 900)) { BodyScreenButton },
        ];
    }
}
