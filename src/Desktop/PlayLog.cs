using Autofac;
using Corvane.Engine;
using Corvane.Engine.Input;
using Corvane.Ui;

namespace Corvane.Desktop;

/// <summary>Logs what the player taps and which screens are opened, for error reports and for the test of the real window.</summary>
internal sealed class PlayLog
{
    private readonly ILogger _logger;
    private int _taps;

    public PlayLog(Pointer pointer, Screens screens, SceneLoader scenes, ILogger logger)
    {
        _logger = logger;
        pointer.AnyPress.Listen(place => logger.Print($"tap {++_taps} at {place.X:0}, {place.Y:0}"));
        Follow(screens);
        scenes.OnChanged += scene =>
        {
            logger.Print($"scene {scene}");
            Follow(scenes.Services!.Resolve<Screens>());
        };
    }

    /// <summary>Logs when screens are opened and closed. Each scene has <see cref="Screens"/> of its own.</summary>
    private void Follow(Screens screens)
    {
        screens.OnOpenedScreen.Listen(type => _logger.Print($"opened {type.Name}"));
        screens.OnClosedScreen.Listen(type => _logger.Print($"closed {type.Name}"));
    }
}
