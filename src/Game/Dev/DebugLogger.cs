using Corvane.Engine;

namespace Corvane.Dev;

/// <summary>Which messages are logged. Each level includes those before it.</summary>
public enum ELogLevel
{
    Error,
    Warning,
    Log,
}

/// <summary>Which lines of the stack trace are logged.</summary>
public enum EStackTrace
{
    None,

    /// <summary>Only those of the game's own code.</summary>
    OwnCode,

    Full,
}

/// <summary>Logs the messages that the developer wants to read, and also writes them to a file if he asks for it.</summary>
public sealed class DebugLogger(ILogger console, string dataFolder) : ILogger, IDisposable
{
    private const int MostFailures = 3;

    private readonly Lock _writing = new();
    private StreamWriter? _file;
    private int _failures;

    public ELogLevel LogLevel { get; set; } = ELogLevel.Log;

    /// <summary>The lines of the stack trace that are added to errors and warnings.</summary>
    public EStackTrace StackTrace { get; set; }

    public bool WriteLogFile { get; set; }

    public string? LogFilePath { get; private set; }

    public void Print(string text) => Write(ELogLevel.Log, text, console.Print);

    public void PrintWarning(string text) => Write(ELogLevel.Warning, text + Trace(), console.PrintWarning);

    public void PrintError(string text) => Write(ELogLevel.Error, text + Trace(), console.PrintError);

    public void Dispose()
    {
        lock (_writing) Close();
    }

    private void Write(ELogLevel level, string text, Action<string> print)
    {
        if (level > LogLevel) return;
        print(text);
        if (WriteLogFile) WriteToFile($"[{DateTime.Now:yyyy-MM-dd HH:mm:ss}] {level}: {text}");
    }

    /// <summary>Adds a line to the log file. After three failures in a row, no file is written any more.</summary>
    private void WriteToFile(string line)
    {
        lock (_writing)
        {
            try
            {
                _file ??= Open();
                _file.WriteLine(line);
                _failures = 0;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Close();
                if (++_failures < MostFailures) return;
                (_failures, WriteLogFile) = (0, false);
                console.PrintError($"No log can be written to {dataFolder}: {exception.Message}");
            }
        }
    }

    /// <summary>Closes the log file, even if the disk refuses what was still to be written.</summary>
    private void Close()
    {
        try
        {
            _file?.Dispose();
        }
        catch (IOException)
        {
        }
        _file = null;
    }

    private StreamWriter Open()
    {
        var folder = Directory.CreateDirectory(Path.Combine(dataFolder, "Logs")).FullName;
        LogFilePath = Path.Combine(folder, $"{DateTime.Now:yyyy-MM-dd_HH-mm-ss}.log");
        return new(LogFilePath, append: true) { AutoFlush = true };
    }

    private string Trace()
    {
        if (StackTrace == EStackTrace.None) return "";
        // The first lines are this logger's own.
        var lines = Environment.StackTrace.Split('\n').Skip(3).Where(line => StackTrace == EStackTrace.Full || line.Contains(nameof(Corvane)));
        return "\n" + string.Join('\n', lines.Select(static line => line.TrimEnd()));
    }
}
