/*
 * Draws the challenge quest according to the controller's state, and passes the player's taps on
 * to the controller. Show rebuilds the content when the controller's Changed signal fires or when
 * the quest's time runs out. It has three forms: an offered quest with its choice of buttons, an
 * accepted one with its time left, or just the countdown to the next quest. The panel keeps no
 * state of its own about the quest, so an action only has to change the controller.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Activities.Challenge;

/// <summary>Shows the challenge quest on the events tab, where the player accepts it, follows its progress and claims its reward.</summary>
public sealed class ChallengeQuestPanel(
    ChallengeQuestController challenge,
    Checkout checkout,
    InventoryItemScreenService itemScreens,
    RewardedBreaks breaks,
    Screens screens,
    LocalizationManager texts,
    Pointer pointer,
    Func<Countdown> createCountdown,
    Func<Quest, bool, QuestCell> createCell) : EventsPanel
{
    private const float SecondsToSee = 2;

    /// <summary>
    /// Holds what Show clears and builds again. The background and the news marker are its
    /// siblings, so they outlast a rebuild.
    /// </summary>
    private readonly SceneObject _content = new("Challenge", Rect.Fill());
    /// <summary>
    /// The accept button of the current build, and null unless the quest is offered. The tap area
    /// over the quest reads it at the time of the tap.
    /// </summary>
    private SceneObject? _accept;

    public override float Height => 308;

    public override bool IsShown => challenge is { IsAccessible: true, Quest: not null };

    protected override void OnAwake()
    {
        Object.Add(new Visual(new PanelLook(new(Palette.Rgb(0x3FA97A), Palette.Rgb(0x1E5F6E)))));
        Object.Add(_content);
        Object.Add(new SceneObject("News", Rect.Fill(6, 6, 6, 6)) { new NewsMarker(challenge) });
        KeepTrue(Show, challenge.Changed);
    }

    protected override void OnStart() => Forget(See());

    /// <summary>
    /// Marks the quest as seen once the panel has been there for a while. If either wait returns
    /// true, the method ends without marking.
    /// </summary>
    private async Task See()
    {
        if (await Stage.Waits.Seconds(SecondsToSee, this)) return;
        // Marking it composes the panel anew, and a button that is just being pressed would lose the tap.
        if (!await Stage.Waits.Until(() => !pointer.IsDown, this)) challenge.MarkSeen();
    }

    /// <summary>
    /// The old accept button goes with the cleared content, so its field is reset before a branch
    /// may set it again.
    /// </summary>
    private void Show()
    {
        _content.Clear();
        _accept = null;
        _content.Add(Parts.Button(Rect.At(26, 18, 66, 60), ButtonLook.Info with { Lip = 7, Radius = 18 }, Explain));
        _content.Add(Parts.Text(
            Rect.At(106, 18, 358, 66), texts.GetLocalization("CHALLENGE_NAME", "Events").ToUpper(texts), Lettering.Loud(44), TextAlign.Left));
        // The two states exclude each other: an offered quest has no start time, an accepted one
        // has. The last branch is for a quest that is completed or whose day is over, and it
        // returns early because there is no cell to show.
        if (challenge.IsOffered) AddChoice();
        else if (challenge.IsParticipates) AddTimeLeft();
        else
        {
            AddNext(Rect.At(40, 130, 952, 120), Lettering.Loud(46, Palette.SoftText), TextAlign.Centre);
            return;
        }
        // Quest can't be null here, because IsOffered and IsParticipates both require one.
        var cell = createCell(challenge.Quest!, challenge.IsOffered);
        // The claim is made at the time of the tap. If the quest's time has run out by then, the
        // controller returns Receipt.None.
        cell.Claimed += _ => Forget(checkout.Show(challenge.Claim()));
        cell.Asked += item => itemScreens.Explain(item);
        var item = new SceneObject("Quest", Rect.At(26, 100, 980, QuestCell.Height)) { cell };
        // As long as the quest isn't accepted, a tap on it points to the button that accepts it.
        if (challenge.IsOffered) item.Add(new PointerArea(() => _accept?.Pop(1.1f)));
        _content.Add(item);
        // Until the next one comes, the player can accept this quest.
        if (challenge.IsOffered) AddNext(Rect.At(206, 222, 480, 44), Lettering.Plain(32, Palette.SoftText), TextAlign.Left);
    }

    private void Explain() => screens.Open<ImageInfoScreen>(screen => screen.Initialize(challenge.Config, challenge.JoinData, challenge.Record));

    /// <summary>
    /// Explain only opens the popup and doesn't wait for it, so the quest's day begins while the
    /// player reads.
    /// </summary>
    private void Accept()
    {
        // The first time, the player reads how the challenge works.
        if (!challenge.JoinData.ShowedTutorial) Explain();
        challenge.Accept();
    }

    private void AddChoice()
    {
        _content.Add(_accept = Parts.Button(
            Rect.At(760, 14, 246, 68), new(texts.GetLocalization("CHALLENGE_BUTTON", "Events").ToUpper(texts)) { Lip = 8 }, Accept));
        // With the premium status there can be two exchanges: the free one comes first, and once
        // it is used, the picture changes to the sign of the breaks.
        if (challenge.CanReroll)
            _content.Add(Parts.Button(
                Rect.At(496, 14, 246, 68),
                new(texts.GetLocalization("BUTTON_REROLL", "Ui").ToUpper(texts))
                {
                    Picture = challenge.IsRerollFree ? "ui/premium" : breaks.Sign, Tones = Palette.Blue, Lip = 8, TextSize = 28,
                },
                () => Forget(Reroll())));
    }

    /// <summary>Adds the time until the next challenge quest comes.</summary>
    private void AddNext(Rect rect, TextStyle style, TextAlign align)
    {
        // Next is read through a delegate, so the countdown follows the controller. With a quest
        // every 3 days, day 7 lies in period 2, and the next quest comes on day (2 + 1) * 3 = 9.
        var next = createCountdown();
        (next.Until, next.Sentence, next.Style, next.Align) = (() => challenge.Next, texts.GetLocalization("QUESTS_NEW_IN", "Ui"), style, align);
        _content.Add(new SceneObject("Next quest", rect) { next });
    }

    private void AddTimeLeft()
    {
        var countdown = createCountdown();
        countdown.Until = () => challenge.End;
        // On expiry the quest no longer counts as accepted in time, so Show replaces it with the
        // countdown to the next one.
        countdown.Expired += Show;
        _content.Add(Parts.Picture(Rect.At(744, 14, 72, 72), "ui/time"));
        _content.Add(new SceneObject("Time left", Rect.At(820, 18, 186, 66)) { countdown });
    }

    private async Task Reroll()
    {
        // A free exchange passes no placement to the popup, but it too goes through only if the
        // popup closes with the Ads result. Which of the two exchanges is used up is decided by
        // the controller.
        AdPlacement? placement = challenge.IsRerollFree ? null : AdPlacement.ChallengeQuestRefresh;
        if (await screens.ShowScreenOnMainLayer<InfoAdsScreen>(screen => screen.InitializeForQuest(placement, challenge.Next)) == ClosingResult.Ads)
            challenge.Reroll();
    }
}
