using Autofac;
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

    /// <param name="configure">Adds or replaces services.</param>
    public GameApplication(GameOptions options, ILogger logger, bool throwOnError = false, Action<ContainerBuilder>? configure = null)
    {
        Loop = new(logger, new Assets(Path.Combine(AppContext.BaseDirectory, "content")), throwOnError);
        var builder = new ContainerBuilder();
        builder.RegisterInstance(options);
        builder.RegisterInstance(logger);
        builder.RegisterInstance(options.Seed is { } seed ? new Random(seed) : new Random());
        builder.RegisterInstance(Loop).ExternallyOwned();
        builder.RegisterInstance(Loop.Errors);
        builder.RegisterInstance(Loop.Clock);
        builder.RegisterInstance(Loop.Waits);
        builder.RegisterInstance(Loop.Schedule);
        builder.RegisterInstance(Loop.Stage);
        builder.RegisterInstance(Loop.Pointer);
        builder.RegisterModule(new RootModule(options));
        builder.RegisterModule<UiModule>();
        builder.RegisterModule<SoundModule>();
        configure?.Invoke(builder);
        _services = builder.Build();
    }

    /// <summary>What a window drives.</summary>
    public GameLoop Loop { get; }

    /// <summary>The parent of each scene's own services.</summary>
    public ILifetimeScope Services => _services;

    public void Dispose() => _services.Dispose();
}
