/*
 * Presents a new season with its picture, name and description, and a button that leads to the
 * offer of the golden side. The text depends on whether a letter with unclaimed rewards is in the
 * mailbox. Buy hands over to the shared offer handler and closes this popup only after a purchase.
 */
using Corvane.Data.Records.Mail;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>The popup that presents the season which has just begun.</summary>
public sealed class NewSeasonScreen(
    BattlePassController pass, ChampionsBattlePassController champions, MailBoxData mail, OpenBattlePassBuyHandler offer) : FramedPopup(860, 1270)
{
    /// <summary>
    /// True if the letter of either pass has a record of the extended kind whose rewards are
    /// unclaimed. A missing record or one of another kind doesn't match and counts as nothing left.
    /// </summary>
    private bool HasLeftSomething =>
        new[] { pass.Letter, champions.Letter }.Any(letter => mail.GetMailRecord(letter) is MailRecordExtended { ClaimedRewards: false });

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, OpenSound, Ends) = (Text("PASS_SEASON").With(pass.Season), ESound.UX_PopUp_OpenEventInvite, pass.EndTime);
        return
        [
            new("Scene", Rect.At(26, 26, 808, 740))
            {
                // The covered 118 units match the dark strip with the name, which starts at 622 in
                // a scene 740 units high. Change them together.
                new Visual(new SeasonSceneLook(pass.Config.PreviewSprite) { Radius = 42, Covered = 118 }),
                Parts.Show(Rect.At(2, 622, 804, 116), new FlatLook(Palette.Rgb(0x1A2A6A)) { Radius = 40 }),
                Parts.Text(Rect.At(24, 630, 760, 100), Texts.GetLocalization(pass.Config.NameKey!).ToUpper(Texts), Lettering.Loud(84, Palette.Gold)),
            },
            Parts.Sentence(Rect.At(40, 780, 780, 104), Texts.GetLocalization(pass.Config.DescriptionTextKey), Lettering.Plain(38, Palette.SecondaryText)),
            Parts.Sentence(Rect.At(40, 892, 780, 170), Text(HasLeftSomething ? "PASS_NEW_SEASON" : "PASS_SEASON_BEGINS"), Lettering.Plain(46)),
            Parts.Button(
                Rect.At(44, 1076, 772, 144),
                new(Text("PASS_GOLDEN").ToUpper(Texts)) { Tones = Palette.Yellow, Picture = "ui/premium", Lip = 14, TextSize = 68 },
                () => Forget(Buy())),
        ];
    }

    private async Task Buy()
    {
        // Any other answer leaves this popup open, including the one the handler gives at once
        // when the player already has the golden side.
        if (await offer.OpenBattlePassBuyScreen() == ClosingResult.Buy) Close();
    }
}
