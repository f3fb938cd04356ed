/*
 * Puts the mail button on the battle tab, where a tap opens MailboxPopup. The marker on top takes
 * its numbers from MailController, so the widget itself counts nothing.
 */
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Mail;

/// <summary>The button on the battle tab that opens the mailbox. Its badge counts the unclaimed rewards.</summary>
public sealed class MailButton(MailController mail, Screens screens, LocalizationManager texts) : BattleTabWidget
{
    public override Rect Place => Rect.At(25, 682, 148, 160);

    protected override void OnAwake()
    {
        Object.Add(new Button(
            new(texts.GetLocalization("MAIL_TITLE", "Ui").ToUpper(texts))
            {
                Picture = "items/mail", Tones = Palette.Blue, Lip = 10, Radius = 34, TextSize = 34,
            }, Open));
        // Inset by 4 on each side, which leaves 140 by 152 of the button's area.
        Object.Add(new SceneObject("News", Rect.Fill(4, 4, 4, 4)) { new NewsMarker(mail) });
    }

    private void Open() => screens.Open<MailboxPopup>();
}
