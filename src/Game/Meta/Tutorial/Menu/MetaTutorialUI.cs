/*
 * Runs the menu's steps from Update. Each frame, it enters the controller's step if that has
 * changed, finishes it if its goal is met, and otherwise looks for the object to tap. Show points
 * the guide at a found target, while Miss hides the guide and may send the player back to an
 * earlier step. Goals are read from the player's data and the open screens, so steps whose result
 * already exists pass without being shown. Once the controller reaches a step that isn't in the
 * list, the tutorial is finished and the screen closes.
 */
using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu;
using Corvane.Meta.Profile;
using Corvane.Meta.Ranks;
using Corvane.Ui;
using Corvane.Ui.Guides;

namespace Corvane.Meta.Tutorial.Menu;

/// <summary>
/// Guides the player through the menu after his first battle: he claims a gift, upgrades the card, puts it into his deck, enters his name, and starts
/// his second battle.
/// </summary>
public sealed class MetaTutorialUI(
    GuideUI guide,
    TutorialController steps,
    RatingConfig ranks,
    RatingScreenStateData gifts,
    CharactersStateData characters,
    TowersConfig towers,
    DeckStateData decks,
    PlayerCurrencyData purse,
    PlayerRatingData rating,
    RatingPointService ratings,
    LocalStorage storage) : Screen, IUpdate
{
    private const float FirstDelay = 2, Delay = 0.3f, SpeechDelay = 0.9f, PatienceSeconds = 1;
    /// <summary>
    /// The points that the first gift needs, and the number of the deck slot the finger points at.
    /// </summary>
    private const int GiftPoints = 15, LastSlot = 5;

    /// <summary>Catches all taps between two steps, so that the player can't go elsewhere by mistake.</summary>
    private readonly SceneObject _cover = new("Cover", Rect.Fill()) { new PointerArea() };

    private MenuStep[] _steps = [];
    private MenuStep? _step;
    /// <summary>
    /// The target the guide points at now. Null during pauses and while the target is missing,
    /// which also turns on the cover.
    /// </summary>
    private SceneObject? _shown;
    /// <summary>
    /// _wait is the pause left before a target is looked for; it outlasts a change of step.
    /// _missing adds up how long the target has been away.
    /// </summary>
    private float _wait = FirstDelay, _missing;
    private bool _hasAskedForName;

    private TowerConfig Card => towers.GetConfigByTowerId(TutorialController.TutorialCardId);

    /// <summary>
    /// Looked up at each use, so that the goals see an upgrade at once.
    /// </summary>
    private CharacterState State => characters.FindById(TutorialController.TutorialCardId);

    private bool HasRisen => State.Level > 1;

    private bool IsInDeck => decks.CurrentDeck.TowerIds.Contains(Card.Id);

    /// <summary>Whether the player has claimed the first gift of the rating track.</summary>
    private bool HasGift => ranks.GetRatings().TakeWhile(static step => step.Data.RatingPoints < GiftPoints).Count() is var index
        && gifts.GetStateAtIndex(index) == EGiftState.Got;

    protected override bool LeavesEscapeToOthers => true;

    /// <summary>
    /// The goal is tested before the pause, so a step that is already done ends without waiting.
    /// FinishStep only moves the controller; the new step is entered in the next frame.
    /// </summary>
    public void Update(float deltaTime)
    {
        if (_step is null || _step.Id != steps.Step) Enter();
        if (_step is null) return;
        // The cover has to give way while another screen, such as a reward, is open over the
        // target, or the player couldn't close it.
        _cover.Active = _shown is null && !_step.IsLookingElsewhere();
        if (_step.IsDone())
        {
            guide.Hide();
            (_shown, _wait) = (null, Delay);
            steps.FinishStep();
            return;
        }
        // Misses aren't counted during the pause, so it doesn't use up the patience for a target
        // that is still on its way.
        if ((_wait -= deltaTime) > 0) return;
        var target = _step.IsLookingElsewhere() ? null : _step.Find();
        // A null target and one that is hidden along with a parent are treated alike. The guide is
        // only set again if the target is a different object, so it isn't restarted in each frame.
        if (target is not { ActiveInHierarchy: true }) Miss(deltaTime);
        else if (target != _shown) Show(target);
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        steps.CheckStep();
        Analytics.LogTutorial("MetaStep1MainScreen");
        _steps = [.. ComposeSteps()];
        return [_cover, new("Guide", Rect.Fill()) { guide }];
    }

    private void Enter()
    {
        // Finds nothing once the last step of the list is finished, and leaves _step null, for
        // which Update returns early.
        _step = Array.Find(_steps, step => step.Id == steps.Step);
        (_shown, _missing) = (null, 0);
        if (_step is null)
        {
            // The search for the second battle has begun, and with it the tutorial is over.
            steps.Finish();
            Close();
            return;
        }
        _step.Begin?.Invoke();
    }

    private void Show(SceneObject target)
    {
        (_shown, _missing) = (target, 0);
        // The key is normally the step's name. A player who was sent back to open the upgraded
        // card again gets the text about choosing it, since the one about opening it for the
        // upgrade no longer fits.
        var text = _step!.Id switch
        {
            ETutorialStep.MetaEnterNickname => "ENTER_NICKNAME_Tutorial",
            // The player has left the card after its upgrade.
            ETutorialStep.MetaStep6OpenCard when HasRisen => nameof(ETutorialStep.MetaStep8ChooseCard),
            var step => step.ToString(),
        };
        guide.Show(new()
        {
            Text = Texts.GetLocalization(text),
            Speech = _step.SpeaksAbove ? Above(target) : _step.Speech,
            SpeechDelay = SpeechDelay,
            FadeSeconds = 1,
            Holes = [new(target, _step.Padding, _step.Radius)],
            Finger = _step.Finger,
            FingerSide = _step.Side,
        });
    }

    /// <summary>Returns the place for the coach's speech right above the target.</summary>
    private SpeechPlace Above(SceneObject target)
    {
        const float air = 74, corner = 110;
        // The middle of the target's upper edge, from which both the height and the tip of the
        // speech follow.
        var top = Rect.PlaceOf(target.Rect!, new(target.Rect!.Size.X / 2, 0));
        // Keeps the tip at least 110 units away from both ends of the speech box, even if the
        // target lies further out.
        var tip = Math.Clamp(top.X, TutorialSpeakerUI.X + corner, TutorialSpeakerUI.X + TutorialSpeakerUI.Width - corner);
        return new(top.Y - TutorialSpeakerUI.Height - air, IsRight: true, tip);
    }

    /// <summary>Hides the guidance while the target isn't visible. If it stays away, goes back to the step that leads to it.</summary>
    private void Miss(float deltaTime)
    {
        if (_shown is not null) guide.Hide();
        _shown = null;
        // Time under another screen doesn't count as missing. Otherwise, after more than one
        // second without a target, the controller goes back; if Back is None, the step simply goes
        // on waiting.
        if (_step!.IsLookingElsewhere()) _missing = 0;
        else if ((_missing += deltaTime) > PatienceSeconds && _step.Back != ETutorialStep.None) steps.GoTo(_step.Back);
    }

    private IEnumerable<MenuStep> ComposeSteps()
    {
        // Begin fills the rating up to the gift's 15 points: a player with 10 gets 5, one with 20
        // gets 0. If the gift is already claimed, the step is done without opening the track.
        yield return new(
            ETutorialStep.MetaStep2OpenRating, () => Screens.Find<MainBattleScreen>(nameof(RatingProgressBar)), () => HasGift || IsOpen<RatingScreen>())
        {
            Speech = new(600, Tip: 540, PointsUp: true), Finger = new(0.5f, 0.9f), Padding = 12,
            // In older versions, players could also come here after a defeat, without the rating for their gift.
            Begin = () => ratings.ApplyRatingReward(Math.Max(0, GiftPoints - rating.RatingPoints.Value)),
        };
        // Claiming isn't enough: the step also waits until the screen that covers the track is
        // gone. If the player leaves the track without the gift, Back sends him to open it again.
        yield return new(
            ETutorialStep.MetaStep3GetRatingReward,
            () => Screens.Find<RatingScreen>($"Gift {GiftPoints}")?.Find("Gift"),
            () => HasGift && !IsCovered<RatingScreen>())
        {
            Speech = new(1130, IsRight: true, Tip: 280), Finger = new(0.78f, 0.92f), Back = ETutorialStep.MetaStep2OpenRating,
            IsLookingElsewhere = IsCovered<RatingScreen>,
        };
        yield return new(ETutorialStep.MetaStep4CloseRating, () => Screens.Find<RatingScreen>("Close"), () => !IsOpen<RatingScreen>())
        {
            Speech = new(420), Finger = new(0.36f, 0.9f), Side = EFingerSide.BelowLeft, Radius = 42,
        };
        // The first condition needs both the upgrade and the place in the deck, because either one
        // still missing requires the collection to be opened.
        yield return new(
            ETutorialStep.MetaStep5OpenCollection, () => Screens.Find<MainScreen>(nameof(CardsScreen)), () => HasRisen && IsInDeck || IsOpen<CardsScreen>())
        {
            Speech = new(1440, IsRight: true, Tip: 300), Finger = new(0.83f, 0.5f), Side = EFingerSide.Right, Padding = 0, Radius = 40,
        };
        yield return new(
            ETutorialStep.MetaStep6OpenCard, () => Screens.Find<CardsScreen>("Towers")?.Find(Card.Key), () => HasRisen && IsInDeck || IsOpen<CharacterScreen>())
        {
            SpeaksAbove = true, Finger = new(0.6f, 0.85f), Padding = 12, Radius = 44, Back = ETutorialStep.MetaStep5OpenCollection,
        };
        // TopUp runs as the step begins, before the finger asks for the upgrade. The goal waits
        // until whatever covers the card's screen has closed.
        yield return new(ETutorialStep.MetaStep7UpgradeCard, () => Screens.Find<CharacterScreen>("Upgrade"), () => HasRisen && !IsCovered<CharacterScreen>())
        {
            Speech = new(1110, Tip: 703), Finger = new(0.6f, 0.95f), Radius = 56, Begin = TopUp, Back = ETutorialStep.MetaStep6OpenCard,
            IsLookingElsewhere = IsCovered<CharacterScreen>,
        };
        // A closed popup alone isn't enough, as the player may have left it without choosing. Then
        // the button stays missing, and Back leads to the card again.
        yield return new(
            ETutorialStep.MetaStep8ChooseCard, () => Screens.Find<CharacterScreen>("Choose"), () => IsInDeck || !IsOpen<CharacterScreen>() && IsChoosing())
        {
            Speech = new(1110, IsRight: true, Tip: 236), Finger = new(0.6f, 0.95f), Radius = 56, Back = ETutorialStep.MetaStep6OpenCard,
        };
        // The slot is offered only while the collection is in its choosing state; if the player
        // cancels that, the target is missing and he goes back to the card. The goal accepts any
        // slot, not just the one pointed at.
        yield return new(ETutorialStep.MetaStep9SetupToDeck, () => IsChoosing() ? Screens.Find<CardsScreen>($"Slot {LastSlot}") : null, () => IsInDeck)
        {
            Speech = new(730), Finger = new(0.5f, 0.95f), Side = EFingerSide.BelowLeft, Padding = 12, Radius = 42, Back = ETutorialStep.MetaStep6OpenCard,
        };
        // Closes the card first, because the steps before can pass while its popup is open, if the
        // card is in the deck already.
        yield return new(ETutorialStep.MetaStep10OpenBattle, () => Screens.Find<MainScreen>(nameof(MainBattleScreen)), IsOpen<MainBattleScreen>)
        {
            Speech = new(1440, Tip: 580), Finger = new(0.83f, 0.5f), Side = EFingerSide.Right, Padding = 0, Radius = 40, Begin = CloseCard,
        };
        // The form isn't open yet when the step begins, so without the flag the goal would be met
        // before the player was asked.
        yield return new(
            ETutorialStep.MetaEnterNickname, () => Screens.Find<EnterNicknameScreen>("Form"), () => _hasAskedForName && !IsOpen<EnterNicknameScreen>())
        {
            Speech = new(330, Tip: 620), Padding = 20, Begin = AskForName,
        };
        yield return new(ETutorialStep.MetaStep11RunBattle, () => Screens.Find<MainBattleScreen>("Battle"), IsOpen<LoadingBattleScreen>)
        {
            Speech = new(1140, Tip: 540), Finger = new(0.6f, 0.9f), Padding = 16, Radius = 72,
        };
    }

    /// <summary>
    /// A screen that is still closing counts as closed, so steps don't wait for its animation.
    /// </summary>
    private bool IsOpen<T>() where T : Screen => Screens.Screen<T>() is { IsClosing: false };

    /// <summary>Whether another screen was opened over this one.</summary>
    private bool IsCovered<T>() where T : Screen => IsOpen<T>() && Screens.MainScreens.LastOrDefault() is not T;

    private bool IsChoosing() => Screens.Find<CardsScreen>("Choosing") is { ActiveInHierarchy: true };

    /// <summary>Closes the card's popup if it is still open.</summary>
    private void CloseCard() => Screens.Screen<CharacterScreen>()?.Close();

    private void AskForName()
    {
        // Begin can't be awaited, so the task runs by itself while Update goes on.
        Forget(Ask());

        async Task Ask()
        {
            // Waits until the tab behind the popup has stopped moving.
            if (await Stage.Waits.RealSeconds(Delay, this)) return;
            (_hasAskedForName, _wait) = (true, Delay);
            await Screens.ShowScreenOnMainLayer<EnterNicknameScreen>();
        }
    }

    /// <summary>Gives the player enough gold for the first upgrade, in case he has already spent it.</summary>
    private void TopUp()
    {
        // Sets the balance to the price rather than adding it: with 30 gold and a price of 50, he
        // has 50 afterwards. A sufficient balance is neither changed nor saved.
        var price = towers.GetLevelDataForNextLevel(State.Level, Card.RarityType).SoftCurrency;
        if (purse.SoftCurrency.Value >= price) return;
        purse.SoftCurrency.Value = price;
        storage.Save(purse);
    }
}
