namespace Corvane.Engine.Files;

/// <summary>
/// Reads, writes and deletes files that other programs may be using: virus scanners, backups or cloud drives. Windows refuses access in
/// such a moment, so everything is tried several times.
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

    /// <summary>Replaces the content of a file. Even if the computer crashes meanwhile, either the old or the new content is there in full.</summary>
    /// <param name="backup">The path at which the old file is kept; null if it isn't.</param>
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

    /// <summary>Deletes a file, or a folder with everything in it. Does nothing if there is neither.</summary>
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

    /// <summary>All files in the same folder whose names begin with this file's name and a dot.</summary>
    public static IEnumerable<string> CopiesOf(string path)
    {
        var file = Path.GetFullPath(path);
        return Directory.GetFiles(Path.GetDirectoryName(file)!).Where(other => other.StartsWith(file + ".", StringComparison.Ordinal));
    }

    /// <summary>Ends the write protection of a file, as Windows wouldn't delete it.</summary>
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
