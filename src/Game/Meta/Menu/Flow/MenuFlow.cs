using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Ui;

namespace Corvane.Meta.Menu.Flow;

/// <summary>
/// Shows the menu's news one after the other, while the battle tab is open. What covers the tab comes first, before the player begins to tap. If he is
/// tapping already, it waits until his hand rests, and the rewards of the last battle come before it.
/// </summary>
public sealed class MenuFlow(
    Func<IEnumerable<IMenuNews>> createNews, BattleSpoils spoils, TutorialData tutorial, Screens screens, SceneLoader scenes, Errors errors)
{
    /// <summary>The seconds for which the player sees the menu before anything covers it.</summary>
    private const float ArrivalSeconds = 0.5f;

    /// <summary>The seconds without a tap after which the player's hand rests.</summary>
    private const float RestSeconds = 1;

    /// <summary>The seconds for which taps on the tab do nothing after a battle with rewards.</summary>
    private const float LockSeconds = 2;

    private readonly Lazy<IMenuNews[]> _services = new(() => [.. createNews()]);
    private Behaviour? _tab;
    private bool _isRunning, _isAsked, _hasArrived, _wasInterrupted;
    private double _tappedAt = double.NegativeInfinity;

    /// <summary>Starts to show news. Called when the player has come to the battle tab.</summary>
    public void Begin(Behaviour tab)
    {
        (_tab, _hasArrived, _wasInterrupted) = (tab, false, false);
        Ask();
    }

    /// <summary>Called at each tap. A tap on what covers the menu doesn't count: when that closes, the next news comes at once.</summary>
    public void NoticeTap()
    {
        if (_tab is { } tab && !IsCovered) _tappedAt = tab.Stage.Clock.RealTime;
    }

    /// <summary>Looks for news to show. If some are being shown now, looks again after them.</summary>
    public void Ask()
    {
        _isAsked = true;
        if (!_isRunning) errors.Forget(nameof(MenuFlow), Run());
    }

    /// <summary>Whether the player has left the menu, or something covers its tabs. Then no news comes by itself.</summary>
    public bool IsCovered => screens.MainScreens.LastOrDefault(static screen => !screen.IsClosing) is not MainScreen;

    private async Task Run()
    {
        _isRunning = true;
        try
        {
            // When a season ends, much changes within one frame. Which news comes first is only certain in the next one.
            if (_hasArrived && _tab is { IsAlive: true } open) await open.Stage.Waits.Frames(1, open);
            while (_isAsked && _tab is { IsAlive: true } tab)
            {
                _isAsked = false;
                if (!_hasArrived && spoils.AreWaiting) errors.Forget(nameof(LockUIScreen), Lock(tab.Stage));
                // Until the change of scenes is over, the player doesn't see the menu.
                if (scenes.Current != EScene.Menu && await tab.Stage.Waits.Until(() => scenes.Current == EScene.Menu, tab)) continue;
                if (!_hasArrived) _hasArrived = !await tab.Stage.Waits.Seconds(ArrivalSeconds, tab);
                // If the player is tapping, nothing covers the tab yet, so his rewards come first.
                var isTapping = IsTapping(tab);
                var all = _services.Value.Concat(tab.Object.GetInChildren<IMenuNews>())
                    .OrderByDescending(news => news.Covers || (isTapping && news is ArrivalNews))
                    .ThenBy(static news => news.Order)
                    .ToArray();
                foreach (var news in all)
                    // Wherever the player has gone, the counters must be right.
                    if (tab.IsAlive || news is ArrivalNews) await Show(news, tab);
            }
        }
        finally
        {
            _isRunning = false;
        }
    }

    /// <summary>
    /// Keeps a player who is still tapping from leaving the tab before he has seen his rewards arrive. What opens over the tab answers at once.
    /// </summary>
    private async Task Lock(Stage stage)
    {
        LockUIScreen? cover = null;
        errors.Forget(nameof(LockUIScreen), screens.ShowScreenOnTopLayer<LockUIScreen>(screen => cover = screen));
        // The lock is there before the menu is seen, so that no tap slips through.
        await stage.Waits.Until(() => scenes.Current == EScene.Menu, cover);
        var end = stage.Clock.Time + LockSeconds;
        await stage.Waits.Until(() => stage.Clock.Time >= end || IsCovered || screens.TopScreens.LastOrDefault() != cover, cover);
        cover?.Close();
    }

    private async Task Show(IMenuNews news, Behaviour tab)
    {
        try
        {
            if (!CanShow(news)) return;
            if (news.Covers)
            {
                if (IsTapping(tab) && (await tab.Stage.Waits.Until(() => !IsTapping(tab), tab) || !CanShow(news))) return;
                _wasInterrupted = true;
            }
            var showing = news.Show();
            if (news.Covers && screens.MainScreens.LastOrDefault() is PopupScreen popup) popup.IsUnasked = true;
            await showing;
        }
        catch (Exception exception) when (!errors.Rethrows)
        {
            errors.Report(news.GetType().Name, exception);
        }
    }

    private bool IsTapping(Behaviour tab) => tab.Stage.Clock.RealTime - _tappedAt < RestSeconds;

    private bool CanShow(IMenuNews news)
    {
        // During the tutorial, or if something covers the menu, only the rewards of battles are shown.
        var isOpen = (!tutorial.IsActive && !IsCovered) || news is ArrivalNews;
        if (isOpen && !(_wasInterrupted && news.IsInvitation) && news.IsDue) return true;
        news.Miss();
        return false;
    }
}
