using Corvane.Engine;

namespace Corvane.Desktop;

/// <summary>Also keeps in a file what the game says, for a player who has something to report: his game has no terminal.</summary>
internal sealed class LogFile(ILogger terminal, string folder) : ILogger
{
    /// <summary>A dozen hours of play, most of it taps. Then it begins anew, and the one before is kept: the fault may stand there.</summary>
    private const long MostBytes = 1_000_000;

    private readonly Lock _writing = new();
    private readonly string _file = Path.Combine(folder, "log.txt");

    public void Print(string text)
    {
        terminal.Print(text);
        Keep(text);
    }

    public void PrintWarning(string text)
    {
        terminal.PrintWarning(text);
        Keep("warning: " + text);
    }

    public void PrintError(string text)
    {
        terminal.PrintError(text);
        Keep("error: " + text);
    }

    /// <summary>Each line on its own, since a second game that is refused writes there, too. Who can't write a log plays all the same.</summary>
    private void Keep(string text)
    {
        lock (_writing)
        {
            try
            {
                Directory.CreateDirectory(folder);
                if (new FileInfo(_file) is { Exists: true, Length: > MostBytes }) File.Move(_file, _file + ".old", overwrite: true);
                File.AppendAllText(_file, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {text}\n");
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // The save has its own words for that.
            }
        }
    }
}
