namespace Corvane.Tests;

/// <summary>Creates an empty folder for each test that needs one. When all tests have ended, it deletes them.</summary>
public sealed class TestFolder : IDisposable
{
    private static readonly DirectoryInfo All = Directory.CreateTempSubdirectory("corvane-tests-");

    public static string Create() => All.CreateSubdirectory(Guid.NewGuid().ToString("N")).FullName;

    public void Dispose() => All.Delete(recursive: true);
}
