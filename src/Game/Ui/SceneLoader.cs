using Autofac;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

public enum EScene
{
    Menu,
    Game,
}

/// <summary>A scene: the services that live as long as it does, and how it begins.</summary>
public interface IScene
{
    /// <summary>Adds what only this one scene knows. Everything else is registered once for all of them.</summary>
    void Install(ContainerBuilder builder) { }

    Task Begin(ILifetimeScope services);
}

/// <summary>Replaces the menu by a battle and the battle by the menu. What a scene made goes with it.</summary>
public sealed class SceneLoader(ILifetimeScope root, Stage stage) : IDisposable
{
    /// <summary>The new scene is shown by then: what it still lacks, its first frame waits for.</summary>
    private const float MostSeconds = 2;

    private Task _running = Task.CompletedTask;

    /// <summary>The new scene has begun.</summary>
    public event Action<EScene>? OnChanged;

    public EScene? Current { get; private set; }

    /// <summary>Those of the current scene.</summary>
    public ILifetimeScope? Services { get; private set; }

    public Task GoToMenuScene() => GoTo(EScene.Menu);

    /// <param name="curtain">Of the menu: stays over both scenes until it goes by itself.</param>
    public Task GoToBattleScene(SceneObject? curtain = null) => GoTo(EScene.Game, curtain);

    /// <summary>The present scene once more, from its beginning.</summary>
    public Task BeginAnew() => _running.IsCompleted && Current is { } scene ? _running = Switch(scene, null) : _running;

    public void Dispose() => Services?.Dispose();

    /// <summary>A second tap on the same button gets the switch that is under way.</summary>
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
            // To find all services takes a frame of its own.
            await stage.Waits.NextFrame();
            if (scene is not null) await scene.Begin(services);
        }
        catch
        {
            // The old scene stays: better than nothing on the screen.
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

    /// <summary>Whatever fails on its way out, its pages don't stay before the player's eyes.</summary>
    private void End(ILifetimeScope services)
    {
        services.Resolve<CanvasMenu>().Object.Destroy();
        stage.Errors.Guard("The end of a scene", services.Dispose);
    }
}
