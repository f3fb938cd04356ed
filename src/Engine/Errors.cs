namespace Corvane.Engine;

/// <summary>
/// Keeps one failing callback from stopping the others: its exception is logged once for each place and text.
/// Tests throw on, so that no error hides.
/// </summary>
public sealed class Errors(ILogger logger, bool throwOnError = false)
{
    private readonly HashSet<(string Place, string Text)> _known = [];

    /// <summary>For callers that must not allocate and catch by themselves.</summary>
    public bool ThrowOn => throwOnError;

    /// <returns>Whether it went well.</returns>
    public bool Guard(string place, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception) when (!ThrowOn)
        {
            Report(place, exception);
            return false;
        }
    }

    public void Report(string place, Exception exception)
    {
        if (_known.Add((place, exception.Message))) logger.PrintError($"{place} -> {exception}");
    }

    /// <summary>Watches a flow that nobody awaits.</summary>
    public async void Forget(string place, Task flow)
    {
        try
        {
            await flow;
        }
        catch (Exception exception) when (!ThrowOn)
        {
            Report(place, exception);
        }
    }
}
