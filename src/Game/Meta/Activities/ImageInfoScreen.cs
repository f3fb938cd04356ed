/*
 * Composes a popup from picture, note, prize and text objects that are created together with the
 * screen, and fills them in once it is told what to explain. ComposeContent only places these
 * objects, while the Initialize overloads set their content. The overload for activities runs the
 * shared one first, then adds the note and the rewards. Showing the explanation also marks it as
 * seen in the join data and saves the record.
 */
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities.Looks;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Activities;

/// <summary>
/// The popup that explains an activity in two sentences, and shows what its first place pays. Any tap closes it. The save remembers that the
/// player has seen it.
/// </summary>
public sealed class ImageInfoScreen(ItemPictures pictures, LocalStorage storage) : FramedPopup(860, 900)
{
    private readonly SceneObject _prize = new("First prize", Rect.At(620, 96, 190, 330));
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Visual _note = new(new PillLook("", Palette.Orange.Face));
    private readonly Label _what = new("", Lettering.Plain(42)) { Wraps = true }, _aim = new("", Lettering.Plain(42)) { Wraps = true };

    public void Initialize(IMetaGameActivityController activity)
    {
        Initialize(activity.Config, activity.JoinData, activity.Record);
        // The shared overload has just hidden the note, so this has to come after it. The key is
        // read from the activity again instead of being stored once.
        KeepTrue(() => _note.Tell(activity.NoteKey, Texts), () => activity.NoteKey);
        foreach (var (i, item) in activity.FirstPrize.Index())
        {
            // The badge stands above the first row only, so an empty list leaves the prize area
            // blank. Rows are 84 apart: the first picture is at 124, the second at 208.
            if (i == 0) _prize.Add(Parts.Show(Rect.At(35, 0, 120, 112), new PlaceBadgeLook(0)));
            _prize.Add(Parts.Picture(Rect.At(0, 124 + i * 84, 76, 76), pictures.Of(item)));
            _prize.Add(Parts.Text(Rect.At(80, 134 + i * 84, 110, 56), ItemCards.CountOf(item, Texts), Lettering.Loud(42), TextAlign.Left));
        }
    }

    /// <summary>Explains an event that isn't an <see cref="IMetaGameActivityController"/>, such as the challenge quest.</summary>
    public void Initialize(MetaGameActivityConfig config, JoinData join, ISaveData record)
    {
        _note.Tell(null, Texts);
        _picture.Name = config.Picture;
        (Title, _what.Text, _aim.Text) = (Texts.GetLocalization(config.Info[0]), Texts.GetLocalization(config.Info[1]), Texts.GetLocalization(config.Info[2]));
        // Info needs at least three keys. A shorter list throws before this step, so neither the
        // flag nor the save changes.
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
                _prize,
            },
            new("What", Rect.At(60, 548, 740, 110)) { _what },
            new("Aim", Rect.At(60, 664, 740, 110)) { _aim },
            Parts.Text(Rect.At(60, 800, 740, 50), Texts.GetLocalization("PRESS_TO_CONTINUE_KEY"), Lettering.Plain(34, Palette.SecondaryText)),
            new("Tap", Rect.At(0, 0, 860, 900)) { BodyScreenButton },
        ];
    }
}
