using Corvane.Engine;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>Opens screens by their type and returns how they were closed. Also finds and closes open ones.</summary>
public sealed class Screens(Func<Type, Screen?> createScreen, CanvasMenu canvasMenu, ILogger logger)
{
    /// <summary>Raised when a screen was created and initialised, with its type.</summary>
    public Signal<Type> OnOpenedScreen { get; } = new();

    /// <summary>Raised when a screen has left its layer, with its type. Its opener got the result earlier.</summary>
    public Signal<Type> OnClosedScreen { get; } = new();

    /// <summary>All open screens on the main layer, the topmost last. Those that are leaving don't count.</summary>
    public IEnumerable<Screen> MainScreens => OpenOn(canvasMenu.MainLayer);

    /// <summary>All open screens on the top layer, the topmost last. Those that are leaving don't count.</summary>
    public IEnumerable<Screen> TopScreens => OpenOn(canvasMenu.TopLayer);

    /// <param name="onCreated">Called with the new screen before it opens, to initialise it.</param>
    public Task<ClosingResult> ShowScreenOnMainLayer<T>(Action<T>? onCreated = null) where T : Screen =>
        Show(typeof(T), canvasMenu.MainLayer, onCreated is null ? null : screen => onCreated((T)screen));

    /// <summary>Opens a screen on the main layer and doesn't wait for its result.</summary>
    public void Open<T>(Action<T>? onCreated = null) where T : Screen =>
        canvasMenu.Stage.Errors.Forget(typeof(T).Name, ShowScreenOnMainLayer(onCreated));

    /// <summary>Opens a screen on the main layer, unless one of its type is open there already.</summary>
    public Task ShowOnce<T>(Action<T>? onCreated = null) where T : Screen => Screen<T>() is null ? ShowScreenOnMainLayer(onCreated) : Task.CompletedTask;

    public Task<ClosingResult> ShowScreenOnMainLayer(Type type, Action<Screen>? onCreated = null) =>
        Show(type, canvasMenu.MainLayer, onCreated);

    public Task<ClosingResult> ShowScreenOnTopLayer<T>(Action<T>? onCreated = null) where T : Screen =>
        Show(typeof(T), canvasMenu.TopLayer, onCreated is null ? null : screen => onCreated((T)screen));

    /// <summary>Opens a screen that stays as long as the scene, and returns it. Null if it can't be created.</summary>
    public T? ShowScreenOnMainLayerImmediate<T>() where T : Screen => (T?)ShowScreen(typeof(T), canvasMenu.MainLayer);

    /// <summary>The lowest open screen of exactly this type on the main layer, or null.</summary>
    public T? Screen<T>() where T : Screen => (T?)Screen(typeof(T));

    public Screen? Screen(Type type) => MainScreens.FirstOrDefault(screen => screen.GetType() == type);

    /// <summary>The object with this name on the open screen of type <typeparamref name="T"/>, or null.</summary>
    public SceneObject? Find<T>(string name) where T : Screen => Screen<T>()?.Object.Find(name);

    public T? TopScreen<T>() where T : Screen => (T?)TopScreens.FirstOrDefault(static screen => screen.GetType() == typeof(T));

    /// <summary>Removes all screens from the main layer at once. Their openers get <see cref="ClosingResult.Close"/>.</summary>
    public void CloseScreensOnMainLayer() => canvasMenu.MainLayer.Clear();

    public void CloseScreensOnMainLayerExceptType(params IEnumerable<Type> types)
    {
        var kept = types.ToHashSet();
        foreach (var screen in MainScreens.ToArray())
        {
            if (kept.Contains(screen.GetType())) continue;
            screen.CloseSubScreens();
            screen.Close();
        }
    }

    /// <summary>Waits until all closed screens have left their layers, so that the player sees what moves next.</summary>
    /// <param name="isHidden">Returns true for a screen that needn't be waited for, as something else will cover it.</param>
    public async Task WaitUntilSeen(Func<Screen, bool>? isHidden = null)
    {
        while (canvasMenu.Stage.Root.GetInChildren<Screen>().FirstOrDefault(screen => screen.IsClosing && isHidden?.Invoke(screen) != true) is { } going)
            await going.WaitUntilGone();
    }

    private async Task<ClosingResult> Show(Type type, SceneObject layer, Action<Screen>? onCreated)
    {
        // The scene may have ended while its code waited for another screen.
        if (!layer.IsAlive || ShowScreen(type, layer) is not { } screen) return ClosingResult.Close;
        try
        {
            screen.Initializer = onCreated;
            onCreated?.Invoke(screen);
            OnOpenedScreen.Raise(type);
        }
        catch
        {
            // A screen that is only half initialised would lie over everything and never close.
            screen.Object.Destroy();
            throw;
        }
        screen.Stage.Errors.Forget(nameof(OnClosedScreen), TellWhenGone(screen));
        return await screen.WaitForClose();
    }

    private async Task TellWhenGone(Screen screen)
    {
        await screen.WaitUntilGone();
        OnClosedScreen.Raise(screen.GetType());
    }

    private static IEnumerable<Screen> OpenOn(SceneObject layer) => layer.GetInChildren<Screen>().Where(static screen => !screen.IsClosing);

    private Screen? ShowScreen(Type type, SceneObject layer)
    {
        if (createScreen(type) is not { } screen)
        {
            logger.PrintError($"Screens -> ShowScreen -> Failed to create screen: {type.Name}");
            return null;
        }
        layer.Add(new SceneObject(type.Name, Rect.Fill()) { screen });
        return screen;
    }
}
