namespace Corvane.Services.Analytics;

/// <summary>Takes down what happens in the game. No error in it reaches the game.</summary>
public interface IAnalytics
{
    void LogEvent(string eventName, params IEnumerable<(string Key, object? Value)> parameters);
}

/// <summary>Where events go.</summary>
public interface IAnalyticsSink
{
    /// <summary>Nothing is taken down for whoever doesn't want it.</summary>
    bool IsOpen { get; }

    void Take(string eventName, IReadOnlyDictionary<string, object?> parameters);
}

/// <summary>What a value is called in events, where that is not its name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AnalyticsNameAttribute(string name) : Attribute
{
    public string Name => name;
}
