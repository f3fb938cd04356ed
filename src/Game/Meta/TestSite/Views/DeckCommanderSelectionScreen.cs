/*
 * Runs a draft in which each step offers one set of towers, and the last step offers the heroes.
 * Initialize draws the sets, and Offer shows the current step and restarts the timer. The button
 * or the expired timer leads to Take, which stores the selection and either offers the next step
 * or, once a hero is taken, starts WaitForRival. That pretends that the rival is still thinking,
 * and then goes to the battle with both teams.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Chance;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.TestSite.Draft;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.TestSite.Views;

/// <summary>The draft before a battle: the player chooses his deck tower by tower and then his hero, and so does his rival.</summary>
public sealed class DeckCommanderSelectionScreen(
    TestSiteDrafts drafts,
    TestSiteConfig testSite,
    ChoicePanel choice,
    TestSiteDeckPanel deck,
    DraftRival rival,
    Random random) : TestSiteDraftScreen
{
    /// <summary>The seconds for which the rival seems to think about his hero.</summary>
    private static readonly FloatRange RivalSeconds = new(2, 7);

    private readonly Label _title = new("", Lettering.Loud(80));
    private readonly Button _choose = new(new());
    private readonly SceneObject _wait = new("Wait", Rect.At(340, 520, 400, 400)) { new Picture("ui/time") { Floats = true } };
    private readonly List<int> _towers = [];
    private CommanderDraft _draft = null!;
    /// <summary>
    /// Stays −1 until the hero is taken, which also marks the draft as finished.
    /// </summary>
    private int _hero = -1;

    /// <summary>
    /// The number of towers taken is also the index of the next set. With 5 sets, counts 0 to 4
    /// each pick a set, and 5 means that the hero is next.
    /// </summary>
    private bool IsHeroStep => _towers.Count == _draft.Sets.Count;

    public void Initialize(TestSiteStake stake)
    {
        Stake = stake;
        // The stake and the draft must both be set before Offer, which reads them.
        _draft = drafts.OfferCommander(stake.Tickets);
        Offer();
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        choice.OnSelect += ShowButton;
        deck.TowerAsked += ExplainTower;
        deck.HeroAsked += ExplainHero;
        Timer.OnExpiredTime += TakeAny;
        _choose.Look = new(Texts.GetLocalization("CHOOSE", "TestSite").ToUpper(Texts)) { Tones = Palette.Yellow, Lip = 18, Radius = 48, TextSize = 96 };
        _choose.Clicked += Take;
        _wait.Active = false;
        return
        [
            new("Ground", Rect.Fill()) { new Visual(new DraftGroundLook()), new PointerArea() },
            new("Rival", Rect.Top(DraftRival.Height)) { rival },
            new("Title", Rect.At(130, 244, 820, 90)) { _title },
            CreateClose(250),
            new("Timer", Rect.At(110, 344, 864, 52)) { Timer },
            new("Choice", Rect.At(0, 420, 1080, 870)) { choice },
            _wait,
            new("Choose", Rect.At(230, 1312, 620, 160)) { _choose },
            new("Deck", Rect.At(24, 1536, 1032, 348)) { deck },
        ];
    }

    private void Offer()
    {
        _title.Text = Texts.GetLocalization(IsHeroStep ? "CHOOSE_HERO_KEY" : "CHOOSE_FIGHTER_KEY", "MetaGame").ToUpper(Texts);
        choice.SetupChoice(IsHeroStep ? _draft.Heroes : _draft.Sets[_towers.Count], IsHeroStep, Stake.Tickets);
        deck.Show(_towers, _hero, Stake.Tickets);
        rival.ShowStep(_towers.Count);
        Timer.RunExpireTime(testSite.CommanderSeconds);
        // The new choice has cleared the selection without raising OnSelect, so the button is
        // disabled here.
        ShowButton();
    }

    private void ShowButton() => _choose.Interactable = choice.Selected >= 0;

    private void TakeAny()
    {
        // A card that the player has selected but not confirmed is kept, and chance decides only
        // if there is none.
        if (choice.Selected < 0) choice.SelectAny(random);
        Take();
    }

    private void Take()
    {
        // Once the hero is taken, a further call must not begin a second wait and a second battle.
        if (_hero >= 0 || choice.Selected < 0) return;
        if (IsHeroStep) _hero = choice.Selected;
        else _towers.Add(choice.Selected);
        if (_hero < 0) Offer();
        else Forget(WaitForRival());
    }

    private async Task WaitForRival()
    {
        // Without this the timer could still expire during the wait.
        Timer.Stop();
        Timer.Object.Active = choice.Object.Active = _choose.Object.Active = false;
        _wait.Active = true;
        deck.Show(_towers, _hero, Stake.Tickets);
        _title.Text = Text("TEST_SITE_OPPONENT").ToUpper(Texts);
        // A true result ends the method here, so no battle begins.
        if (await Stage.Waits.Seconds(RivalSeconds.Draw(random), this)) return;
        _title.Text = Texts.GetLocalization("RIVAL_READY", "TestSite").ToUpper(Texts);
        _wait.Active = false;
        rival.ShowReady();
        if (await Stage.Waits.Seconds(1, this)) return;
        // The rival's towers were drawn with the draft, but his hero is drawn only now, from the
        // same heroes that the player was offered. Both can have the same one.
        GoToBattle(ETestSiteMode.CommanderSelection, new(_towers, _hero), new(_draft.Rival, random.RandomElement(_draft.Heroes)));
    }
}
