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

namespace Corvane.Meta.Ranks;

/// <summary>The whole track from the first rank at the bottom to the last one. Here gifts are taken, one after the other.</summary>
public sealed class RatingScreen(
    RatingTrack track,
    RatingGifts gifts,
    NewRanks newRanks,
    InventoryItemScreenService itemScreens,
    Checkout checkout,
    GameEventsController events,
    PlayerRatingData rating,
    LeagueHeader header,
    Func<GiftCell> createGift,
    Func<RankCell> createRank,
    Func<PlayerCell> createPlayer) : Screen
{
    /// <summary>Over everything while new ranks are celebrated.</summary>
    private readonly SceneObject _lock = new("Lock", Rect.Fill()) { new PointerArea() };

    /// <summary>Over all but the close button, until the player can have noticed a track that came by itself: he may be about to tap BATTLE.</summary>
    private readonly SceneObject _notice = new("Notice", Rect.Fill()) { new PointerArea() };
    private VirtualList _list = null!;
    private bool _openedByPlayer;

    /// <summary>It lies before the leagues and has handed its gift over by itself; −1 for none.</summary>
    private int _newRank;

    /// <param name="openedByPlayer">Otherwise the screen shows him the way to his gift.</param>
    public void Initialize(bool openedByPlayer) => _openedByPlayer = openedByPlayer;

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
            new("Track", Rect.Fill(top: LeagueHeader.Height - 8)) { new SceneObject("Rows", Rect.Top(0)), _list },
            new("League", Rect.Top(LeagueHeader.Height)) { header },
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
        Forget(ShowNews());
        if (_openedByPlayer) _notice.Active = false;
        else Object.Play(new Sequence().Wait(SecondsToNotice).Then(() => _notice.Active = false));
        Keep(events.OnStartedNewSeason.Listen(() => Forget(TurnSeason())));
        events.OnInitializedRatingScreen.Raise();
    }

    protected override void OnEscape()
    {
        if (!_lock.Active) Close();
    }

    /// <summary>A new season, or ranks that were not celebrated yet.</summary>
    private async Task ShowNews()
    {
        try
        {
            if (rating.GoneSeasonMaxRating.Value >= 0) await OpenSubScreen<SeasonFinaleScreen>(screen => screen.Initialize());
            else
            {
                // The first rank of a league stands for the last one before it.
                if (_newRank > 0 && (newRanks.HasRisen || !_openedByPlayer) && newRanks.NewLeagueRank < 0)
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
            // Whatever fails, he can leave.
            if (IsAlive) _lock.Active = false;
        }
        if (!IsAlive) return;
        Refresh();
        if (!_openedByPlayer) Roll();
    }

    /// <summary>The season has ended before the player's eyes.</summary>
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
        _openedByPlayer = false;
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
            else ShowNext();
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

    private void ShowNext()
    {
        Roll();
        _list.CellAt(track.RowOfNext)?.Get<GiftCell>()?.Beckon();
    }

    /// <summary>Whoever is shown the way to his gift comes from a little further up.</summary>
    private void ShowPlace() => _list.JumpToIndex(track.RowOfNext + (_openedByPlayer ? 0 : 1));

    private void Roll() => _list.JumpToIndex(track.RowOfNext, seconds: 1);

    private async Task Take(TrackStep step)
    {
        var taken = gifts.Take(step.Index);
        Refresh();
        await checkout.Show(taken, RatingGifts.CanDouble(step.Index, taken.Received) ? new(AdPlacement.RatingDouble) : null);
        if (IsAlive) Roll();
    }

    /// <summary>New towers are open as soon as they are reached: nobody has to take them.</summary>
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
