using Autofac;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Setup;

/// <summary>Makes the entries of the battle's schedule, each with its services, and hands them to the world.</summary>
public static class BattleSystems
{
    private static readonly Dictionary<string, Type> Classes = typeof(BattleSystems).Assembly.GetTypes()
        .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IInitializer)))
        .ToDictionary(type => type.Name);

    /// <summary>Entries of the schedule that have no class: they belong to parts of the game that don't exist.</summary>
    public static IEnumerable<string> Missing => BattleSchedule.Entries.Select(entry => entry.Name).Where(name => !Classes.ContainsKey(name));

    /// <summary>Systems that would never run.</summary>
    public static IEnumerable<string> Unscheduled => Classes.Keys.Except(BattleSchedule.Entries.Select(entry => entry.Name));

    public static void Register(ContainerBuilder builder)
    {
        foreach (var type in Classes.Values) builder.RegisterType(type).AsSelf().ExternallyOwned();
    }

    /// <param name="scope">The battle's scope: it holds the services that the entries ask for.</param>
    public static void AddTo(World world, IComponentContext scope, EBattleMode mode)
    {
        foreach (var entry in BattleSchedule.Entries)
            if (entry.RunsIn(mode) && Classes.TryGetValue(entry.Name, out var type)) world.Systems.Add((IInitializer)scope.Resolve(type));
    }
}
