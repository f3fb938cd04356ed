using System.Text.Json;
using Corvane.Engine;

namespace Corvane.Services;

/// <summary>
/// What whoever runs the game writes into settings.json beside the save. The game itself comes with no address, so it sends
/// nothing to anybody.
/// </summary>
public sealed record ServiceSettings
{
    /// <summary>Where events go, if the player agrees.</summary>
    public Uri? AnalyticsAddress { get; init; }

    /// <summary>Goes with them, and nowhere else.</summary>
    public string AnalyticsKey { get; init; } = "";

    /// <summary>The page on which players rate the game.</summary>
    public Uri? RateAddress { get; init; }

    public static ServiceSettings Read(string folder, ILogger logger)
    {
        var file = Path.Combine(folder, "settings.json");
        if (!File.Exists(file)) return new();
        try
        {
            // As a text, since some editors put a mark before it.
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

    /// <summary>Without the key, which belongs in no log.</summary>
    public override string ToString() => $"{AnalyticsAddress}";
}
