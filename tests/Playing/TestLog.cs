using Corvane.Engine;

namespace Corvane.Tests.Playing;

/// <summary>Keeps all lines that the game logs, for a test to read. Those of warnings and errors begin with "warning: " and "error: ".</summary>
public sealed class TestLog : ILogger
{
    public List<string> Lines { get; } = [];

    public void Print(string text) => Lines.Add(text);

    public void PrintWarning(string text) => Lines.Add("warning: " + text);

    public void PrintError(string text) => Lines.Add("error: " + text);
}
