namespace Corvane.Engine.Files;

/// <summary>
/// Files that virus scanners, backups and cloud drives look at, too. Windows may let nobody read, replace or delete them in that
/// moment, so all of it is tried again.
/// </summary>
public static class SharedFiles
{
    private const int Attempts = 5;

    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(50);

    public static byte[] Read(string path)
    {
        byte[] content = [];
        Insist(() => content = File.ReadAllBytes(path));
        return content;
    }

    /// <summary>At every moment either the old or the new file is whole.</summary>
    /// <param name="backup">Where the old one goes. Without a name it is gone.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? backup = null)
    {
        var fresh = path + ".new";
        using (var stream = File.Create(fresh))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        Insist(() =>
        {
            if (backup is not null && File.Exists(path)) File.Replace(fresh, path, backup);
            else File.Move(fresh, path, overwrite: true);
        });
    }

    /// <summary>A file, or a folder with all that is in it.</summary>
    public static void Delete(string path) => Insist(() =>
    {
        if (Directory.Exists(path))
        {
            foreach (var file in Directory.GetFiles(path, "*", SearchOption.AllDirectories)) Unprotect(file);
            Directory.Delete(path, recursive: true);
        }
        else if (File.Exists(path))
        {
            Unprotect(path);
            File.Delete(path);
        }
    });

    /// <summary>What lies beside a file, under its whole name and one more ending.</summary>
    public static IEnumerable<string> CopiesOf(string path)
    {
        var file = Path.GetFullPath(path);
        return Directory.GetFiles(Path.GetDirectoryName(file)!).Where(other => other.StartsWith(file + ".", StringComparison.Ordinal));
    }

    /// <summary>Windows deletes nothing that is protected against writing.</summary>
    private static void Unprotect(string file) => File.SetAttributes(file, FileAttributes.Normal);

    private static void Insist(Action action)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                action();
                return;
            }
            catch (Exception exception) when (attempt < Attempts && exception is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(Pause);
            }
        }
    }
}
