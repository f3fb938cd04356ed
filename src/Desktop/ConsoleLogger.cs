using Corvane.Engine;

namespace Corvane.Desktop;

internal sealed class ConsoleLogger : ILogger
{
    public void Print(string text) => Console.WriteLine(text);

    public void PrintWarning(string text) => Console.Error.WriteLine("warning: " + text);

    public void PrintError(string text) => Console.Error.WriteLine("error: " + text);
}
