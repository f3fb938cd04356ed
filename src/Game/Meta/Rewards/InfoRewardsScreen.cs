/*
 * Shows a list of rewards by handing them to a RewardsWell, which ComposeContent places above a
 * line of explanation and the OK button.
 */
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards;

/// <summary>A popup that shows the rewards of something before the player has them.</summary>
public sealed class InfoRewardsScreen(RewardsWell well) : FramedPopup(980, 710)
{
    public void Initialize(IReadOnlyList<InventoryItem> rewards) => well.Show(rewards);

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        // The title doesn't depend on the rewards, so it is set here, and Initialize only has to
        // fill the well.
        Title = Texts.GetLocalization("NFE_REWARD_HEADER_KEY");
        return
        [
            new("Rewards", Rect.At(36, 84, 908, RewardsWell.Height)) { well },
            Parts.Text(Rect.At(60, 474, 860, 56), Texts.GetLocalization("NFE_REWARD_DESCRIPTION_KEY"), Lettering.Plain(36, Palette.SecondaryText)),
            Parts.Button(Rect.At(285, 550, 410, 124), new(Text("BUTTON_OK").ToUpper(Texts)), () => Close()),
        ];
    }
}
