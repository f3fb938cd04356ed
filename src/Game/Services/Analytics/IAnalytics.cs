namespace Corvane.Services.Analytics;

/// <summary>Takes down what happens in the game. Nothing of it leaves the machine.</summary>
public interface IAnalytics
{
    void LogEvent(string eventName, params IEnumerable<(string Key, object? Value)> parameters);
}

/// <summary>For players: their game keeps no log.</summary>
public sealed class NoAnalytics : IAnalytics
{
    public void LogEvent(string eventName, params IEnumerable<(string Key, object? Value)> parameters)
    {
    }
}
