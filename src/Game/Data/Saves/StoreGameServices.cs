using System.Globalization;
using Corvane.Engine;
using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>What the player should hear of his cloud.</summary>
public enum ECloudNews
{
    None,

    /// <summary>Another device had played longer; what this one had is kept beside its save.</summary>
    TookOther,

    /// <summary>This device had played longer; what the other one had is kept in the cloud.</summary>
    KeptOwn,

    /// <summary>The copy can't be read or written. The game goes on with what this device has.</summary>
    Failed,

    /// <summary>A newer game has written the copy, which stays as it is until this one is updated.</summary>
    IsOutdated,

    /// <summary>While this game was open, the player went on with another device.</summary>
    IsBehind,
}

/// <summary>
/// Keeps the progress in step with a folder that the player has named. Of two copies, the one with more hours of play holds;
/// if the other one holds play of its own, it is kept aside.
/// </summary>
/// <remarks>
/// No two copies were ever played for exactly the same time, so a play time is as good as a name. Each copy remembers the play times at which
/// it was written or taken: if it finds another's among them, it holds all of that one's play.
/// </remarks>
public sealed class StoreGameServices(
    KeyValueStore device, LocalStorage storage, GameOptions options, Func<string, ICloud> open, ILogger logger)
{
    /// <summary>Of the game that has written a copy. Only copies have it.</summary>
    public const string VersionKey = "version";

    private const string FolderKey = "cloud_folder", PastKey = "cloud_line", NewsKey = "cloud_news";

    /// <summary>A device that has rested for more copies than these keeps aside what it had, and says so, though nothing of it is missing.</summary>
    private const int LongestPast = 500;

    /// <summary>A drive that doesn't answer must not keep the game waiting.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>The player has connected a folder, or let go of it.</summary>
    public Signal OnAuthChange { get; } = new();

    /// <summary>Another device turned out to be ahead.</summary>
    public Signal OnBehind { get; } = new();

    public string Folder => device.GetString(FolderKey);

    public bool IsAuthenticated => Folder.Length > 0;

    public bool PreviousAuthWasError => News == ECloudNews.Failed;

    /// <summary>Kept until somebody has told the player, also beyond the end of the game.</summary>
    public ECloudNews News
    {
        get => (ECloudNews)device.GetInt(NewsKey);
        set => device.SetInt(NewsKey, (int)value);
    }

    /// <summary>Another look at the folder may change what there is to tell.</summary>
    public bool IsUnsettled => News is ECloudNews.Failed or ECloudNews.IsOutdated or ECloudNews.IsBehind;

    private static IEnumerable<string> Keys => [.. SavedRecords.Keys, PlayTimeController.Key, PastKey];

    private ICloud Cloud => open(Folder);

    private string PlayTime => device.GetString(PlayTimeController.Key, "0");

    private IEnumerable<string> OwnPast => GetPast(device.GetString(PastKey));

    /// <summary>Connects a folder: first looks at what is there, then lets the longer play time win.</summary>
    /// <returns>The progress of another device has taken the place of this one's: the game has to start anew.</returns>
    public bool Authenticate(string folder)
    {
        storage.ForceSave();
        Connect(folder);
        var tookOther = TryTakeOther();
        if (tookOther) storage.GiveWay();
        else Upload();
        OnAuthChange.Raise();
        return tookOther;
    }

    /// <summary>Both copies stay as they are, and go their own ways.</summary>
    public void Signout()
    {
        device.Delete(FolderKey);
        News = ECloudNews.None;
        OnAuthChange.Raise();
    }

    /// <summary>The player wants to be forgotten, also there.</summary>
    /// <returns>Nothing of him is left there.</returns>
    public bool TryDeleteCopy() => !IsAuthenticated || Try(Cloud.Delete) is null;

    /// <summary>Looks for another device that went on while this game stayed open.</summary>
    /// <returns>The folder has answered. The game goes on while it makes up its mind.</returns>
    public async Task<bool> LookAgain()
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

    /// <summary>Before the records are loaded.</summary>
    public void Download()
    {
        if (options.CloudFolder is { } folder && folder != Folder) Connect(folder);
        if (IsAuthenticated) TryTakeOther();
    }

    /// <summary>After everything was saved.</summary>
    public void Upload()
    {
        if (!IsAuthenticated) return;
        var failure = Read(out var copy);
        if (failure is not (null or InvalidDataException)) return;
        if (IsUnsettled) News = ECloudNews.None;
        // The next start takes its progress over, or the menu when the player is back there.
        if (copy is not null && IsAhead(copy))
        {
            if (News == ECloudNews.None) News = ECloudNews.IsBehind;
            return;
        }
        var isOther = failure is not null || copy is not null && !OwnPast.Contains(PlayTimeOf(copy));
        if (isOther && Try(Cloud.KeepAside) is not null) return;
        if (isOther) News = ECloudNews.KeptOwn;
        Remember();
        // Out of sight, no frame would, and a killed game would take its own copy for another device's.
        device.WriteNow();
        var own = Keys.Where(device.Has).ToDictionary(static key => key, key => device.GetString(key));
        // The first games look at the form alone, and leave a third one as it is.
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
            // With the folder, whoever puts the kept one back would lose it to the same copy again.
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

    /// <summary>The play times that a progress remembers. All began with none.</summary>
    private static IEnumerable<string> GetPast(string text) => $"0 {text}".Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private void Remember() => device.SetString(PastKey, string.Join(' ', OwnPast.Append(PlayTime).Distinct().TakeLast(LongestPast)));

    private Exception? Read(out Dictionary<string, string>? copy)
    {
        Dictionary<string, string>? found = null;
        var failure = Try(() => found = ReadCloud());
        copy = found;
        return failure;
    }

    /// <summary>An older game would forget what it doesn't know, and write the rest back for all devices.</summary>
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
            // What has become of his play is more important to the player.
            if (News == ECloudNews.None || IsUnsettled) News = reason is NotSupportedException ? ECloudNews.IsOutdated : ECloudNews.Failed;
            return exception is AggregateException { InnerException: { } inner } ? inner : exception;
        }
    }
}
