namespace Corvane.Services.Analytics;

/// <summary>Logs events of the game. Never throws an exception.</summary>
public interface IAnalytics
{
    void LogEvent(string eventName, params IEnumerable<(string Key, object? Value)> parameters);
}

/// <summary>A destination for events, such as a server or a file.</summary>
public interface IAnalyticsSink
{
    /// <summary>Whether events are accepted. They aren't, for example, if the player hasn't agreed.</summary>
    bool IsOpen { get; }

    void Take(string eventName, IReadOnlyDictionary<string, object?> parameters);
}

/// <summary>The name of an enum value in events, if it isn't the one in the code.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AnalyticsNameAttribute(string name) : Attribute
{
    public string Name => name;
}
