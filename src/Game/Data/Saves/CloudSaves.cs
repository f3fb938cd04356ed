using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>The player's progress on the servers of a platform that he is signed in to.</summary>
public interface ICloud
{
    /// <summary>Nothing while he is not.</summary>
    KeyValueStore? Store { get; }
}

public sealed class NoCloud : ICloud
{
    public KeyValueStore? Store => null;
}

/// <summary>Of two copies of the progress, the one with more hours of play holds.</summary>
public sealed class CloudSaves(KeyValueStore device, ICloud cloud)
{
    private bool IsCloudNewer => cloud.Store is { } there && device.GetFloat(PlayTimeController.Key) < there.GetFloat(PlayTimeController.Key);

    /// <summary>Before the records are loaded.</summary>
    public void Download()
    {
        if (IsCloudNewer) Copy(cloud.Store!, device);
    }

    public void Upload()
    {
        if (cloud.Store is not { } there || IsCloudNewer) return;
        Copy(device, there);
        there.Write();
    }

    private static void Copy(KeyValueStore from, KeyValueStore to)
    {
        foreach (var key in SavedRecords.Keys.Append(PlayTimeController.Key).Where(from.Has)) to.SetString(key, from.GetString(key));
    }
}
