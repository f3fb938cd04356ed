/*
 * Keeps the notice about a missing connection in step with two signals, the internet checks and
 * the end of the tutorial, which both lead to Check. _isShowing remembers the last outcome, so
 * repeated failed checks don't open a second notice.
 */
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Services;
using Corvane.Ui;
using R3;

namespace Corvane.Meta.Connection;

/// <summary>Covers the menu with a notice while there is no connection to the internet. Not during the tutorial.</summary>
public sealed class NotInternetMenuListener(InternetChecker checker, Screens screens, TutorialData tutorial, Errors errors) : IDisposable
{
    private IDisposable[] _watching = [];
    private bool _isShowing;

    public void Initialize()
    {
        _watching = [checker.OnChecked.Listen(Check), tutorial.FinishedTutorial.Subscribe(_ => Check(checker.HasInternet))];
    }

    public void Dispose()
    {
        foreach (var watching in _watching) watching.Dispose();
    }

    private void Check(bool hasInternet)
    {
        var isMissing = !hasInternet && tutorial.FinishedTutorial.Value;
        if (isMissing && !_isShowing) errors.Forget(nameof(NotInternetMenuScreen), screens.ShowScreenOnTopLayer<NotInternetMenuScreen>());
        // Runs on each check that finds nothing missing, even if no notice was opened; the null
        // test covers that.
        if (!isMissing) screens.TopScreen<NotInternetMenuScreen>()?.Close();
        _isShowing = isMissing;
    }
}
