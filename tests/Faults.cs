using Xunit;

namespace Corvane.Tests;

internal static class Faults
{
    /// <summary>Shows each of them whole, on a line of its own.</summary>
    public static void MustBeNone(IEnumerable<string> faults)
    {
        if (string.Join('\n', faults) is { Length: > 0 } lines) Assert.Fail(lines);
    }
}
