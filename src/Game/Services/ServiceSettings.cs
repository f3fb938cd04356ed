using System.Text.Json;
using Corvane.Engine;

namespace Corvane.Services;

/// <summary>
/// Addresses on the internet that the game uses. They are read from settings.json beside the save. The game comes without that file, so it
/// sends nothing to anybody.
/// </summary>
public sealed record ServiceSettings
{
    /// <summary>The server to which events are sent, if the player has agreed. Null to send none.</summary>
    public Uri? AnalyticsAddress { get; init; }

    /// <summary>A key that is sent together with the events, and nowhere else.</summary>
    public string AnalyticsKey { get; init; } = "";

    /// <summary>The page on which players rate the game.</summary>
    public Uri? RateAddress { get; init; }

    public static ServiceSettings Read(string folder, ILogger logger)
    {
        var file = Path.Combine(folder, "settings.json");
        if (!File.Exists(file)) return new();
        try
        {
            // Read as a text, since some editors begin the file with a byte order mark.
            var settings = JsonSerializer.Deserialize<ServiceSettings>(File.ReadAllText(file)) ?? new();
            return settings with { AnalyticsAddress = Check(settings.AnalyticsAddress), RateAddress = Check(settings.RateAddress) };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            // The text of a JSON error may hold a piece of the file, and with it the key.
            logger.PrintError($"{file} cannot be read: {exception.GetType().Name}");
            return new();
        }

        Uri? Check(Uri? address)
        {
            if (address is null
                || address is { IsAbsoluteUri: true } && (address.Scheme == Uri.UriSchemeHttps || address is { IsLoopback: true, Scheme: "http" }))
                return address;
            logger.PrintError($"{file}: {address} is neither https nor on this machine, so it isn't used.");
            return null;
        }
    }

    /// <summary>Leaves out the key, which must not get into a log.</summary>
    public override string ToString() => $"{AnalyticsAddress}";
}
