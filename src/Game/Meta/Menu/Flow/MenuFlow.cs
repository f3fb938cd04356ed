using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Ui;

namespace Corvane.Meta.Menu.Flow;

/// <summary>Shows the menu's news one after the other, while the battle tab is open.</summary>
public sealed class MenuFlow(Func<IEnumerable<IMenuNews>> createNews, TutorialData tutorial, Screens screens, SceneLoader scenes, Errors errors)
{
    /// <summary>The seconds for which the player sees the menu before anything covers it.</summary>
    private const float ArrivalSeconds = 0.5f;

    private readonly Lazy<IMenuNews[]> _services = new(() => [.. createNews()]);
    private Behaviour? _tab;
    private bool _isRunning, _isAsked, _hasArrived, _wasInterrupted;

    /// <summary>Starts to show news. Called when the player has come to the battle tab.</summary>
    public void Begin(Behaviour tab)
    {
        (_tab, _hasArrived, _wasInterrupted) = (tab, false, false);
        Ask();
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
                // Until the change of scenes is over, the player doesn't see the menu.
                if (scenes.Current != EScene.Menu && await tab.Stage.Waits.Until(() => scenes.Current == EScene.Menu, tab)) continue;
                foreach (var news in _services.Value.Concat(tab.Object.GetInChildren<IMenuNews>()).OrderBy(static news => news.Order).ToArray())
                {
                    if (!_hasArrived && news is not ArrivalNews) _hasArrived = !await tab.Stage.Waits.Seconds(ArrivalSeconds, tab);
                    if (tab.IsAlive) await Show(news);
                }
            }
        }
        finally
        {
            _isRunning = false;
        }
    }

    private async Task Show(IMenuNews news)
    {
        try
        {
            // During the tutorial, or if something covers the menu, only the rewards of battles are shown.
            if ((tutorial.IsActive || IsCovered) && news is not ArrivalNews)
            {
                news.Miss();
                return;
            }
            if ((_wasInterrupted && news.IsInvitation) || !news.IsDue) return;
            _wasInterrupted |= news is not (ArrivalNews or BattleTabWidget);
            var showing = news.Show();
            if (screens.MainScreens.LastOrDefault() is PopupScreen popup) popup.IsUnasked = true;
            await showing;
        }
        catch (Exception exception) when (!errors.Rethrows)
        {
            errors.Report(news.GetType().Name, exception);
        }
    }
}
