using System.Text.Encodings.Web;
using System.Text.Json;
using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>A place that all of the player's devices can reach. It holds one copy of his progress, with the same keys as the save.</summary>
/// <remarks>Every method can throw an <see cref="IOException"/> or an <see cref="UnauthorizedAccessException"/>.</remarks>
public interface ICloud
{
    /// <summary>Returns the copy, or null if there is none yet.</summary>
    /// <exception cref="InvalidDataException">The copy is damaged.</exception>
    Dictionary<string, string>? Read();

    void Write(IReadOnlyDictionary<string, string> copy);

    /// <summary>Saves the copy under another name, because a new one is about to replace it.</summary>
    void KeepAside();

    /// <summary>Deletes the copy and all those that were saved under other names.</summary>
    void Delete();
}

/// <summary>A folder on the player's computer that his cloud drive synchronises with his other devices.</summary>
public sealed class CloudFolder(string folder, TimeProvider clock) : ICloud
{
    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, WriteIndented = true };

    private string CopyFile => Path.Combine(folder, "Holdout Five.json");

    public Dictionary<string, string>? Read()
    {
        // A missing folder must not count as an empty one: the drive may only be disconnected.
        if (!Directory.Exists(folder)) throw new DirectoryNotFoundException($"There is no folder {folder}.");
        if (!File.Exists(CopyFile)) return null;
        try
        {
            return Parse(CopyFile);
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException($"{CopyFile} is damaged: {exception.Message}", exception);
        }
    }

    public void Write(IReadOnlyDictionary<string, string> copy)
    {
        if (!Directory.Exists(folder)) throw new DirectoryNotFoundException($"There is no folder {folder}.");
        SharedFiles.Write(CopyFile, JsonSerializer.SerializeToUtf8Bytes(copy, Readable));
    }

    public void KeepAside() => File.Copy(CopyFile, $"{CopyFile}.kept-{clock.GetUtcNow():yyyyMMdd-HHmmss}", overwrite: true);

    public void Delete()
    {
        // If two devices have written a copy at the same time, the drive keeps one of them as "Holdout Five (conflicted copy).json" or similar.
        // Files of the player may have such names, too.
        foreach (var file in Directory.GetFiles(folder, "Holdout Five*.json*"))
            if (file.StartsWith(CopyFile, StringComparison.Ordinal) || HoldsProgress(file)) SharedFiles.Delete(file);
    }

    private static bool HoldsProgress(string file)
    {
        try
        {
            return Parse(file).ContainsKey(PlayTimeController.Key);
        }
        catch (JsonException)
        {
            return false;
        }
    }

    private static Dictionary<string, string> Parse(string file) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(SharedFiles.Read(file)) ?? throw new JsonException("It is empty.");
}
