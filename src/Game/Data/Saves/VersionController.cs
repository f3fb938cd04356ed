/*
 * Takes an empty stored version as the sign of a first start; IsFirstLaunch stays false until
 * HandleFirstLaunch has run.
 */
using Corvane.Data.Records;

namespace Corvane.Data.Saves;

/// <summary>How this start relates to the one before.</summary>
public sealed class VersionController(ApplicationLaunchData launch, LocalStorage storage)
{
    public static string ApplicationVersion { get; } = typeof(VersionController).Assembly.GetName().Version!.ToString(3);

    public bool IsFirstLaunch { get; private set; }

    public void HandleFirstLaunch()
    {
        // Must come before the next line, which fills the version in.
        IsFirstLaunch = launch.LastLaunchVersion.Length == 0;
        launch.LastLaunchVersion = ApplicationVersion;
        storage.Save(launch);
    }
}
