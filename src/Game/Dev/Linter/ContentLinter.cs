using System.Collections.Concurrent;
using Autofac;
using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine;

namespace Corvane.Dev.Linter;

/// <summary>Walks through all content and tells what a player would stumble over.</summary>
public static class ContentLinter
{
    /// <summary>Tells the faults of the running game's content, without holding up its start.</summary>
    public static async Task Report(ILogger logger)
    {
        foreach (var fault in await Task.Run(() => FindFaults(GameOptions.ContentFolder))) logger.PrintWarning($"Content: {fault}");
    }

    /// <param name="released">By default the cards that have their file in Content.</param>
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
            // A table that cannot be read hides all that comes after it.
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
