using Corvane.Engine;

namespace Corvane.Battle.Constructor;

/// <summary>The log for trees. Since they run every frame, the same error or warning is written only once.</summary>
public sealed class TreeLog(ILogger logger)
{
    private readonly HashSet<string> _said = [];

    public void Error(string text)
    {
        if (_said.Add(text)) logger.PrintError(text);
    }

    /// <summary>Writes the text of a debug step, each time. It is logged as an error, so that it can't be overlooked.</summary>
    public void Trace(string text) => logger.PrintError(text);

    /// <summary>Writes a plain message, each time.</summary>
    public void Tell(string text) => logger.Print(text);

    public void Warning(string text)
    {
        if (_said.Add(text)) logger.PrintWarning(text);
    }
}
