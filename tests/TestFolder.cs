namespace Corvane.Tests;

/// <summary>Each test has a folder of its own. All of them go when the tests end.</summary>
internal static class TestFolder
{
    private static readonly DirectoryInfo All = Directory.CreateTempSubdirectory("corvane-tests-");

    static TestFolder() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => All.Delete(recursive: true);

    public static string Create() => All.CreateSubdirectory(Guid.NewGuid().ToString("N")).FullName;
}
