namespace Corvane.Config;

/// <summary>
/// A check of the linter for one part of the content. The linter finds all classes that implement it; their constructors can ask for any
/// table.
/// </summary>
public interface IContentCheck
{
    /// <summary>Returns one line of text for each fault.</summary>
    IEnumerable<string> FindFaults();
}

/// <summary>The path of the folder with the tables, texts and pictures that the linter checks.</summary>
public sealed record ContentFolder(string Path);
