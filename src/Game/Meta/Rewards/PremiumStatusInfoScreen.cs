/*
 * Builds a fixed column: a stage with the premium picture, a row for each entry of Pictures, the
 * time left and the OK button. ComposeContent is an iterator, so the title and mood are set only
 * when its result is enumerated.
 */
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards;

/// <summary>Tells what the premium status is good for, and how long the player still has it.</summary>
public sealed class PremiumStatusInfoScreen(PremiumStatusController premium) : FramedPopup(PopupWidth, 1080)
{
    private const float PopupWidth = 900, RowHeight = 112, Gap = 14;

    /// <summary>Each line of the texts has its picture.</summary>
    private static readonly string[] Pictures = ["items/soft-currency", "ui/heart", "ui/tab-shop", "items/golden-ticket"];

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("PREMIUM_INFO_TITLE"), Palette.Yellow);
        yield return new("Stage", Rect.At(18, 18, PopupWidth - 36, 300))
        {
            new Visual(new StageLook(Palette.Yellow)),
            new SceneObject("Picture", Rect.Centre(230, 230, 0, 10)) { new Picture("items/premium") { Floats = true } },
        };
        // Row i shows the text PREMIUM_INFO_{i + 1}, so a new picture needs a text with the next
        // number. The rows are 126 apart; the fourth ends at 340 + 3 * 126 + 112 = 830, and a
        // fifth would cover the time left at 846.
        for (var i = 0; i < Pictures.Length; i++)
            yield return Parts.Show(
                Rect.At(40, 340 + i * (RowHeight + Gap), PopupWidth - 80, RowHeight), new RowLook(),
                Parts.Picture(Rect.At(18, 16, 80, 80), Pictures[i]),
                Parts.Sentence(Rect.At(116, 10, PopupWidth - 216, RowHeight - 20), Text($"PREMIUM_INFO_{i + 1}"), Lettering.Plain(36), TextAlign.Left));
        // Without active premium, this line stays empty and the button keeps its place.
        if (premium.Active)
            yield return Parts.Text(Rect.At(60, 846, PopupWidth - 120, 54), $"{Text("PREMIUM_LEFT")} {Texts.SetTimeParameter(premium.TimeTillSubscriptionExpires)}", Lettering.Plain(36, Palette.SecondaryText));
        yield return Parts.Button(Rect.At(225, 912, 450, 124), new(Text("BUTTON_OK")), () => Close());
    }
}
