using System.Globalization;
using Corvane.Engine;
using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>What the player should be told about the copy of his progress in the cloud.</summary>
public enum ECloudNews
{
    None,

    /// <summary>The copy was played longer and has replaced the progress of this device, which was kept in a file beside the save.</summary>
    TookOther,

    /// <summary>This device was played longer and has replaced the copy, which was kept in a file beside the new one.</summary>
    KeptOwn,

    /// <summary>The copy can't be read or written. The game goes on with the progress of this device.</summary>
    Failed,

    /// <summary>A newer version of the game has written the copy. It isn't used or changed until the game on this device is updated.</summary>
    IsOutdated,

    /// <summary>The player has gone on with another device while this game was open.</summary>
    IsBehind,
}

/// <summary>
/// Keeps the player's progress the same on all his devices, by a copy in a folder that they share. Between the copy and the progress of
/// this device, the one that was played longer replaces the other. If the other holds play that this one doesn't, it is kept in a file.
/// </summary>
/// <remarks>
/// The play time also serves as the id of a copy, because no two were ever played for exactly the same time. Each copy remembers the play
/// times at which it was written or taken. If it remembers that of another copy, it holds all of the other one's progress.
/// </remarks>
public sealed class StoreGameServices(
    KeyValueStore device, LocalStorage storage, GameOptions options, Func<string, ICloud> open, ILogger logger)
{
    /// <summary>The key of the version of the game that has written a copy. The save on the device doesn't have it.</summary>
    public const string VersionKey = "version";

    private const string FolderKey = "cloud_folder", PastKey = "cloud_line", NewsKey = "cloud_news";

    /// <summary>
    /// How many play times a copy remembers. If a device wasn't used for more copies than these, its progress is kept in a file although
    /// nothing of it is missing.
    /// </summary>
    private const int LongestPast = 500;

    /// <summary>How long the game waits for a drive that doesn't answer.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>Raised when the player has connected a folder or disconnected it.</summary>
    public Signal OnAuthChange { get; } = new();

    /// <summary>Raised when the player turns out to have gone on with another device while this game was open.</summary>
    public Signal OnBehind { get; } = new();

    /// <summary>The path of the connected folder. Empty if there is none.</summary>
    public string Folder => device.GetString(FolderKey);

    /// <summary>Whether a folder is connected.</summary>
    public bool IsAuthenticated => Folder.Length > 0;

    /// <summary>Whether the copy couldn't be read or written the last time.</summary>
    public bool PreviousAuthWasError => News == ECloudNews.Failed;

    /// <summary>What the player should be told. It is saved, so that he learns it at the next start if the game ends before that.</summary>
    public ECloudNews News
    {
        get => (ECloudNews)device.GetInt(NewsKey);
        set => device.SetInt(NewsKey, (int)value);
    }

    /// <summary>Whether the news may be outdated, and should be checked by <see cref="CheckForNewerCopy"/> before the player is told.</summary>
    public bool IsUnsettled => News is ECloudNews.Failed or ECloudNews.IsOutdated or ECloudNews.IsBehind;

    private static IEnumerable<string> Keys => [.. SavedRecords.Keys, PlayTimeController.Key, PastKey];

    private ICloud Cloud => open(Folder);

    private string PlayTime => device.GetString(PlayTimeController.Key, "0");

    private IEnumerable<string> OwnPast => GetPast(device.GetString(PastKey));

    /// <summary>Connects a folder, and takes the copy in it if that was played longer. Otherwise, it writes a new copy.</summary>
    /// <returns>Whether the copy has replaced the progress of this device. The game then has to restart.</returns>
    public bool Authenticate(string folder)
    {
        storage.ForceSave();
        Connect(folder);
        var tookOther = TryTakeOther();
        if (tookOther) storage.StopSaving();
        else Upload();
        OnAuthChange.Raise();
        return tookOther;
    }

    /// <summary>Disconnects the folder. The copy and the progress of this device stay as they are.</summary>
    public void Signout()
    {
        device.Delete(FolderKey);
        News = ECloudNews.None;
        OnAuthChange.Raise();
    }

    /// <summary>Deletes the player's data in the folder.</summary>
    /// <returns>Whether no data is left there.</returns>
    public bool TryDeleteCopy() => !IsAuthenticated || Try(Cloud.Delete) is null;

    /// <summary>Checks whether the player has gone on with another device while this game was open. The folder is read on another thread.</summary>
    /// <returns>Whether the folder has answered in time.</returns>
    public async Task<bool> CheckForNewerCopy()
    {
        if (!IsAuthenticated) return false;
        var reading = Task.Run(ReadCloud);
        if (await Task.WhenAny(reading, Task.Delay(Patience)) != reading || !IsAuthenticated) return false;
        if (News is ECloudNews.None or ECloudNews.IsBehind && reading is { IsCompletedSuccessfully: true, Result: { } copy } && IsAhead(copy))
        {
            News = ECloudNews.IsBehind;
            OnBehind.Raise();
        }
        return true;
    }

    /// <summary>Takes the copy if it was played longer than this device. Called before the records are loaded.</summary>
    public void Download()
    {
        if (options.CloudFolder is { } folder && folder != Folder) Connect(folder);
        if (IsAuthenticated) TryTakeOther();
    }

    /// <summary>Writes a new copy, unless the player has gone on with another device. Called after all records were saved.</summary>
    public void Upload()
    {
        if (!IsAuthenticated) return;
        var failure = Read(out var copy);
        if (failure is not (null or InvalidDataException)) return;
        if (IsUnsettled) News = ECloudNews.None;
        // The copy is taken at the next start, or when the player is back in the menu.
        if (copy is not null && IsAhead(copy))
        {
            if (News == ECloudNews.None) News = ECloudNews.IsBehind;
            return;
        }
        var isOther = failure is not null || copy is not null && !OwnPast.Contains(PlayTimeOf(copy));
        if (isOther && Try(Cloud.KeepAside) is not null) return;
        if (isOther) News = ECloudNews.KeptOwn;
        Remember();
        // A hidden window has no frames that write the save. If the game were killed then, it would take its own copy for that of another device.
        device.WriteNow();
        var own = Keys.Where(device.Has).ToDictionary(static key => key, key => device.GetString(key));
        // The first versions of the game only check the form, and don't touch a copy whose form is 3.
        (own[VersionKey], own["form"]) = (GameVersion.Current, "3");
        Try(() => Cloud.Write(own));
    }

    private static string PlayTimeOf(Dictionary<string, string> copy) => copy.GetValueOrDefault(PlayTimeController.Key, "0");

    private void Connect(string folder)
    {
        device.SetString(FolderKey, folder);
        News = ECloudNews.None;
    }

    private bool TryTakeOther()
    {
        if (Read(out var copy) is not null || copy is null || !IsAhead(copy)) return false;
        if (IsUnsettled) News = ECloudNews.None;
        if (!GetPast(copy.GetValueOrDefault(PastKey, "")).Contains(PlayTime))
        {
            // Without the folder: a player who puts the kept file back would otherwise lose it to the same copy again.
            if (Try(() => device.KeepAside(without: [FolderKey, NewsKey])) is not null) return false;
            News = ECloudNews.TookOther;
        }
        foreach (var key in Keys)
        {
            if (copy.TryGetValue(key, out var text)) device.SetString(key, text);
            else device.Delete(key);
        }
        Remember();
        return true;
    }

    private bool IsAhead(Dictionary<string, string> copy) =>
        double.TryParse(PlayTimeOf(copy), CultureInfo.InvariantCulture, out var hours) && hours > device.GetNumber(PlayTimeController.Key);

    /// <summary>Returns the play times that a copy remembers. Every copy remembers 0, with which all begin.</summary>
    private static IEnumerable<string> GetPast(string text) => $"0 {text}".Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private void Remember() => device.SetString(PastKey, string.Join(' ', OwnPast.Append(PlayTime).Distinct().TakeLast(LongestPast)));

    private Exception? Read(out Dictionary<string, string>? copy)
    {
        Dictionary<string, string>? found = null;
        var failure = Try(() => found = ReadCloud());
        copy = found;
        return failure;
    }

    /// <summary>
    /// Reads the copy. If a newer version of the game has written it, that is an error: this version would lose the data that it doesn't
    /// know, also for the other devices.
    /// </summary>
    /// <exception cref="NotSupportedException">A newer version of the game has written the copy.</exception>
    private Dictionary<string, string>? ReadCloud()
    {
        var copy = Cloud.Read();
        return Version.TryParse(copy?.GetValueOrDefault(VersionKey), out var version) && version > Version.Parse(GameVersion.Current)
            ? throw new NotSupportedException($"Game {version} has written the copy.")
            : copy;
    }

    private Exception? Try(Action action)
    {
        try
        {
            if (!Task.Run(action).Wait(Patience)) throw new IOException("It doesn't answer.");
            return null;
        }
        catch (Exception exception)
        {
            var reason = exception.GetBaseException();
            logger.PrintWarning($"The cloud folder {Folder}: {reason.Message}");
            // News about replaced progress is more important to the player, and stays.
            if (News == ECloudNews.None || IsUnsettled) News = reason is NotSupportedException ? ECloudNews.IsOutdated : ECloudNews.Failed;
            return exception is AggregateException { InnerException: { } inner } ? inner : exception;
        }
    }
}
