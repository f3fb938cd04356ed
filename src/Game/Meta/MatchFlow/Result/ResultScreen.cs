using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Breaks;
using Corvane.Meta.Menu;
using Corvane.Meta.Quests;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Chests;
using Corvane.Meta.Shop.Premium;
using Corvane.Services.Ads;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>The page after a battle with its result, all rewards and further offers. From here the player goes back to the menu.</summary>
public sealed class ResultScreen(
    Squad squad,
    ResultRewards rewards,
    BattleResultCarousel carousel,
    ResultRatingBar ratingBar,
    LostRating lostRating,
    HelperChestOffer chestOffer,
    CoopBonus bonus,
    RewardedBreaks breaks,
    SceneDataTransfer transfer,
    TutorialData tutorial,
    InterstitialFlowController interstitials,
    UnseenQuestProgress quests,
    SceneLoader scenes,
    SoundController sounds) : Screen
{
    private const float Gap = 30, MostLower = 170, StarsAir = 18, ButtonsTop = 1722, LightTop = 480;

    private readonly ResultGround _ground = new();
    private readonly Visual _title = new(new RibbonLook("", Palette.Blue));
    private readonly SceneObject _stars = new("Stars", Rect.At(0, 0, 1080, 230));
    private readonly SceneObject _confetti = new("Confetti", Rect.Fill(0, -200, 0, 0)) { new Confetti() };
    private readonly Animator _animator = new();
    private SceneObject _content = null!, _squad = null!, _ribbon = null!, _ticket = null!, _buttons = null!, _back = null!, _continue = null!;
    private EndedBattle _battle = null!;
    private Action? _onBackClicked;
    private bool _isLeaving;

    /// <param name="onBackClicked">Shows the statistics again. If null, there is no button for them.</param>
    public void Initialize(EndedBattle battle, Action? onBackClicked)
    {
        (_battle, _onBackClicked) = (battle, onBackClicked);
        _confetti.Active = battle.Won;
        if (!battle.Won)
            foreach (var star in _stars.GetInChildren<Picture>()) star.Filter = Filters.NotFound;
        _ticket.Active = transfer.IsCoop && transfer.CoopTicket != ECoopTicketKind.None;
        _title.Look = new RibbonLook(Texts.GetLocalization(battle.Won ? "VICTORY_KEY" : "DEFEAT_KEY").ToUpper(Texts), battle.Won ? Palette.Blue : Palette.Red);
        squad.Show(battle.Deck, battle.HeroId);
        squad.IsBeaten = !battle.Won;
        rewards.Show(battle);
        ratingBar.Initialize(battle);
        ShowMore();
        _back.Active = onBackClicked is not null;
        if (_back.Active) _continue.Rect!.Put(new(440, 0), new(590, 136));
        _animator.Add(new("Enter", CreateEntrance()));
        if (!battle.WasShown) sounds.PlaySound(battle.Won ? ESound.UX_WinBattle : ESound.UX_LoseBattle);
        LogLesson("S2Step12_2Battle_result_scrn");
    }

    public override void Open()
    {
        base.Open();
        // If the player comes back from the statistics, the entrance animation isn't played again.
        _animator.Play("Enter", _battle.WasShown ? 1 : 0);
        _battle.WasShown = true;
    }

    protected override Task OnOpeningAsync() => FadeIn();

    protected override IEnumerable<SceneObject> Compose()
    {
        foreach (var (x, y, size) in new[] { (352, 132, 124), (540, 100, 164), (728, 132, 124) })
            _stars.Add(Parts.Picture(Rect.At(x - size / 2, y - size / 2, size, size), "ui/star"));
        squad.Clicked += () => SkipEntrance();
        carousel.OnClickClaimChest += () => Begin(() => OfferChest(canDecline: false));
        carousel.OnGetCoopBonus += () => Begin(WatchForBonus);
        carousel.OnClickPremium += () => Begin(() => OpenSubScreen<PremiumStatusInfoScreen>(static screen => screen.InitializeAfterBattle()));
        return
        [
            new("Ground", Rect.Fill()) { _ground, new PointerArea(() => SkipEntrance()), _animator },
            _content = new("Content", Rect.Fill())
            {
                _stars,
                (_squad = new("Squad", Rect.At(0, 130, 1080, 640)) { squad }),
                _confetti,
                (_ribbon = new("Title", Rect.At(150, 586, 780, 156)) { _title }),
                (_ticket = new("Ticket", Rect.At(800, 520, 200, 150))
                {
                    new Picture(transfer.CoopTicket == ECoopTicketKind.Golden ? "items/golden-ticket" : "items/silver-ticket"),
                }),
                new SceneObject("Rewards", new()) { rewards },
                new SceneObject("More", Rect.At(50, 0, 980, BattleResultCarousel.Height)) { carousel },
                new SceneObject("Rating", Rect.At(50, 0, 980, ResultRatingBar.Height)) { ratingBar },
            },
            // During the tutorial, a tap anywhere continues.
            .. tutorial.FinishedTutorial.Value
                ? Array.Empty<SceneObject>()
                : [new("Anywhere", Rect.Fill()) { new PointerArea(() => GoOn(isByButton: false)) }],
            _buttons = new("Buttons", Rect.At(0, ButtonsTop, 1080, 136))
            {
                (_back = Parts.Button(
                    Rect.At(50, 0, 360, 136),
                    new(Text("BUTTON_STATS").ToUpper(Texts)) { Picture = "ui/statistics", Tones = Palette.Blue, Lip = 14, TextSize = 50 },
                    GoBack)),
                (_continue = Parts.Button(
                    Rect.At(230, 0, 620, 136),
                    new(Text("BUTTON_CONTINUE").ToUpper(Texts)) { TextSize = 70, Lip = 14 },
                    () => GoOn(isByButton: true))),
            },
        ];
    }

    /// <summary>
    /// Places the parts below the rewards: first the offers, then the progress of the rating if there is room. Short pages are moved down a little;
    /// for very long ones, the stars are left out.
    /// </summary>
    private void ShowMore()
    {
        carousel.Show(_battle);
        var y = rewards.LowerEdge;
        if (carousel.Object.Active) Put(carousel);
        ratingBar.Object.Active = y + Gap + ResultRatingBar.Height + Gap <= ButtonsTop;
        if (ratingBar.Object.Active) Put(ratingBar);
        var free = ButtonsTop - Gap - y;
        var lower = MathF.Min(MostLower, free > 0 ? free / 2 : free);
        _stars.Active = lower > -StarsAir;
        _content.Rect!.Position = new(0, -lower);
        _ground.Show(_battle.Won, LightTop + lower);

        void Put(Behaviour part)
        {
            part.Rect.Put(new(50, y + Gap), part.Rect.Size);
            y += Gap + part.Rect.Height;
        }
    }

    /// <summary>Returns the entrance animation, in which the parts appear one after the other.</summary>
    private Sequence CreateEntrance()
    {
        const float firstRow = 0.75f, nextRow = 0.22f;
        var entrance = new Sequence();
        Appear(_squad, 0.1f, 0.7f);
        Appear(_ribbon, 0.3f, 0.3f);
        Appear(_ticket, 0.5f, 2);
        Appear(rewards.Object, 0.5f, 0.9f);
        foreach (var (i, star) in _stars.Children.Index()) Appear(star, 0.6f + i * 0.15f, 2);
        foreach (var (i, row) in rewards.Object.Children.Index()) Appear(row, firstRow + i * nextRow, 0.8f);
        var last = firstRow + rewards.Object.Children.Count * nextRow;
        Appear(ratingBar.Object, last, 0.8f);
        entrance.At(last + 0.3f, ratingBar.Grow);
        Appear(carousel.Object, last + 0.15f, 0.8f);
        Appear(_buttons, last + 0.2f, 0.8f);
        return entrance;

        void Appear(SceneObject part, float time, float scale) => entrance
            .At(0, () => (part.Alpha, part.Transform.Scale) = (0, scale))
            .At(time, part.FadeTo(1, 0.12f))
            .At(time, part.ScaleTo(1, 0.3f, Ease.Back));
    }

    /// <summary>Skips the entrance animation. Returns false if it had already ended.</summary>
    private bool SkipEntrance() => _animator.IsPlaying("Enter") && _animator.Play("Enter", 1);

    /// <summary>Starts an action unless the player is already leaving for the menu.</summary>
    private void Begin(Func<Task> action)
    {
        if (!_isLeaving) Forget(action());
    }

    private void GoBack()
    {
        if (!_isLeaving) _onBackClicked?.Invoke();
    }

    private void GoOn(bool isByButton) => Forget(Continue(isByButton));

    /// <summary>
    /// Continues to the menu. Before that, asks the player about the offer that he hasn't taken. If he closes the question without an answer, he stays
    /// here, and is asked again when he continues.
    /// </summary>
    private async Task Continue(bool isByButton)
    {
        if (_isLeaving) return;
        if (SkipEntrance())
        {
            if (isByButton) Analytics.LogTapTab("result_screen", nameof(ResultScreen), "continue");
            return;
        }
        var (offersChest, offersBonus) = (_battle is { OffersChest: true, TookChest: false }, _battle.CoopBonus > 0);
        if (isByButton)
            Analytics.LogTapTab(
                "result_screen", nameof(ResultScreen), "continue", offersChest ? "next:chest_offer" : offersBonus ? "next:coop_bonus" : "next:main");
        if (offersChest && await OfferChest(canDecline: true) != ClosingResult.Close) return;
        if (offersBonus)
        {
            // If the bonus needs no break, the player simply gets it.
            var answer = breaks.AreFree ? ClosingResult.Ads : await OpenSubScreen<InfoAdsScreen>(screen => screen.Initialize(
                Texts.GetLocalization("BONUS", "Coop"),
                $"{Texts.GetLocalization("COOP_BONUS_SOFT_TEXT")}: +{_battle.CoopBonus}",
                "items/soft-pile",
                AdPlacement.CoopBonusSoft));
            if (answer == ClosingResult.Ads) await TakeBonus();
            else if (answer != ClosingResult.Close) return;
        }
        if (IsAlive) await Leave();
    }

    private async Task WatchForBonus()
    {
        if (!await breaks.Take(AdPlacement.CoopBonusSoft)) return;
        await TakeBonus();
    }

    private async Task TakeBonus()
    {
        if (bonus.Take(_battle) is not { } gold || !IsAlive) return;
        ShowMore();
        await OpenSubScreen<GotRewardScreen>(screen => screen.Initialize(gold));
    }

    /// <summary>Offers the chest. If the player takes it after a defeat, he gets back the lost rating, too.</summary>
    private async Task<ClosingResult> OfferChest(bool canDecline)
    {
        var placement = _battle.Won ? AdPlacement.WinChest : AdPlacement.HelperChest;
        var result = await OpenSubScreen<InfoChestScreen>(screen => screen.Initialize(
            _battle.Chest!, placement, canDecline, _battle.IsRatingSaved ? 0 : _battle.LostRating, () =>
            {
                _battle.TookChest = true;
                lostRating.SaveWithChest(_battle);
            }));
        var button = result switch
        {
            ClosingResult.Buy => breaks.AreFree ? "reward_without_ad" : "reward_with_ad",
            ClosingResult.Close => "continue",
            _ => null,
        };
        if (button is not null) Analytics.LogTapTab("chest_info", "ChestInfoScreen", button, "source:result_screen");
        if (!IsAlive || !_battle.TookChest) return result;
        ShowMore();
        rewards.ShowDefeat();
        return ClosingResult.Buy;
    }

    private async Task Leave()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        try
        {
            LogLesson("S2Step13ContinueButton");
            chestOffer.Finish(_battle);
            quests.MarkShown();
            await interstitials.TryShowInterstitialFlow(AdPlacement.BattleResult);
            await scenes.GoToMenuScene();
            LogLesson("S2Step13_menu_loaded");
        }
        finally
        {
            // If leaving has failed, the player can try again.
            _isLeaving = false;
        }
    }

    /// <summary>Records a step for the statistics if this is the result of the tutorial's lesson.</summary>
    private void LogLesson(string step)
    {
        if (tutorial.IsActive) Analytics.LogTutorial(step);
    }
}
