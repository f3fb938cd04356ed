/*
 * Explains one bonus with its picture, its description and a row of cells, one for each level.
 * Initialize fills the fields and ComposeContent places them in the popup. Call Initialize once
 * for each popup, because it appends the level cells without removing earlier ones.
 */
using Corvane.Config.Cards;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Dna;

/// <summary>A popup that explains a bonus of the DNA lab, with its value at each level.</summary>
public sealed class DnaInfoScreen(DnaConfig config) : FramedPopup(860, 790)
{
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _text = new("", Lettering.Plain(42)) { Wraps = true };
    private readonly SceneObject _levels = new("Levels", Rect.At(40, 560, 780, 180));

    /// <param name="valueOf">Returns the bonus's value at a level, as a text.</param>
    public void Initialize(int id, int level, Func<int, string> valueOf)
    {
        // The id must be in the config, as a missing entry isn't handled.
        var view = config.GetDnaDataViewById(id)!;
        (Title, _picture.Name) = (Texts.GetLocalization(view.TitleLocKey), view.Icon);
        // The present value is put into the translated sentence. The lab screen opens this popup
        // only from level 1 up, so there is a value to insert.
        _text.Text = Texts.GetLocalization(view.DescriptionLocKey).With(valueOf(level));
        // Starts at 1 because level 0 has no value. Cells are 146 wide and 158 apart, which leaves
        // a gap of 12, so level 3 begins at 316.
        for (var i = 1; i <= DnaConfig.MaxLevel; i++)
            _levels.Add(new SceneObject($"Level {i}", Rect.At((i - 1) * 158, 0, 146, 170))
            {
                // Only the present level's row is bright, while the stars are plain up to and
                // including it.
                new Visual(new RowLook { IsBright = i == level }),
                Parts.Picture(Rect.At(38, 14, 70, 70), "ui/star", i <= level ? null : Filters.NotFound),
                Parts.Text(Rect.At(8, 96, 130, 56), valueOf(i), Lettering.Value(40)),
            });
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Picture", Rect.At(300, 90, 260, 260)) { _picture },
        new("Text", Rect.At(60, 380, 740, 150)) { _text },
        _levels,
    ];
}
