/*
 * Prepares a co-op battle: the player sees stage, deck and hero, picks a ticket, may take a break
 * for bonus gold, and starts the battle. Initialize stores the stage and sets up the watchers,
 * while ComposeContent lays out the widgets and connects their clicks. Whatever affects the reward
 * leads to Show, which redraws the tickets and the bonus and ends with ShowReward. The ticket in
 * effect is derived from _chosen and the player's ticket counts, and the same value feeds the
 * display, the explanation and the battle data.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Collection;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Rewards.Chests;
using Corvane.Meta.Shop.Premium;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Coop.Popups;

/// <summary>The popup before a co-op battle, in which the player checks his deck, chooses a ticket and sees the reward.</summary>
public sealed class StagePopup(
    UiCharacterDeckPanel deck,
    DeckStateData decks,
    InfoPanel info,
    PremiumStatusController premium,
    PremiumStatusBanner banner,
    CoopProgress progress,
    CoopPlayerData data,
    SceneDataTransfer transfer,
    GameConfig config,
    AdsBattleRewardConfig extra,
    InterstitialAdsData earned,
    LocalStorage storage,
    RewardedBreaks breaks) : FramedPopup(990, 1350)
{
    private const float CountSeconds = 0.4f;

    private readonly SceneObject _scene = new("Scene", Rect.At(21, 24, 948, 286)), _pills = new("Why", Rect.At(228, 154, 500, 52));
    private readonly SceneObject _rewardGround = new("Reward", Rect.At(21, 686, 948, 240));
    private readonly SceneObject _isGolden = Parts.Picture(Rect.At(374, 20, 70, 70), "ui/check"),
        _isSilver = Parts.Picture(Rect.At(374, 20, 70, 70), "ui/check");
    private readonly Picture _portrait = new("");
    private readonly Visual _ground = new(new PanelLook { Radius = 42, HasShadow = false });
    private readonly Label _count = new("", Lettering.Loud(92)) { Align = TextAlign.Left };
    private readonly Label _ticketText = new("", Lettering.Plain(38));
    private readonly Button _hero = new(new()),
        _golden = new(new()),
        _silver = new(new()),
        _bonus = new(new()),
        _why = new(ButtonLook.Info with { Lip = 8, Radius = 24 });
    /// <summary>
    /// Set by Initialize; the reward, the chest info and Play all read it, so none of them may run
    /// earlier.
    /// </summary>
    private CoopStageRewardData _stage = null!;
    /// <summary>
    /// Null means that the player has not chosen yet, so a ticket is picked for him. None means
    /// that he decided to play without one.
    /// </summary>
    private ECoopTicketKind? _chosen;
    /// <summary>
    /// The number now on screen, perhaps in the middle of an animation. The next animation starts
    /// from it, so the count does not jump.
    /// </summary>
    private float _shownCount;
    private Tween? _counting;

    /// <summary>The ticket for the battle. Until the player has chosen one himself, the best one that he has.</summary>
    private ECoopTicketKind Ticket =>
        _chosen ?? (data.GoldenTickets > 0 ? ECoopTicketKind.Golden : data.SilverTickets > 0 ? ECoopTicketKind.Silver : ECoopTicketKind.None);

    /// <summary>
    /// Looked up on each read, so a click or a redraw uses the hero that is current at that moment.
    /// </summary>
    private HeroConfig Hero => config.HeroesConfig.GetConfigByHeroId(decks.CurrentHeroId);

    private bool IsFirstWin => !progress.IsCompleted(_stage);

    public void Initialize(CoopStageRewardData stage)
    {
        _stage = stage;
        Title = Texts.GetLocalization("COOP_LOADING_CHAPTER_AND_FLOOR_TEXT").With(stage.Chapter, stage.Stage);
        Mood = Palette.Orange;
        _scene.Add(CoopStageView.Compose(Rect.At(0, 0, 948, 286), config, stage, hasWords: false));
        // The chest is drawn with a filter once the stage has been completed, but it can still be
        // tapped for its info.
        _rewardGround.Add(new SceneObject("Chest", Rect.At(736, 30, 180, 180))
        {
            new Picture(config.ChestsConfig.GetChestConfig(stage.ClearStageChest).IconPreview) { Filter = IsFirstWin ? null : Filters.NotAffordable },
            new PointerArea(ExplainChest),
        });
        // With free breaks the bonus is granted without a tap. This comes before the watchers are
        // set up, so their display can already include it.
        if (breaks.AreFree) Increase();
        KeepTrue(ShowHero, () => decks.CurrentHeroId);
        // Covers the values that change outside this popup. The player's own choice and the bonus
        // are not watched, so Choose and WatchForBonus call Show themselves.
        KeepTrue(Show, () => (data.GoldenTickets, data.SilverTickets, premium.Active));
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        deck.Toggles.OnChangedDeckIndex += deck.UpdateDeck;
        deck.OnCardClicked += (_, card) => OpenAbove<CharacterScreen>(screen => screen.Initialize(card.Config));
        _hero.Clicked += () => OpenAbove<HeroScreen>(screen => screen.Initialize(Hero));
        _golden.Clicked += () => Choose(ECoopTicketKind.Golden);
        _silver.Clicked += () => Choose(ECoopTicketKind.Silver);
        _bonus.Clicked += () => Forget(WatchForBonus());
        _why.Clicked += Explain;
        // The deck panel is made for a whole page, so it is scaled down.
        var smaller = new SceneObject("Cards", Rect.At(-42, -33, 1032, 408)) { deck };
        // The unscaled rect shares its middle with the 948 × 342 panel behind it: -42 + 1032 / 2 =
        // 474 and -33 + 408 / 2 = 171. Keep this when changing either size.
        smaller.Transform.Scale = 0.9f;
        smaller.Add(new SceneObject("Hero", Rect.At(424, 18, 84, 70)) { _hero, new SceneObject("Portrait", Rect.At(3, -7, 78, 78)) { _portrait } });
        _rewardGround.Add(_ground);
        _rewardGround.Add(new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SKColors.White.Fade(0.25f)) { Radius = 560 } });
        _rewardGround.Add(Parts.Picture(Rect.At(4, 14, 214, 214), "items/soft-pile"));
        _rewardGround.Add(new SceneObject("Gold", Rect.At(232, 34, 320, 110)) { _count });
        _rewardGround.Add(_pills);
        _rewardGround.Add(new SceneObject("Why so much", Rect.At(572, 52, 76, 70)) { _why });
        return
        [
            _scene,
            new("Deck", Rect.At(21, 328, 948, 342)) { new Visual(new PanelLook { Radius = 42, HasShadow = false }), smaller },
            _rewardGround,
            new("Ticket text", Rect.At(40, 938, 910, 50)) { _ticketText },
            new("Golden ticket", Rect.At(21, 996, 464, 122)) { _golden, _isGolden },
            new("Silver ticket", Rect.At(505, 996, 464, 122)) { _silver, _isSilver },
            new("Bonus", Rect.At(21, 1152, 216, 152)) { _bonus, Parts.Picture(Rect.At(166, -16, 64, 64), "items/soft-currency") },
            new("Play", Rect.At(257, 1152, 712, 152))
            {
                new Button(new(Texts.GetLocalization("PLAY", "Coop").ToUpper(Texts)) { Picture = "ui/coop", Lip = 16, Radius = 46, TextSize = 90 }, Play)
                {
                    Breathes = true, RefusesEarlyClicks = true,
                },
            },
            new("Premium", Rect.At((990 - PremiumStatusBanner.Width) / 2, 1386, PremiumStatusBanner.Width, PremiumStatusBanner.Height)) { banner },
            new("Note", Rect.At(70, 176, 850, 120)) { info },
        ];
    }

    private void ShowHero()
    {
        _hero.Look = new() { Tones = Palette.Of(Hero.RarityType), Lip = 8, Radius = 22 };
        _portrait.Change(Hero.PreviewSprite);
    }

    /// <summary>
    /// Compares with Ticket, not with _chosen, so a ticket that was picked automatically can be
    /// cancelled too. With two golden tickets and no choice yet, a tap on golden stores None, and
    /// the automatic pick does not return.
    /// </summary>
    private void Choose(ECoopTicketKind ticket)
    {
        // A second tap on a chosen ticket cancels the choice.
        _chosen = Ticket == ticket ? ECoopTicketKind.None : ticket;
        // Must come before the check of the note below, because it decides whether the button for
        // the explanation is active.
        Show();
        if (!info.IsShown) return;
        // The note explains the reward, which is another one now.
        if (_why.Object.Active) Explain();
        else info.ForceHide();
    }

    private void Show()
    {
        var (text, face) = Ticket switch
        {
            ECoopTicketKind.Golden => ("COOP_STAGE_POPUP_GOLDEN_TICKET_DESCRIPTION", new Shade(Palette.Rgb(0xFFF08A), Palette.Rgb(0xFFB020))),
            ECoopTicketKind.Silver => ("COOP_STAGE_POPUP_SILVER_TICKET_DESCRIPTION", Palette.Grey.Face),
            _ => ("COOP_STAGE_POPUP_NO_TICKET_DESCRIPTION", Palette.Blue.Face),
        };
        _ticketText.Text = Texts.GetLocalization(text);
        _ground.Look = new PanelLook(face) { Radius = 42, HasShadow = false };
        ShowTicket(_golden, ECoopTicketKind.Golden, data.GoldenTickets, "items/golden-ticket", _isGolden);
        ShowTicket(_silver, ECoopTicketKind.Silver, data.SilverTickets, "items/silver-ticket", _isSilver);
        var isIncreased = earned.IsCoopRewardIncreased;
        // Adds up only the soft currency among the configured rewards; entries of 50 and 30 would
        // show as +80.
        _bonus.Look = new($"+{extra.CoopRewards.Where(static item => item.InventoryType == EInventoryType.SoftCurrency).Sum(static item => item.Count)}")
        {
            Picture = isIncreased ? "ui/check" : "ui/time", Tones = isIncreased ? Palette.Green : Palette.Blue, Lip = 12, TextSize = 46,
        };
        ShowReward();
    }

    private void ShowTicket(Button button, ECoopTicketKind kind, int count, string picture, SceneObject check)
    {
        // Compares with the ticket in effect, so the automatic pick gets the check mark as well.
        var isChosen = check.Active = Ticket == kind;
        button.Look = new($"×{count}") { Picture = picture, Tones = isChosen ? Palette.Yellow : Palette.Grey, Lip = isChosen ? 5 : 12, TextSize = 58 };
        // A ticket that the player does not have cannot be tapped, so Choose is not reached for it
        // from here.
        button.Interactable = count > 0;
    }

    private void ShowReward()
    {
        // Calculated for the stage's full number of waves, so this is the gold for a complete win.
        var gold = CoopRewardsCounter.CalculateSoftCountForCoopStage(Ticket, _stage, !IsFirstWin, _stage.WaveCount);
        // The premium bonus is taken from the gold that already includes the ticket, and its
        // fraction is dropped. With 250 gold and a coefficient of 0.25, 62 is added, which makes
        // 312.
        if (premium.Active) gold += (int)(_stage.PremSoftCoeff * gold);
        // Two running animations would both write the count, so the old one has to stop first.
        _counting?.Stop();
        // Without a stage there is nothing to animate on, so the final number is set at once
        // instead.
        _counting = Object.Stage is null ? null : Object.Play(Moves.Number(() => _shownCount, ShowCount, gold, CountSeconds, Ease.Out));
        if (_counting is null) ShowCount(gold);
        else _count.Object.Pop(1.25f);

        _pills.Clear();
        // AddPill moves this along, so pills stand side by side without holes. After the first-win
        // pill the ticket pill starts at 284 + 10 = 294; without it, at 0.
        var x = 0f;
        if (IsFirstWin) AddPill($"{Texts.GetLocalization("FIRST_WIN", "Coop")} ×{_stage.FirstClearMultiplier}", Palette.Orange, 284);
        // TicketFactor returns the silver multiplier for anything but golden, so None has to be
        // excluded before it is used.
        if (Ticket != ECoopTicketKind.None) AddPill($"{Texts.GetLocalization("TICKET", "Coop")} ×{TicketFactor}", Palette.Purple, 212);
        // The same two conditions produce the reasons in Explain, so the button is active only if
        // there is something to explain. A first win alone does not count.
        _why.Object.Active = Ticket != ECoopTicketKind.None || premium.Active;

        void AddPill(string why, Tones tones, float width)
        {
            _pills.Add(Parts.Show(Rect.At(x, 0, width, 48), new PillLook(why.ToUpper(Texts), tones.Face)));
            x += width + 10;
        }
    }

    /// <summary>By how much the chosen ticket multiplies the reward.</summary>
    private int TicketFactor => Ticket == ECoopTicketKind.Golden ? _stage.GoldMultiplier : _stage.TicketMultiplier;

    private void ShowCount(float count)
    {
        // Keeps the unrounded value for the next animation, while the text shows whole gold.
        _shownCount = count;
        _count.Text = ((int)MathF.Round(count)).ToString("N0", Texts);
    }

    /// <summary>Explains how ticket and premium status raise the reward.</summary>
    private void Explain()
    {
        List<string> reasons = [];
        // The coefficient is a fraction, so 0.25 is shown as 25 percent.
        if (premium.Active) reasons.Add(Texts.GetLocalization("COOP_STAGE_INFOBUBLE_PREM").With(Texts.Percent((int)MathF.Round(_stage.PremSoftCoeff * 100))));
        if (Ticket != ECoopTicketKind.None)
            reasons.Add(Texts.GetLocalization(Ticket == ECoopTicketKind.Golden
                ? "COOP_STAGE_INFOBUBLE_GOLDEN_TICKET"
                : "COOP_STAGE_INFOBUBLE_SILVER_TICKET").With($"×{TicketFactor}"));
        info.Show(string.Join('\n', reasons));
    }

    private void ExplainChest() => OpenAbove<InfoChestScreen>(screen => screen.Initialize(_stage.ClearStageChest, rank: _stage.Stage));

    /// <summary>Adds some gold to the reward of the next battle for a short break.</summary>
    private async Task WatchForBonus()
    {
        // A bonus already earned ends this before another break starts. If the break returns
        // false, nothing is changed.
        if (earned.IsCoopRewardIncreased || !await breaks.Take(AdPlacement.IncreaseCoopReward)) return;
        Increase();
        // The popup may have been closed during the break. The bonus is stored by then in either
        // case, and only the redraw is skipped.
        if (IsAlive) Show();
    }

    private void Increase()
    {
        earned.IsCoopRewardIncreased = true;
        storage.Save(earned);
    }

    private void Play()
    {
        // The loading screen gets no arguments, so the battle's data is handed to the transfer
        // before it opens. Ticket includes the automatic pick; no ticket count is changed here.
        transfer.SetupCoopData(_stage.Chapter, _stage.Stage, Ticket, config.CoopConfig.UIConfig.GetChapterUIConfig(_stage.Chapter)!.Location);
        OpenAbove<LoadingBattleScreen>();
    }
}
