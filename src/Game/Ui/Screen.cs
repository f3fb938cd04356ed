using System.Text.RegularExpressions;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Frame;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Services.Analytics;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>
/// A page of the interface. <see cref="Screens"/> creates it, its opener initialises it, then it prepares itself and
/// opens. However it ends, whoever waits for it gets exactly one result, before he can touch anything else.
/// </summary>
public abstract class Screen : Behaviour
{
    /// <summary>Before he can have noticed a screen that came by itself, the player may be about to tap what it covers. He can only close it.</summary>
    protected const float SecondsToNotice = 1;

    private readonly TaskCompletionSource<ClosingResult> _closed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly TaskCompletionSource _gone = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly List<Screen> _subScreens = [];
    private bool _isOpening;

    public required Screens Screens { protected get; init; }

    public required AnalyticsHelper Analytics { protected get; init; }

    public required LocalizationManager Texts { protected get; init; }

    public required GameLoop Loop { protected get; init; }

    public required DateTimeService Time { private get; init; }

    protected Screen() => AnalyticsName = NameOf(GetType());

    /// <summary>The window's name in the analytics: "champions_battle_pass", if it has no other. Without one, its opening is not taken down.</summary>
    public string AnalyticsName { get; set; }

    /// <summary>Opens as soon as it is prepared. Otherwise its owner calls <see cref="Open"/>.</summary>
    public bool AutoOpen { get; init; } = true;

    /// <summary>It has its result, though it may still be seen going.</summary>
    public bool IsClosing => !IsAlive || _closed.Task.IsCompleted;

    /// <summary>What it shows doesn't wait for whoever reads a popup above it, and he should see that.</summary>
    public virtual bool GoesOn => false;

    /// <summary>It was ready, and came. Otherwise nobody has seen it.</summary>
    public bool HasOpened { get; private set; }

    /// <summary>With this it was initialised. It can be opened again in the same way.</summary>
    public Action<Screen>? Initializer { get; internal set; }

    public virtual void Open()
    {
        if (AnalyticsName.Length > 0) Analytics.LogWindow(AnalyticsName);
    }

    public Task<ClosingResult> WaitForClose() => _closed.Task;

    /// <summary>It is off its layer: what lies below is seen again.</summary>
    public Task WaitUntilGone() => _gone.Task;

    public virtual void Close(ClosingResult result = ClosingResult.Close) => End(result);

    /// <summary>Shows a screen that closes together with this one.</summary>
    public Task<ClosingResult> OpenSubScreen<T>(Action<T>? onCreated = null) where T : Screen =>
        OpenSubScreen(typeof(T), onCreated is null ? null : screen => onCreated((T)screen));

    public async Task<ClosingResult> OpenSubScreen(Type type, Action<Screen>? onCreated = null)
    {
        Screen? opened = null;
        try
        {
            return await Screens.ShowScreenOnMainLayer(type, screen =>
            {
                opened = screen;
                _subScreens.Add(screen);
                screen.Initializer = onCreated;
                onCreated?.Invoke(screen);
            });
        }
        finally
        {
            if (opened is not null) _subScreens.Remove(opened);
        }
    }

    /// <summary>The same for whoever doesn't wait until the player has closed it.</summary>
    public void OpenAbove<T>(Action<T>? onCreated = null) where T : Screen => Forget(OpenSubScreen(onCreated));

    /// <summary>Closes the sub-screens, newest first.</summary>
    public void CloseSubScreens()
    {
        while (_subScreens is [.., var newest])
        {
            _subScreens.Remove(newest);
            newest.Close();
        }
    }

    /// <summary>What the screen shows, back to front.</summary>
    protected abstract IEnumerable<SceneObject> Compose();

    protected string Text(string key) => Texts.GetLocalization(key, "Ui");

    /// <summary>The player pressed the key that leads back, and no other screen lies on this one.</summary>
    protected virtual void OnEscape() { }

    /// <summary>For what lies over other screens without being in their way: the key is meant for them.</summary>
    protected virtual bool LeavesEscapeToOthers => false;

    /// <summary>What the page shows or offers has ended. Then it closes by itself, but never under the player's finger, or below what he reads.</summary>
    protected virtual bool IsOver => Time.Now >= Ends;

    /// <summary>When it does, if it ever does.</summary>
    protected DateTime? Ends { get; set; }

    /// <summary>What must be there before the screen opens.</summary>
    protected virtual Task OnOpeningAsync() => Task.CompletedTask;

    /// <summary>Tells whoever waits for the screen, which may still take its time to go. Only the first result counts.</summary>
    protected bool TryAnswer(ClosingResult result) => IsAlive && _closed.TrySetResult(result);

    /// <summary>How a page comes that covers everything.</summary>
    /// <returns>Until it is painted, and begins to be seen.</returns>
    protected async Task FadeIn()
    {
        Object.Alpha = 0;
        await Stage.Painter.WaitFor(Object);
        if (IsAlive) Object.Play(Object.FadeTo(1, 0.15f));
    }

    protected override void OnAwake()
    {
        foreach (var part in Compose()) Object.Add(part);
    }

    protected override void OnStart()
    {
        Keep(Loop.KeyPressed.Listen(Press));
        _isOpening = true;
        Forget(OpenWhenReady());
    }

    /// <summary>What can't open must not lie over the others. Once it opens, the player can leave it.</summary>
    protected override void OnFailed()
    {
        if (!_isOpening) End(ClosingResult.Close);
    }

    protected override void OnDestroyed()
    {
        _closed.TrySetResult(ClosingResult.Close);
        _gone.TrySetResult();
    }

    /// <summary>A screen that can't come must not lie unseen over the others. One that is seen stays, whatever fails then: the player can leave it.</summary>
    protected async Task OrEnd(Func<Task> come)
    {
        try
        {
            await come();
        }
        catch
        {
            End(ClosingResult.Close);
            throw;
        }
    }

    private void Press(Key key)
    {
        if (key == Key.Escape && FindTopmost(Stage.Root) == this) OnEscape();
    }

    /// <summary>A screen that is going still counts, so that one press never closes two.</summary>
    private static Screen? FindTopmost(SceneObject item)
    {
        if (!item.ActiveInHierarchy) return null;
        for (var i = item.Children.Count - 1; i >= 0; i--)
            if (FindTopmost(item.Children[i]) is { } found) return found;
        return item.Get<Screen>() is { LeavesEscapeToOthers: false } screen ? screen : null;
    }

    private void End(ClosingResult result)
    {
        if (!IsAlive) return;
        for (var i = _subScreens.Count - 1; i >= 0; i--) _subScreens[i].End(ClosingResult.Close);
        _closed.TrySetResult(result);
        Object.Destroy();
    }

    private static string NameOf(Type type) =>
        Regex.Replace(Regex.Replace(type.Name, "(Screen|Popup)+$", ""), "(?<=[a-z])(?=[A-Z])", "_").ToLowerInvariant();

    private async Task OpenWhenReady()
    {
        await OrEnd(OnOpeningAsync);
        HasOpened = true;
        if (AutoOpen && IsAlive) Open();
        if (!await Stage.Waits.Until(() => IsClosing || (IsOver && !Loop.Pointer.IsDown && FindTopmost(Stage.Root) == this), this)) Close();
    }
}
