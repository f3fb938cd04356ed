using Corvane.Engine;

namespace Corvane.Tests.Playing;

/// <summary>Keeps what the game wrote, so that a test can ask for it.</summary>
public sealed class TestLog : ILogger
{
    public List<string> Lines { get; } = [];

    public void Print(string text) => Lines.Add(text);

    public void PrintWarning(string text) => Lines.Add("warning: " + text);

    public void PrintError(string text) => Lines.Add("error: " + text);
}
