using Autofac;
using Autofac.Features.ResolveAnything;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Setup;

/// <summary>Creates the systems in the battle's schedule, and adds them to the ECS world.</summary>
public static class BattleSystems
{
    /// <summary>
    /// Registers all systems, but each one only when it is first needed. There are hundreds, and the way to the menu must not wait for
    /// them.
    /// </summary>
    public static void Register(ContainerBuilder builder) => builder.RegisterSource(
        new AnyConcreteTypeNotAlreadyRegisteredSource(static type => type.IsAssignableTo<IInitializer>())
            .WithRegistrationsAs(static system => system.ExternallyOwned()));

    /// <summary>Creates the systems that run in this mode, in the order of the schedule, and adds them to the world.</summary>
    /// <param name="scope">Resolves the services of the battle that the systems ask for.</param>
    public static void AddTo(World world, IComponentContext scope, EBattleMode mode)
    {
        foreach (var entry in BattleSchedule.Entries)
            if (entry.RunsIn(mode)) world.Systems.Add((IInitializer)scope.Resolve(entry.System));
    }
}
