using Xunit;

namespace Corvane.Tests;

internal static class Faults
{
    /// <summary>Fails the test if there are any faults, and lists each of them on a line of its own.</summary>
    public static void MustBeNone(IEnumerable<string> faults)
    {
        if (string.Join('\n', faults) is { Length: > 0 } lines) Assert.Fail(lines);
    }
}
