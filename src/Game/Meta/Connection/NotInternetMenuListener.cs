using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Services;
using Corvane.Ui;
using R3;

namespace Corvane.Meta.Connection;

/// <summary>Keeps the menu closed while there is no connection. Whoever still learns the game is left in peace.</summary>
public sealed class NotInternetMenuListener(InternetChecker checker, Screens screens, TutorialData tutorial, Errors errors) : IDisposable
{
    private IDisposable? _watching;
    private bool _isShowing;

    public void Initialize()
    {
        checker.OnChecked += Check;
        _watching = tutorial.FinishedTutorial.Subscribe(_ => Check(checker.HasInternet));
    }

    public void Dispose()
    {
        checker.OnChecked -= Check;
        _watching?.Dispose();
    }

    private void Check(bool hasInternet)
    {
        var isMissing = !hasInternet && tutorial.FinishedTutorial.Value;
        if (isMissing && !_isShowing) errors.Forget(nameof(NotInternetMenuScreen), screens.ShowScreenOnTopLayer<NotInternetMenuScreen>());
        if (!isMissing) screens.TopScreen<NotInternetMenuScreen>()?.Close();
        _isShowing = isMissing;
    }
}
