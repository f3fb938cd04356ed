using Autofac;
using Corvane.App.Start;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Saves;
using Corvane.Dev;
using Corvane.Dev.Panel;
using Corvane.Engine;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Services.Sound;
using Corvane.Ui;

namespace Corvane.App;

/// <summary>The whole game, as the program and the tests start it: its frame loop and the services that last as long as it runs.</summary>
public sealed class GameApplication : IDisposable
{
    private readonly IContainer _services;

    static GameApplication() => SubscriptionErrors.Watch();

    /// <param name="configure">Adds or replaces services.</param>
    /// <exception cref="IOException">Another running game uses the data folder.</exception>
    public GameApplication(GameOptions options, ILogger logger, bool throwOnError = false, Action<ContainerBuilder>? configure = null)
    {
        var developerLog = options.Developer ? new DebugLogger(logger, options.DataFolder) : null;
        logger = developerLog ?? logger;
        Loop = new(logger, new Assets(GameOptions.ContentFolder), throwOnError);
        var builder = new ContainerBuilder();
        builder.RegisterInstance(options);
        builder.RegisterInstance(logger).ExternallyOwned();
        builder.RegisterInstance(options.Seed is { } seed ? new Random(seed) : new Random());
        builder.RegisterInstance(Loop).ExternallyOwned();
        builder.RegisterInstance(Loop.Errors);
        builder.RegisterInstance(Loop.Clock);
        builder.RegisterInstance(Loop.Waits);
        builder.RegisterInstance(Loop.Schedule);
        builder.RegisterInstance(Loop.Stage);
        builder.RegisterInstance(Loop.Stage.Assets).ExternallyOwned();
        builder.RegisterInstance(Loop.Pointer);
        builder.RegisterModule(new DataModule(new(Path.Combine(options.DataFolder, "save.json"), logger)));
        builder.RegisterModule(new RootModule(options));
        builder.RegisterModule<UiModule>();
        builder.RegisterModule<SoundModule>();
        if (developerLog is not null) builder.RegisterModule(new DevModule(developerLog));
        configure?.Invoke(builder);
        _services = builder.Build();
    }

    /// <summary>The frame loop, which a window or a test runs.</summary>
    public GameLoop Loop { get; }

    /// <summary>The services that exist as long as the game runs. Those of a scene are in a child scope.</summary>
    public ILifetimeScope Services => _services;

    /// <summary>Shows the loading screen, loads the player's data and goes to the menu.</summary>
    public void Start() => Loop.Do(() => Loop.Errors.Forget(nameof(Start), _services.Resolve<RootSceneFlow>().Run()));

    public void Dispose()
    {
        _services.Dispose();
        Loop.Stage.Painter.Dispose();
    }
}
