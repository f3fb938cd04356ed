namespace Corvane.Engine;

/// <summary>
/// Catches and logs the exceptions of callbacks, so that one that fails doesn't stop the others. The same exception is logged only once. In
/// tests, exceptions are thrown instead, so that none is missed.
/// </summary>
public sealed class Errors(ILogger logger, bool throwOnError = false)
{
    private readonly HashSet<(string Place, string Text)> _known = [];

    /// <summary>
    /// Whether exceptions are thrown instead of logged. For callers that catch exceptions themselves, since <see cref="Guard"/> would
    /// allocate in each frame.
    /// </summary>
    public bool Rethrows => throwOnError;

    /// <summary>Runs an action, and logs the exception if it throws one.</summary>
    /// <param name="place">What is being run, for the log.</param>
    /// <returns>False if the action has thrown an exception.</returns>
    public bool Guard(string place, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception) when (!Rethrows)
        {
            Report(place, exception);
            return false;
        }
    }

    /// <summary>Logs an exception, unless the same one was logged before.</summary>
    public void Report(string place, Exception exception)
    {
        if (_known.Add((place, exception.Message))) logger.PrintError($"{place} -> {exception}");
    }

    /// <summary>Logs the exception of a task that nobody awaits, if it fails.</summary>
    public async void Forget(string place, Task flow)
    {
        try
        {
            await flow;
        }
        catch (Exception exception) when (!Rethrows)
        {
            Report(place, exception);
        }
    }
}
