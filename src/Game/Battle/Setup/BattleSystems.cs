using Autofac;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Setup;

/// <summary>Makes the entries of the battle's schedule, each with its services, and hands them to the world.</summary>
public static class BattleSystems
{
    public static void Register(ContainerBuilder builder)
    {
        foreach (var entry in BattleSchedule.Entries) builder.RegisterType(entry.System).AsSelf().ExternallyOwned();
    }

    /// <param name="scope">The battle's scope: it holds the services that the entries ask for.</param>
    public static void AddTo(World world, IComponentContext scope, EBattleMode mode)
    {
        foreach (var entry in BattleSchedule.Entries)
            if (entry.RunsIn(mode)) world.Systems.Add((IInitializer)scope.Resolve(entry.System));
    }
}
