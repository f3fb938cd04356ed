/*
 * Gives DebugLogger a TestLog as its console and a path for its file, and checks that LogLevel
 * filters both alike and that a file that cannot be written stops only the writing to file.
 */
using Corvane.Dev;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Dev;

public sealed class DebugLoggerTests
{
    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void Only_what_the_developer_wants_to_read_is_shown_and_kept()
    {
        var console = new TestLog();
        var log = new DebugLogger(console, _folder) { LogLevel = ELogLevel.Warning, WriteLogFile = true };
        // Closes the logger before its file is read.
        using (log)
        {
            log.Print("small talk");
            log.PrintWarning("careful");
            log.PrintError("broken");
        }
        // Keeps only what follows the last ": " of each line, so the text before the message
        // doesn't matter.
        Assert.Equal(
            ["careful", "broken"], File.ReadLines(log.LogFilePath!).Select(static line => line[(line.LastIndexOf(": ", StringComparison.Ordinal) + 2)..]));
        Assert.Equal(["warning: careful", "error: broken"], console.Lines);
    }

    [Fact]
    public void A_disk_that_refuses_is_left_in_peace()
    {
        var (console, file) = (new TestLog(), Path.Combine(_folder, "file"));
        File.WriteAllText(file, "Nothing can be put into it.");
        // Passes a file where the logger expects a folder, so no log can be created inside it.
        using var log = new DebugLogger(console, file) { WriteLogFile = true };
        for (var i = 0; i < 3; i++) log.Print("hello");
        Assert.False(log.WriteLogFile);
        // Three greetings and one line more. A failure reported with each greeting would make six.
        Assert.Equal(4, console.Lines.Count);
    }
}
