using Corvane.Engine;

namespace Corvane.Desktop;

internal sealed class ConsoleLogger : ILogger
{
    public void Print(string text) => Write(Console.Out, text);

    public void PrintWarning(string text) => Write(Console.Error, "warning: " + text);

    public void PrintError(string text) => Write(Console.Error, "error: " + text);

    private static void Write(TextWriter terminal, string text)
    {
        try
        {
            terminal.WriteLine(text);
        }
        catch (IOException)
        {
            // The terminal was closed. The game goes on without it, or at least saves.
        }
    }
}
