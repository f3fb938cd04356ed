namespace Corvane.Engine;

/// <summary>Writes messages for developers, for example to the console or to a file.</summary>
public interface ILogger
{
    void Print(string text);

    void PrintWarning(string text);

    void PrintError(string text);
}
