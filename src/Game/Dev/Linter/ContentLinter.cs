using System.Collections.Concurrent;
using Autofac;
using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine;

namespace Corvane.Dev.Linter;

/// <summary>Checks all content for faults that a player would notice.</summary>
public static class ContentLinter
{
    /// <summary>Logs the faults in the content of the running game. The checks run on another thread, so that they don't delay the start.</summary>
    public static async Task Report(ILogger logger)
    {
        foreach (var fault in await Task.Run(() => FindFaults(GameOptions.ContentFolder))) logger.PrintWarning($"Content: {fault}");
    }

    /// <summary>Finds the faults in the content of a folder.</summary>
    /// <param name="released">The cards that are released. If null, those that have their file in Content.</param>
    /// <returns>One line for each fault.</returns>
    public static IReadOnlyList<string> FindFaults(string contentFolder, ReleasedCards? released = null, ContentFiles? files = null)
    {
        var log = new FaultLog();
        try
        {
            files ??= ContentFiles.All;
            var tables = new ConcurrentDictionary<string, object>();
            var config = GameConfig.Load(
                new TableReader(contentFolder, log) { HasRead = (name, table) => tables[name] = table }, log, released ?? files.Released);
            var builder = new ContainerBuilder();
            builder.RegisterInstance(config);
            builder.RegisterInstance(files);
            builder.RegisterInstance(new ContentFolder(contentFolder));
            builder.RegisterInstance(new WrittenTables(tables));
            builder.RegisterType<ContentNames>().SingleInstance();
            builder.RegisterTables(_ => config);
            foreach (var check in GameTypes.Of<IContentCheck>()) builder.RegisterType(check).As<IContentCheck>();
            using var checks = builder.Build();
            return [.. log.Faults, .. checks.Resolve<IEnumerable<IContentCheck>>().SelectMany(static check => check.FindFaults())];
        }
        catch (Exception exception)
        {
            // If a table can't be read, all that comes after it isn't checked.
            return [.. log.Faults, exception.GetBaseException().Message];
        }
    }

    private sealed class FaultLog : ILogger
    {
        public List<string> Faults { get; } = [];

        public void Print(string text)
        {
        }

        public void PrintWarning(string text) => Faults.Add(text);

        public void PrintError(string text) => Faults.Add(text);
    }
}
