/*
 * Shows the player's letters in a virtual list whose callbacks read box.MailRecords by row index,
 * so the rows keep the order of that collection. ComposeContent builds the list, and OnStart then
 * ties its reload to mail.Changed. ShowRow gives each LetterRow its letter and look, and a press
 * on the row hands that letter to Open.
 */
using Corvane.Data.Records.Mail;
using Corvane.Data.Saves;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Mail;

/// <summary>A popup with the list of all letters. Unread ones come first.</summary>
public sealed class MailboxPopup(MailController mail, MailBoxData box, MailBoxConfig config, LocalStorage storage) : FramedPopup(980, 1530)
{
    private const float RaisedHeight = 190, FlatHeight = 174;

    private VirtualList _list = null!;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("MAIL_TITLE");
        // The flag is cleared and saved as soon as the content is composed, so it stays off
        // however the popup is left.
        box.MailPopupRequest = false;
        storage.Save(box);
        _list = new() { Count = () => box.MailRecords.Count, SizeOf = HeightOf, Show = ShowRow, Spacing = 22, Padding = new(34, 16) };
        yield return new("Letters", Rect.At(2, 84, 976, 1404)) { new SceneObject("Rows", Rect.Top(0)), _list };
        if (box.MailRecords.Count == 0) yield return Parts.Sentence(Rect.At(90, 640, 800, 120), Text("MAIL_EMPTY"), Lettering.Plain(44, Palette.SecondaryText));
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Needs the list that ComposeContent creates, so this can't run before the content is
        // composed.
        Keep(mail.Changed.Listen(_list.Reload));
    }

    private float HeightOf(int row) => IsRaised(box.MailRecords[row]) ? RaisedHeight : FlatHeight;

    /// <summary>
    /// A read letter stays raised while something waits in it: with Viewed set, WaitingIn 2 gives a
    /// height of 190 and 0 gives 174.
    /// </summary>
    private static bool IsRaised(MailRecord letter) => !letter.Viewed || MailController.WaitingIn(letter) > 0;

    private void ShowRow(int row, VirtualList list) =>
        list.Take<LetterRow>(() => new("Letter", new()) { new LetterRow(Open) }).Show(box.MailRecords[row], LookOf(box.MailRecords[row]));

    private LetterLook LookOf(MailRecord letter)
    {
        // Each listed letter needs a config for its ConfigId, because the ! checks nothing and
        // sort is read right away.
        var sort = config.GetConfig(letter.ConfigId)!;
        return new(
            sort.MainView,
            LetterTexts.TonesOf(letter.Id),
            Texts.GetLocalization(sort.HeaderKey),
            Texts.GetLocalization(sort.TitleKey),
            Texts.DateOf(letter),
            MailController.WaitingIn(letter))
        {
            IsNew = !letter.Viewed,
            IsTaken = letter is MailRecordExtended { ClaimedRewards: true },
            Sign = Text("NEW").ToUpper(Texts),
        };
    }

    private void Open(MailRecord letter) => Screens.Open<MailReadPopup>(popup => popup.Initialize(letter));

    private sealed class LetterRow(Action<MailRecord> open) : Behaviour
    {
        private readonly Visual _look = new(new FlatLook(default));
        private MailRecord _letter = null!;

        public void Show(MailRecord letter, LetterLook look) => (_letter, _look.Look) = (letter, look);

        protected override void OnAwake()
        {
            // The lambda reads _letter at the press, not when the area is created, so the row
            // opens the letter that Show gave it last.
            Object.Add(new PointerArea(() => open(_letter)));
            Object.Add(_look);
        }
    }
}
