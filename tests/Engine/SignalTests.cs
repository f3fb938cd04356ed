/*
 * Checks that a listener removed by an earlier one during the same Raise is skipped, while those
 * after it are still called.
 */
using Corvane.Engine;
using Xunit;

namespace Corvane.Tests.Engine;

public sealed class SignalTests
{
    [Fact]
    public void Whoever_is_stopped_by_another_listener_hears_nothing_more()
    {
        var (signal, heard) = (new Signal(), new List<string>());
        IDisposable? second = null;
        signal.Listen(() =>
        {
            heard.Add("first");
            // Set by the time this runs, since Raise comes after all three calls of Listen.
            second!.Dispose();
        });
        second = signal.Listen(() => heard.Add("second"));
        signal.Listen(() => heard.Add("third"));
        signal.Raise();
        Assert.Equal(["first", "third"], heard);
    }
}
