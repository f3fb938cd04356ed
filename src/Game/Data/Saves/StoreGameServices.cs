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
}

/// <summary>
/// Keeps the progress in step with a folder that the player has named. Of two copies, the one with more hours of play holds;
/// if the other one holds play of its own, it is kept aside.
/// </summary>
public sealed class StoreGameServices(
    KeyValueStore device, LocalStorage storage, GameOptions options, Func<string, ICloud> open, ILogger logger)
{
    private const string FolderKey = "cloud_folder", AgreedKey = "cloud_playtime", LineKey = "cloud_line", NewsKey = "cloud_news";

    /// <summary>A drive that doesn't answer must not keep the game waiting.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>The player has connected a folder, or let go of it.</summary>
    public Signal OnAuthChange { get; } = new();

    public string Folder => device.GetString(FolderKey);

    public bool IsAuthenticated => Folder.Length > 0;

    public bool PreviousAuthWasError => News == ECloudNews.Failed;

    /// <summary>Kept until somebody has told the player, also beyond the end of the game.</summary>
    public ECloudNews News
    {
        get => (ECloudNews)device.GetInt(NewsKey);
        set => device.SetInt(NewsKey, (int)value);
    }

    private static IEnumerable<string> Keys => [.. SavedRecords.Keys, PlayTimeController.Key, LineKey];

    private ICloud Cloud => open(Folder);

    private double PlayTime => device.GetNumber(PlayTimeController.Key);

    /// <summary>How long both had played when they were last the same. A copy of another line never was.</summary>
    private double AgreedWith(Dictionary<string, string> copy) =>
        copy.GetValueOrDefault(LineKey, "") == device.GetString(LineKey) ? device.GetNumber(AgreedKey) : 0;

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
    public void DeleteCopy()
    {
        if (IsAuthenticated) Try(Cloud.Delete);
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
        Dictionary<string, string>? copy = null;
        var failure = Try(() => copy = Cloud.Read());
        if (failure is not (null or InvalidDataException)) return;
        // Another device is ahead. The next start takes its progress over.
        if (copy is not null && PlayTimeOf(copy) > PlayTime) return;
        var isOther = failure is not null || copy is not null && PlayTimeOf(copy) > AgreedWith(copy);
        // Nobody knows whose play a copy held that is damaged or has gone, so this one doesn't go on with it.
        if (copy is null) device.SetString(LineKey, Guid.NewGuid().ToString("N"));
        var own = Keys.Where(device.Has).ToDictionary(static key => key, key => device.GetString(key));
        failure = Try(() =>
        {
            if (isOther) Cloud.KeepAside();
            Cloud.Write(own);
        });
        if (failure is not null) return;
        if (isOther) News = ECloudNews.KeptOwn;
        else if (News == ECloudNews.Failed) News = ECloudNews.None;
        device.SetNumber(AgreedKey, PlayTime);
        // Out of sight, no frame would, and a killed game would take its own copy for another device's.
        device.WriteNow();
    }

    private static double PlayTimeOf(Dictionary<string, string> copy) =>
        double.TryParse(copy.GetValueOrDefault(PlayTimeController.Key), CultureInfo.InvariantCulture, out var hours) ? hours : 0;

    private void Connect(string folder)
    {
        device.SetString(FolderKey, folder);
        News = ECloudNews.None;
    }

    private bool TryTakeOther()
    {
        Dictionary<string, string>? copy = null;
        if (Try(() => copy = Cloud.Read()) is not null || copy is null || PlayTimeOf(copy) <= PlayTime) return false;
        if (PlayTime > AgreedWith(copy))
        {
            device.KeepAside();
            News = ECloudNews.TookOther;
        }
        foreach (var key in Keys)
        {
            if (copy.TryGetValue(key, out var text)) device.SetString(key, text);
            else device.Delete(key);
        }
        device.SetNumber(AgreedKey, PlayTime);
        return true;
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
            News = ECloudNews.Failed;
            return exception is AggregateException { InnerException: { } inner } ? inner : exception;
        }
    }
}
