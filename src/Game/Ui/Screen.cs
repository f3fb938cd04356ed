using System.Text.RegularExpressions;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Frame;
using Corvane.Engine.Input;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Services.Analytics;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>
/// A page or popup of the interface. <see cref="Screens"/> creates it, its opener initialises it, then it loads what it needs and opens. However it
/// ends, its opener gets exactly one result, before the player can touch anything else.
/// </summary>
public abstract class Screen : Behaviour
{
    /// <summary>
    /// The seconds in which the player can do nothing but close a screen that came by itself. He may not have noticed it yet, and be about to tap
    /// what it covers.
    /// </summary>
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

    /// <summary>
    /// The screen's name in the analytics. By default it comes from the name of the class, such as "champions_battle_pass". If empty, it isn't logged
    /// that the screen opens.
    /// </summary>
    public string AnalyticsName { get; set; }

    /// <summary>Whether the screen opens as soon as it is prepared. If false, its owner has to call <see cref="Open"/>.</summary>
    public bool AutoOpen { get; init; } = true;

    /// <summary>Whether the screen has its result. It may still be seen leaving.</summary>
    public bool IsClosing => !IsAlive || _closed.Task.IsCompleted;

    /// <summary>Whether the screen keeps moving while a popup lies over it, as a battle does. Then the player sees it through a veil.</summary>
    public virtual bool RunsBehindPopups => false;

    /// <summary>Whether the screen has been prepared, so that it could open. Before that, the player has seen nothing of it.</summary>
    public bool HasOpened { get; private set; }

    /// <summary>The callback with which the opener initialised the screen. It can be used to open the same screen again.</summary>
    public Action<Screen>? Initializer { get; internal set; }

    public virtual void Open()
    {
        if (AnalyticsName.Length > 0) Analytics.LogWindow(AnalyticsName);
    }

    /// <summary>Waits for the screen's result, which comes as soon as the screen begins to leave.</summary>
    public Task<ClosingResult> WaitForClose() => _closed.Task;

    /// <summary>Waits until the screen has left its layer, so that what lies below is seen again.</summary>
    public Task WaitUntilGone() => _gone.Task;

    public virtual void Close(ClosingResult result = ClosingResult.Close) => End(result);

    /// <summary>Opens a screen that closes together with this one, and waits for its result.</summary>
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

    /// <summary>Opens a screen that closes together with this one, and doesn't wait for its result.</summary>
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

    /// <summary>Creates what the screen shows, from back to front.</summary>
    protected abstract IEnumerable<SceneObject> Compose();

    /// <summary>The player's translation of a text in the group Ui.</summary>
    protected string Text(string key) => Texts.GetLocalization(key, "Ui");

    /// <summary>Called when the player presses Escape and this is the topmost screen.</summary>
    protected virtual void OnEscape() { }

    /// <summary>
    /// Whether the Escape key ignores this screen and goes to the one below. For screens that lie over others without being in their way.
    /// </summary>
    protected virtual bool LeavesEscapeToOthers => false;

    /// <summary>
    /// Whether what the screen shows or offers has ended. Then it closes by itself, as soon as no finger is down and no other screen lies over it.
    /// </summary>
    protected virtual bool IsOver => Time.Now >= Ends;

    /// <summary>When the screen closes by itself, as what it shows or offers ends. Null if it never does.</summary>
    protected DateTime? Ends { get; set; }

    /// <summary>Loads what must be there before the screen opens.</summary>
    protected virtual Task OnOpeningAsync() => Task.CompletedTask;

    /// <summary>
    /// Gives the opener its result, while the screen may still take some time to leave. Returns false if the screen had a result before.
    /// </summary>
    protected bool TryAnswer(ClosingResult result) => IsAlive && _closed.TrySetResult(result);

    /// <summary>Fades in a page that covers the whole canvas, as soon as it is painted.</summary>
    /// <returns>A task that ends when the page begins to appear.</returns>
    protected async Task FadeIn()
    {
        Object.Alpha = 0;
        // Nobody means a button that he can't see yet.
        var unseen = new SceneObject("Unseen", Rect.Fill()) { new PointerArea() };
        Object.Add(unseen);
        await Stage.Painter.WaitFor(Object);
        unseen.Destroy();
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

    /// <summary>
    /// Removes a screen that failed before it could open, so that it doesn't lie over the others. Later the player can close it himself.
    /// </summary>
    protected override void OnFailed()
    {
        if (!_isOpening) End(ClosingResult.Close);
    }

    protected override void OnDestroyed()
    {
        _closed.TrySetResult(ClosingResult.Close);
        _gone.TrySetResult();
    }

    /// <summary>
    /// Calls <paramref name="come"/>, which makes the screen appear. If it fails, the screen is removed, so that it doesn't lie unseen over the
    /// others.
    /// </summary>
    protected async Task AppearOrEnd(Func<Task> come)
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

    /// <summary>
    /// The topmost screen in a part of the scene tree, or null. One that is leaving still counts, so that one press never closes two.
    /// </summary>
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
        await AppearOrEnd(OnOpeningAsync);
        HasOpened = true;
        if (AutoOpen && IsAlive) Open();
        if (!await Stage.Waits.Until(() => IsClosing || (IsOver && !Loop.Pointer.IsDown && FindTopmost(Stage.Root) == this), this)) Close();
    }
}
