using Corvane.Engine;
using Corvane.Engine.Input;
using Corvane.Ui;

namespace Corvane.Desktop;

/// <summary>Writes down what the player does and sees, for error reports and for the test of the real window.</summary>
internal sealed class PlayLog
{
    private int _taps;

    public PlayLog(Pointer pointer, Screens screens, SceneLoader scenes, ILogger logger)
    {
        pointer.AnyPress.Listen(_ => logger.Print($"tap {++_taps}"));
        screens.OnOpenedScreen.Listen(type => logger.Print($"opened {type.Name}"));
        scenes.OnChanged += scene => logger.Print($"scene {scene}");
        screens.OnClosedScreen.Listen(type => logger.Print($"closed {type.Name}"));
    }
}
