namespace Corvane.Engine;

/// <summary>Where the game writes what a developer should know.</summary>
public interface ILogger
{
    void Print(string text);

    void PrintWarning(string text);

    void PrintError(string text);
}
