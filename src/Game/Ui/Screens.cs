using Corvane.Engine;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>Shows screens by their type and answers, when a screen is closed, with what closed it.</summary>
public sealed class Screens(Func<Type, Screen?> createScreen, CanvasMenu canvasMenu, ILogger logger)
{
    /// <summary>A screen was created and its opener has initialised it.</summary>
    public Signal<Type> OnOpenedScreen { get; } = new();

    /// <summary>A screen is off its layer. Its opener has gone on before.</summary>
    public Signal<Type> OnClosedScreen { get; } = new();

    /// <summary>All screens of the main layer that are not about to go, the one on top last.</summary>
    public IEnumerable<Screen> MainScreens => OpenOn(canvasMenu.MainLayer);

    public IEnumerable<Screen> TopScreens => OpenOn(canvasMenu.TopLayer);

    /// <param name="onCreated">Initialises the screen before it opens.</param>
    public Task<ClosingResult> ShowScreenOnMainLayer<T>(Action<T>? onCreated = null) where T : Screen =>
        Show(typeof(T), canvasMenu.MainLayer, onCreated is null ? null : screen => onCreated((T)screen));

    /// <summary>For whoever doesn't wait until the player has closed it.</summary>
    public void Open<T>(Action<T>? onCreated = null) where T : Screen =>
        canvasMenu.Stage.Errors.Forget(typeof(T).Name, ShowScreenOnMainLayer(onCreated));

    /// <summary>Unless the player is there already.</summary>
    public Task ShowOnce<T>(Action<T>? onCreated = null) where T : Screen => Screen<T>() is null ? ShowScreenOnMainLayer(onCreated) : Task.CompletedTask;

    public Task<ClosingResult> ShowScreenOnMainLayer(Type type, Action<Screen>? onCreated = null) =>
        Show(type, canvasMenu.MainLayer, onCreated);

    public Task<ClosingResult> ShowScreenOnTopLayer<T>(Action<T>? onCreated = null) where T : Screen =>
        Show(typeof(T), canvasMenu.TopLayer, onCreated is null ? null : screen => onCreated((T)screen));

    /// <summary>For a scene's lasting screen, whose end nobody waits for.</summary>
    public T? ShowScreenOnMainLayerImmediate<T>() where T : Screen => (T?)ShowScreen(typeof(T), canvasMenu.MainLayer);

    /// <summary>The first screen of exactly this type.</summary>
    public T? Screen<T>() where T : Screen => (T?)Screen(typeof(T));

    public Screen? Screen(Type type) => MainScreens.FirstOrDefault(screen => screen.GetType() == type);

    /// <summary>Something of that name on an open screen.</summary>
    public SceneObject? Find<T>(string name) where T : Screen => Screen<T>()?.Object.Find(name);

    public T? TopScreen<T>() where T : Screen => (T?)TopScreens.FirstOrDefault(static screen => screen.GetType() == typeof(T));

    /// <summary>Takes everything off the main layer at once. Whoever waits for one of its screens goes on with <see cref="ClosingResult.Close"/>.</summary>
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

    /// <summary>Until all that was closed has gone, on any layer: what moves then is seen.</summary>
    /// <param name="isHidden">For a screen that need not go before, because nobody will see it.</param>
    public async Task WaitUntilSeen(Func<Screen, bool>? isHidden = null)
    {
        while (canvasMenu.Stage.Root.GetInChildren<Screen>().FirstOrDefault(screen => screen.IsClosing && isHidden?.Invoke(screen) != true) is { } going)
            await going.WaitUntilGone();
    }

    private async Task<ClosingResult> Show(Type type, SceneObject layer, Action<Screen>? onCreated)
    {
        // Whoever waited for a screen of the last scene goes on when that has gone.
        if (!layer.IsAlive || ShowScreen(type, layer) is not { } screen) return ClosingResult.Close;
        try
        {
            screen.Initializer = onCreated;
            onCreated?.Invoke(screen);
            OnOpenedScreen.Raise(type);
        }
        catch
        {
            // Half initialised, it would lie over everything and never answer.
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
