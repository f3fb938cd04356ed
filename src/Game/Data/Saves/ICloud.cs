using System.Text.Encodings.Web;
using System.Text.Json;
using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>A place that all devices of the player see. It holds one copy of his progress, with the keys of the saved file.</summary>
/// <remarks>Every operation may fail with an <see cref="IOException"/> or an <see cref="UnauthorizedAccessException"/>.</remarks>
public interface ICloud
{
    /// <summary>Nothing when there is no copy yet.</summary>
    /// <exception cref="InvalidDataException">The copy is damaged.</exception>
    Dictionary<string, string>? Read();

    void Write(IReadOnlyDictionary<string, string> copy);

    /// <summary>Another one is about to take the place of the copy: this one stays beside it.</summary>
    void KeepAside();

    /// <summary>Also those that were kept aside.</summary>
    void Delete();
}

/// <summary>A folder that the player's own cloud drive keeps in step.</summary>
public sealed class CloudFolder(string folder, TimeProvider clock) : ICloud
{
    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, WriteIndented = true };

    private string CopyFile => Path.Combine(folder, "Holdout Five.json");

    public Dictionary<string, string>? Read()
    {
        // A drive that isn't there is no empty drive.
        if (!Directory.Exists(folder)) throw new DirectoryNotFoundException($"There is no folder {folder}.");
        if (!File.Exists(CopyFile)) return null;
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(SharedFiles.Read(CopyFile)) ?? throw new JsonException("It is empty.");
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
        foreach (var copy in SharedFiles.CopiesOf(CopyFile).Append(CopyFile)) SharedFiles.Delete(copy);
    }
}
