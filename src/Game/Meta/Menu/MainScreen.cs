using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Menu;

/// <summary>The frame of the menu: tabs along the lower edge, and one page above them.</summary>
public sealed class MainScreen(ScreenReplaceAnimator slide, TopBar topBar, CollectionMarker marker, BattleResultsData battles) : Screen
{
    private const float BarHeight = 178, TabWidth = 200, ChosenWidth = 280;

    private readonly record struct Page(Tab Tab, Type? Screen, string Name = "");

    private Page[] _pages = [];
    private Refusal _refusal = null!;
    private int _current = -1;
    private Screen? _shown;
    private bool _hasReward, _opensSettings;

    protected override IEnumerable<SceneObject> Compose()
    {
        _hasReward = battles.SoftRewardAfterBattle > 0 || battles.RatingRewardAfterBattle > 0;
        _pages =
        [
            new(new("ui/tab-shop", Text("TAB_SHOP").ToUpperInvariant()) { ClickSound = ESound.UX_DisabledBtn }, null),
            new(new("ui/tab-cards", Text("TAB_COLLECTION").ToUpperInvariant()), typeof(CardsScreen), "tab_collection"),
            new(new("ui/tab-battle", Text("TAB_BATTLE").ToUpperInvariant()), typeof(MainBattleScreen), "tab_battle"),
            new(new("ui/tab-events", Text("TAB_EVENTS").ToUpperInvariant()) { ClickSound = ESound.UX_DisabledBtn }, null),
            new(new("ui/tab-clan", Text("TAB_CLAN").ToUpperInvariant()), typeof(ClanScreen), "tab_clan"),
        ];
        var bar = new SceneObject("Tabs", Rect.Bottom(BarHeight)) { new Visual(new TabBarLook()) };
        foreach (var (i, page) in _pages.Index())
        {
            page.Tab.Clicked += () => Tap(i);
            var tab = new SceneObject(page.Screen?.Name ?? "Locked", Rect.At(0, 0, TabWidth, BarHeight)) { page.Tab };
            // What is not open yet has a lock on it.
            if (page.Screen is null) tab.Add(Parts.Picture(Rect.At(122, 84, 62, 62), "ui/lock"));
            if (page.Screen == typeof(CardsScreen)) tab.Add(new SceneObject("News", Rect.Fill()) { marker });
            bar.Add(tab);
        }
        yield return bar;
        yield return new("Refusal", Rect.Bottom(90, 480)) { (_refusal = new(Texts, "Collection") { Style = Lettering.Loud(64) }) };
        yield return new("Top bar", Rect.Top(140)) { topBar };
    }

    protected override void OnStart()
    {
        base.OnStart();
        slide.Frame = new(0, 0, 0, BarHeight);
        Choose(2);
        if (_hasReward) Stage.Errors.Forget(nameof(HoldStill), HoldStill());
        if (_opensSettings) Stage.Errors.Forget(nameof(SettingsScreen), Screens.ShowScreenOnMainLayer<SettingsScreen>());
        Texts.OnChanged += BeginAnew;
    }

    protected override void OnDestroyed()
    {
        Texts.OnChanged -= BeginAnew;
        base.OnDestroyed();
    }

    /// <summary>In another language. Its player is in the settings, and stays there.</summary>
    private void BeginAnew()
    {
        Screens.CloseScreensOnMainLayer();
        Stage.Errors.Forget(nameof(MainScreen), Screens.ShowScreenOnMainLayer<MainScreen>(static screen => screen._opensSettings = true));
    }

    /// <summary>Nobody taps by accident while his rewards are flying in.</summary>
    private async Task HoldStill()
    {
        LockUIScreen? cover = null;
        Stage.Errors.Forget(nameof(LockUIScreen), Screens.ShowScreenOnTopLayer<LockUIScreen>(screen => cover = screen));
        await Stage.Waits.Seconds(2, this);
        cover?.Close();
    }

    private void Tap(int index)
    {
        var page = _pages[index];
        if (page.Screen is null)
        {
            var locked = page.Tab.Object;
            locked.Play(new Sequence().Then(locked.TurnTo(5, 0.06f)).Then(locked.TurnTo(-5, 0.1f)).Then(locked.TurnTo(0, 0.08f)));
            _refusal.Show("COMING_SOON");
        }
        else if (index != _current)
        {
            Analytics.LogTapTab("footer", nameof(MainScreen), page.Name);
            Choose(index);
        }
    }

    private void Choose(int index)
    {
        var type = _pages[index].Screen!;
        var isLeft = index < _current;
        _current = index;
        Arrange();

        topBar.OpenCustomCurrency(type == typeof(CardsScreen) ? ECustomCurrency.TalentToken : ECustomCurrency.Chip);
        var last = _shown;
        // The bars stay where they are while the pages slide.
        Object.Alpha = 0;
        if (last is not null) slide.MakeTexture();
        Object.Alpha = 1;
        Stage.Errors.Forget(type.Name, OpenSubScreen(type, screen =>
        {
            _shown = screen;
            if (last is not null) slide.StartReplaceAnimation(screen, isLeft);
        }));
        last?.Close();
        Object.MoveToFront();
    }

    private void Arrange()
    {
        var x = 0f;
        foreach (var (i, page) in _pages.Index())
        {
            var width = i == _current ? ChosenWidth : TabWidth;
            page.Tab.IsChosen = i == _current;
            page.Tab.Object.Rect!.Size = new(width, BarHeight);
            page.Tab.Object.Rect.Position = new(x + width / 2, -BarHeight / 2);
            x += width;
        }
    }
}

/// <summary>Nobody has built a clan house yet.</summary>
public sealed class ClanScreen : Screen
{
    protected override IEnumerable<SceneObject> Compose() =>
    [
        new("Ground", Rect.Fill()) { new MenuGround("ui/tab-clan") },
        Parts.Picture(Rect.At(290, 430, 500, 500), "ui/tab-clan"),
        Parts.Sentence(Rect.At(110, 1010, 860, 160), Text("CLAN_SOON"), Lettering.Loud(54)),
        Parts.Sentence(Rect.At(140, 1200, 800, 120), Text("CLAN_SOON_TEXT"), Lettering.Plain(38, Palette.SoftText)),
    ];
}
