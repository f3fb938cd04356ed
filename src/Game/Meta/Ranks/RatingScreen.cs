using Corvane.Config.Chests;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Coop;
using Corvane.Meta.Dna;
using Corvane.Meta.Menu;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Ranks;

/// <summary>
/// The screen with the whole rating track, from the first rank at the bottom to the last one at the top. Here the player claims gifts, one after the
/// other.
/// </summary>
public sealed class RatingScreen(
    RatingTrack track,
    RatingGifts gifts,
    NewRanks newRanks,
    InventoryItemScreenService itemScreens,
    Checkout checkout,
    GameEventsController events,
    PlayerRatingData rating,
    RatingHeader header,
    Func<GiftCell> createGift,
    Func<RankCell> createRank,
    Func<PlayerCell> createPlayer) : Screen
{
    /// <summary>Covers the whole screen while new ranks are celebrated, so that taps do nothing.</summary>
    private readonly SceneObject _lock = new("Lock", Rect.Fill()) { new PointerArea() };

    /// <summary>
    /// Covers everything but the close button for a moment if the screen has opened by itself: the player may just have wanted to tap the battle
    /// button.
    /// </summary>
    private readonly SceneObject _notice = new("Notice", Rect.Fill()) { new PointerArea() };
    private readonly InfoPanel _note = new();
    private VirtualList _list = null!;

    /// <summary>
    /// Whether the list scrolls to the next gift before the player's eyes: only if the screen has opened by itself, and no popup has covered it since.
    /// </summary>
    private bool _scrollsIn;

    /// <summary>The step of a new rank below the seasonal leagues, which was paid already. −1 for none.</summary>
    private int _newRank;

    /// <summary>Says how the screen was opened. Called before it appears.</summary>
    /// <param name="openedByPlayer">Whether the player has opened the screen. Otherwise, it scrolls to his next gift by itself.</param>
    public void Initialize(bool openedByPlayer) => _scrollsIn = !openedByPlayer;

    protected override IEnumerable<SceneObject> Compose()
    {
        _newRank = newRanks.Highest;
        TakeUnlocks();
        _lock.Active = false;
        header.RankTapped += Roll;
        _list = new() { Count = () => track.Rows.Count, SizeOf = HeightOf, Show = ShowRow, Padding = new(0, 40) };
        return
        [
            new("Ground", Rect.Fill()) { new MenuGround("items/rating-points"), new PointerArea() },
            new("Track", Rect.Fill(top: RatingHeader.Height - 8)) { new SceneObject("Rows", Rect.Top(0)), _list },
            new("League", Rect.Top(RatingHeader.Height)) { header },
            new("Note", Rect.At(160, RatingHeader.Height + 30, 760, 96)) { _note },
            _notice,
            new("Close", Rect.At(968, 34, 88, 80)) { new Button(ButtonLook.ClosePage, () => Close()) },
            _lock,
        ];
    }

    protected override Task OnOpeningAsync() => FadeIn();

    protected override void OnStart()
    {
        base.OnStart();
        _list.Reload();
        ShowPlace();
        if (_scrollsIn) Object.Play(new Sequence().Wait(SecondsToNotice).Then(() => _notice.Active = false));
        else _notice.Active = false;
        Forget(ShowNews());
        Keep(events.OnStartedNewSeason.Listen(() => Forget(TurnSeason())));
        events.OnInitializedRatingScreen.Raise();
    }

    protected override void OnEscape()
    {
        if (!_lock.Active) Close();
    }

    /// <summary>Shows the end of the last season, or celebrates the ranks that the player hasn't seen yet.</summary>
    private async Task ShowNews()
    {
        try
        {
            if (rating.GoneSeasonMaxRating.Value >= 0)
            {
                await OpenSubScreen<SeasonFinaleScreen>(screen => screen.Initialize());
                _scrollsIn = false;
            }
            else
            {
                // If there is also a new rank in the seasonal leagues, its celebration is enough.
                if (_newRank > 0 && (newRanks.HasRisen || _scrollsIn) && newRanks.NewLeagueRank < 0)
                    await Celebrate(_newRank);
                while (IsAlive && newRanks.NewLeagueRank is >= 0 and var index)
                {
                    await Celebrate(index);
                    if (IsAlive) gifts.Take(index);
                }
            }
            newRanks.Announce();
        }
        finally
        {
            // Even after an error, the player must be able to leave the screen.
            if (IsAlive) _lock.Active = false;
        }
        if (!IsAlive) return;
        Refresh();
        if (_scrollsIn) Roll();
        else ShowPlace();
        _scrollsIn = false;
    }

    /// <summary>Shows the new season, if it begins while the screen is open.</summary>
    private async Task TurnSeason()
    {
        if (await Stage.Waits.Frames(1, this)) return;
        Refresh();
        ShowPlace();
        await ShowNews();
    }

    private async Task Celebrate(int index)
    {
        _lock.Active = true;
        await _list.JumpToIndex(track.RowOf(index), seconds: 1).WhenDone();
        if (await Stage.Waits.Seconds(0.7f, this)) return;
        await OpenSubScreen<NewLeagueScreen>(screen => screen.Initialize(track.Rows[track.RowOf(index)]!.Step));
        _scrollsIn = false;
    }

    private float HeightOf(int row) => track.Rows[row] switch
    {
        null => PlayerCell.Height,
        { Step.IsRank: true } step => RankCell.HeightOf(step),
        _ => GiftCell.Height,
    };

    private void ShowRow(int row, VirtualList list)
    {
        switch (track.Rows[row])
        {
            case null: list.Take<PlayerCell>(() => Create(createPlayer())).Fill(); break;
            case { Step.IsRank: true } step: list.Take<RankCell>(() => Create(createRank())).Fill(step); break;
            case { } step: list.Take<GiftCell>(() => Create(createGift())).Fill(step); break;
        }
    }

    private SceneObject Create(TrackCell cell)
    {
        cell.OnStep += step =>
        {
            if (step.IsNext) Forget(Take(step));
            else if (track.Next is not null) ShowNext(isReached: step is { State: EGiftState.Open, Step.IsRank: false });
        };
        cell.OnActivity += Go;
        cell.OnItem += (step, item) => Forget(Explain(step, item));
        return new(cell.GetType().Name, new()) { cell };
    }

    private void Go(UnblockActivityData activity)
    {
        var (menu, page) = (Screens.Screen<MainScreen>(), activity.Type switch
        {
            ERatingActivityScreenType.Coop => typeof(CoopScreen),
            ERatingActivityScreenType.Dna => typeof(DnaBoosterScreen),
            ERatingActivityScreenType.ChampionsBattlePass => typeof(ChampionsBattlePassScreen),
            _ => null,
        });
        if (page is null) menu?.GoTo(EMenuTab.Events);
        else
        {
            menu?.CloseAllOverTabs();
            Forget(Screens.ShowScreenOnMainLayer(page));
        }
    }

    private Task Explain(TrackStep step, InventoryItem item) => item switch
    {
        { InventoryType: EInventoryType.Chest, SubType: ChestsConfig.FinalSeason } => OpenSubScreen<LeagueInfoChestScreen>(),
        _ => itemScreens.TryOpenInventoryItemInfoScreen(item, step.Step.Data.RatingPoints),
    };

    /// <summary>Tells the player that another gift has to be claimed before the one that he has tapped.</summary>
    private void ShowNext(bool isReached)
    {
        if (isReached) _note.Show(Texts.GetLocalization("GIFT_IN_ORDER", "Ranks"), "ui/gift");
        Roll();
        _list.CellAt(track.RowOfNext)?.Get<GiftCell>()?.Beckon();
    }

    /// <summary>
    /// Jumps to the row of the next gift, before the player sees the list: nothing moves when he is about to tap. If the list scrolls in, it starts
    /// one row lower.
    /// </summary>
    private void ShowPlace() => _list.JumpToIndex(track.RowOfNext + (_scrollsIn ? 1 : 0));

    private void Roll() => _list.JumpToIndex(track.RowOfNext, seconds: 1);

    private async Task Take(TrackStep step)
    {
        _note.ForceHide();
        var taken = gifts.Take(step.Index);
        Refresh();
        await checkout.Show(taken, RatingGifts.CanDouble(step.Index, taken.Received) ? new(AdPlacement.RatingDouble) : null);
        if (IsAlive) ShowPlace();
    }

    /// <summary>Pays the next steps as long as they only unlock cards, because these need no claiming.</summary>
    private void TakeUnlocks()
    {
        track.Update();
        while (track.Next is { Step.LeagueNumber: 0 } next && (next.Gift.Count == 0 || InventoryItem.IsUnblockReward(next.Gift)))
        {
            gifts.Take(next.Index);
            track.Update();
        }
    }

    private void Refresh()
    {
        TakeUnlocks();
        header.Show();
        _list.Reload();
    }
}
