using Autofac;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>The scenes of the game: the menu, and a battle (<see cref="Game"/>).</summary>
public enum EScene
{
    Menu,
    Game,
}

/// <summary>A scene of the game, such as the menu. It registers the services that live as long as it does, and starts itself.</summary>
public interface IScene
{
    /// <summary>Registers services that only this scene has. All others are registered once for all scenes.</summary>
    void Install(ContainerBuilder builder) { }

    /// <summary>Starts the scene. The old scene stays until the task has ended.</summary>
    Task Begin(ILifetimeScope services);
}

/// <summary>Switches between the menu and battles. The services of the old scene are disposed of.</summary>
public sealed class SceneLoader(ILifetimeScope root, Stage stage) : IDisposable
{
    /// <summary>
    /// The longest time, in seconds, to wait until the new scene is painted. Then it is shown, and its first frame takes as long as it needs.
    /// </summary>
    private const float MostSeconds = 2;

    private Task _running = Task.CompletedTask;

    /// <summary>Raised when the new scene is shown.</summary>
    public event Action<EScene>? OnChanged;

    public EScene? Current { get; private set; }

    /// <summary>The services of the current scene. Null before the first one.</summary>
    public ILifetimeScope? Services { get; private set; }

    public Task GoToMenuScene() => GoTo(EScene.Menu);

    /// <param name="curtain">An object of the menu that covers the switch. It outlives the menu and has to destroy itself.</param>
    public Task GoToBattleScene(SceneObject? curtain = null) => GoTo(EScene.Game, curtain);

    /// <summary>Starts the current scene anew. If a switch is under way, returns that one.</summary>
    public Task BeginAnew() => _running.IsCompleted && Current is { } scene ? _running = Switch(scene, null) : _running;

    public void Dispose() => Services?.Dispose();

    /// <summary>Switches to another scene. If a switch is under way, for example after a double tap, returns that one.</summary>
    private Task GoTo(EScene scene, SceneObject? curtain = null) => _running.IsCompleted && Current != scene ? _running = Switch(scene, curtain) : _running;

    private async Task Switch(EScene next, SceneObject? curtain)
    {
        var scene = root.ResolveOptionalKeyed<IScene>(next);
        var services = root.BeginLifetimeScope(next, builder => scene?.Install(builder));
        // What the root shows, such as the loading screen, lies over every scene.
        var canvas = services.Resolve<CanvasMenu>().Object;
        canvas.MoveToIndex(0);
        canvas.Alpha = 0;
        var top = root.Resolve<CanvasMenu>();
        top.Object.MoveToFront();
        curtain?.MoveTo(top.MainLayer);
        try
        {
            // To create the services takes long enough for one frame. The scene begins in the next one.
            await stage.Waits.NextFrame();
            if (scene is not null) await scene.Begin(services);
        }
        catch
        {
            // The old scene stays: that is better than an empty window.
            End(services);
            throw;
        }
        await stage.Painter.WaitFor(canvas, MostSeconds);
        canvas.Alpha = 1;
        var last = Services;
        (Services, Current) = (services, next);
        if (last is not null) End(last);
        OnChanged?.Invoke(next);
    }

    /// <summary>
    /// Removes a scene and disposes of its services. Its canvas goes first, so that the player doesn't see it any more even if a service fails.
    /// </summary>
    private void End(ILifetimeScope services)
    {
        services.Resolve<CanvasMenu>().Object.Destroy();
        stage.Errors.Guard("The end of a scene", services.Dispose);
    }
}
