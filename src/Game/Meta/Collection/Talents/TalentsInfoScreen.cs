/*
 * Shows three fixed rows, each pairing a picture with the localized sentence of the same number,
 * above an OK button that closes the popup.
 */
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Talents;

/// <summary>A popup that explains talents: when they can be opened, what they cost, and how a deck uses them.</summary>
public sealed class TalentsInfoScreen() : FramedPopup(860, 860)
{
    /// <summary>
    /// The rows start at 96, 282 and 468, and the last one ends at 636, above the button at 690.
    /// </summary>
    private const float RowsStart = 96, RowPitch = 186;

    /// <summary>
    /// The order matters: picture i stands beside the text TALENTS_INFO_{i + 1}. A fourth picture
    /// would need its own text, and its row, from 654 to 822, would run into the button.
    /// </summary>
    private static readonly string[] Pictures = ["ui/upgrade", "items/talent-token", "ui/deck"];

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Texts.GetLocalization("TALENTS_KEY");
        return
        [
            .. Pictures.Select((picture, i) => new SceneObject($"Rule {i + 1}", Rect.At(40, RowsStart + i * RowPitch, 780, RowPitch - 18))
            {
                new Visual(new RowLook()),
                Parts.Picture(Rect.At(22, 24, 116, 116), picture),
                Parts.Sentence(Rect.At(162, 14, 594, 136), Texts.GetLocalization($"TALENTS_INFO_{i + 1}", "Collection"), Lettering.Plain(36), TextAlign.Left),
            }),
            Parts.Button(Rect.At(225, 690, 410, 124), new(Text("BUTTON_OK").ToUpper(Texts)), () => Close()),
        ];
    }
}
