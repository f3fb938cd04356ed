using Corvane.Engine;

namespace Corvane.Battle.Constructor;

/// <summary>Says once, not every frame, what is wrong with a tree.</summary>
public sealed class TreeLog(ILogger logger)
{
    private readonly HashSet<string> _said = [];

    public void Error(string text)
    {
        if (_said.Add(text)) logger.PrintError(text);
    }

    /// <summary>Writes what a developer has asked for, each time.</summary>
    public void Trace(string text) => logger.PrintError(text);

    /// <summary>Writes what a developer may want to know, each time.</summary>
    public void Tell(string text) => logger.Print(text);

    public void Warning(string text)
    {
        if (_said.Add(text)) logger.PrintWarning(text);
    }
}
