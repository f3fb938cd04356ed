namespace Corvane.Tests;

/// <summary>Each test has a folder of its own. All of them go with this, when the tests end.</summary>
public sealed class TestFolder : IDisposable
{
    private static readonly DirectoryInfo All = Directory.CreateTempSubdirectory("corvane-tests-");

    public static string Create() => All.CreateSubdirectory(Guid.NewGuid().ToString("N")).FullName;

    public void Dispose() => All.Delete(recursive: true);
}
