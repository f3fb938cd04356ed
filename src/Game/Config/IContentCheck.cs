namespace Corvane.Config;

/// <summary>Looks at one side of the content. The linter finds each of them, and hands in the tables that it asks for.</summary>
public interface IContentCheck
{
    /// <returns>One line for each fault.</returns>
    IEnumerable<string> FindFaults();
}

/// <summary>Where the tables, texts and pictures lie.</summary>
public sealed record ContentFolder(string Path);
