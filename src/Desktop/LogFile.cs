using Corvane.Engine;

namespace Corvane.Desktop;

/// <summary>
/// Writes all messages to a file, as well as to the terminal. A player without a terminal can find them there when he reports an error.
/// </summary>
internal sealed class LogFile(ILogger terminal, string folder) : ILogger
{
    /// <summary>The size at which a new file is begun, after about twelve hours of play. The last one is kept, as it may contain the error.</summary>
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

    /// <summary>
    /// Appends a line to the file. It isn't kept open, since a second game that is started by mistake writes to it, too. Failures are
    /// ignored.
    /// </summary>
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
                // If the disk can't be written, the player is told so when the game saves.
            }
        }
    }
}
