/*
 * Shows one letter and, if it holds unclaimed rewards, pays them once or doubled. ComposeContent
 * creates the parts, mostly without a place; Initialize fills in the fixed texts and has Show
 * follow the rewards. Show arranges everything for the current state of the letter and runs again
 * after a claim, which goes through MailController. The popup closes with a result that tells its
 * opener whether something was claimed.
 */
using Corvane.Data;
using Corvane.Data.Records.Mail;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Services.Ads;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Mail;

/// <summary>A popup that shows a letter and lets the player claim its rewards.</summary>
public sealed class MailReadPopup(
    MailController mail,
    MailBoxConfig config,
    InventoryItemScreenService itemScreens,
    ItemCards cards,
    RewardedBreaks breaks,
    RewardsWell well) : FramedPopup(PopupWidth, 1330)
{
    private const float PopupWidth = 980;
    private const int DoubleFactor = 2;
    /// <summary>The height of the picture's stage, in canvas units. The more rewards the letter has, the lower the stage.</summary>
    private const float HighStage = 560, MiddleStage = 466, LowStage = 330;

    private readonly Visual _stage = new(new StageLook(Palette.Blue));
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _header = new("", Lettering.Value(56)), _date = new("", Lettering.Plain(32, Palette.SecondaryText));
    private readonly Label _text = new("", Lettering.Plain(38)) { Wraps = true };
    private readonly Button _claim = new(new()), _double = new(new()), _close = new(new());
    /// <summary>
    /// Set by Initialize, which has to run before anything that shows or claims.
    /// </summary>
    private MailRecord _letter = null!;
    private bool _hasClaimed;

    /// <summary>
    /// Read from the record each time, because MailController replaces the list when rewards are
    /// added or claimed. Empty for letters of the plain kind.
    /// </summary>
    private IReadOnlyList<InventoryItem> Rewards => cards.Sort((_letter as MailRecordExtended)?.Rewards ?? []);

    /// <summary>
    /// MailBoxScreenRedirector.ClaimAll goes on to the next letter only after RewardSuccess. A
    /// letter that had been claimed before it was opened gives Close.
    /// </summary>
    private ClosingResult Result => _hasClaimed ? ClosingResult.RewardSuccess : ClosingResult.Close;

    /// <summary>Shows the letter and marks it as read.</summary>
    public void Initialize(MailRecord letter)
    {
        (_letter, OpenSound) = (letter, ESound.UX_LetterOpens);
        // The kind must exist in the config. MailController drops letters of unknown kinds when it
        // is brought up to date.
        var sort = config.GetConfig(letter.ConfigId)!;
        var tones = LetterTexts.TonesOf(letter.Id);
        (Title, Mood) = (Texts.GetLocalization(sort.TitleKey), tones);
        (_stage.Look, _picture.Name) = (new StageLook(tones), sort.MainView);
        (_header.Text, _text.Text) = (Texts.GetLocalization(sort.HeaderKey), Texts.GetLocalization(sort.ContentKey));
        // The letter can get further rewards while it is open.
        KeepTrue(Show, () => (letter as MailRecordExtended)?.Rewards);
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _claim.Clicked += () => Forget(Claim(1));
        _double.Clicked += () => Forget(ClaimDouble());
        _close.Clicked += () => Close(Result);
        OnCloseButtonClicked += () => Close(Result);
        OnTapClickedWithFinishedAnimation += () => Close(Result);
        _claim.Look = new(Texts.GetLocalization("CLAIM_KEY").ToUpper(Texts)) { Lip = 14, Radius = 42 };
        _double.Look = new(Text("BUTTON_CLAIM_DOUBLE").With(DoubleFactor).ToUpper(Texts))
        {
            Picture = breaks.Sign, Lip = 14, Radius = 42,
        };
        _close.Look = new(Text("BUTTON_CLOSE").ToUpper(Texts)) { Tones = Palette.Blue, Lip = 14 };
        // Places left empty here depend on the number of rewards or on the buttons shown, and are
        // set by Arrange and ShowActions.
        return
        [
            new("Stage", new())
            {
                _stage,
                new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SKColors.White.Fade(0.3f)) { Radius = 600 } },
                new SceneObject("Picture", new()) { _picture },
            },
            new("Header", new()) { _header },
            new("Date", new()) { _date },
            new("Rewards", new()) { well },
            new("Text", new()) { _text },
            new("Double", new()) { _double },
            new("Claim", new()) { _claim },
            new("Close letter", Rect.At(280, 1156, PopupWidth - 560, 112)) { _close },
        ];
    }

    private void Show()
    {
        var rewards = Rewards;
        Arrange(rewards.Count);
        _date.Text = Texts.DateOf(_letter);
        well.Show(rewards, areTaken: _letter is MailRecordExtended { ClaimedRewards: true });
        ShowActions();
        // AddMail makes the letter unread again even while it is open, so this is checked on each
        // run. The condition also spares a save and a Changed signal when nothing is new.
        if (!_letter.Viewed) mail.MarkRead(_letter);
    }

    private void Arrange(int rewards)
    {
        const float end = 1100;
        // Without rewards, the text gets the 420 units from 680 to 1100. With one row of rewards,
        // the well starts at 730 and is 370 high; with more, the lower stage lets it start at 594
        // and grow to 506.
        var stage = rewards == 0 ? HighStage : rewards <= RewardsWell.MostInRow ? MiddleStage : LowStage;
        var picture = stage * 0.64f;
        _stage.Object.Rect!.Put(new(20, 20), new(PopupWidth - 40, stage));
        // Measured from the stage, which is the picture's parent, so the margin of 20 isn't added
        // again.
        _picture.Object.Rect!.Put(new((PopupWidth - 40 - picture) / 2, (stage - picture) / 2 - 4), new(picture, picture));
        _header.Object.Rect!.Put(new(40, stage + 28), new(PopupWidth - 80, 76));
        _date.Object.Rect!.Put(new(40, stage + 98), new(PopupWidth - 80, 46));
        well.Object.Active = rewards > 0;
        _text.Style = Lettering.Plain(rewards > 0 ? 34 : 38);
        _text.Object.Rect!.Put(new(70, stage + (rewards > 0 ? 154 : 120)), new(PopupWidth - 140, rewards > 0 ? 96 : end - stage - 120));
        well.Object.Rect!.Put(new(36, stage + 264), new(PopupWidth - 72, end - stage - 264));
    }

    private void ShowActions()
    {
        // False for claimed letters and for those without rewards, which leaves only the button to
        // close.
        var waits = MailController.WaitingIn(_letter) > 0;
        var canDouble = waits && config.GetConfig(_letter.ConfigId)!.AllowAdsDoubleRewards;
        (_claim.Object.Active, _double.Object.Active, _close.Object.Active) = (waits, canDouble, !waits);
        // The double reward is the main button if the player gets it without a break.
        var (main, other) = canDouble && breaks.AreFree ? (_double, _claim) : (_claim, _double);
        (main.Breathes, main.Look) = (true, main.Look with { TextSize = 70 });
        other.Look = other.Look with { Tones = Palette.Blue, TextSize = 44 };
        // With two buttons, the main one spans 436 to 944, beside the other at 36 to 406. Alone it
        // starts at 236, which centres its 508 units in the popup.
        main.Object.Rect!.Put(new(canDouble ? 436 : 236, 1146), new(PopupWidth - 472, 128));
        other.Object.Rect!.Put(new(36, 1146), new(370, 128));
    }

    private async Task ClaimDouble()
    {
        // If the break isn't completed, nothing is paid and the letter can still be claimed.
        if (await breaks.Take(MailController.GetAdPlacementById(_letter.Id))) await Claim(DoubleFactor);
    }

    private async Task Claim(int factor)
    {
        // The cast holds because the claim buttons are only active while WaitingIn is above zero,
        // which needs a letter with rewards.
        var received = mail.Claim((MailRecordExtended)_letter, factor);
        // Empty if the letter was claimed in the meantime, for example by the other button, so no
        // second reward screen opens.
        if (received.Count == 0) return;
        _hasClaimed = true;
        // Comes before the reward screen, so that the popup behind it already shows the rewards as
        // taken and offers only to close.
        Show();
        await itemScreens.OpenRewardScreen(received);
    }
}
