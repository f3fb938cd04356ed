using Autofac;
using Autofac.Features.ResolveAnything;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Setup;

/// <summary>Makes the entries of the battle's schedule, each with its services, and hands them to the world.</summary>
public static class BattleSystems
{
    /// <summary>Hundreds of them, which the way to the menu doesn't wait for.</summary>
    public static void Register(ContainerBuilder builder) => builder.RegisterSource(
        new AnyConcreteTypeNotAlreadyRegisteredSource(static type => type.IsAssignableTo<IInitializer>())
            .WithRegistrationsAs(static system => system.ExternallyOwned()));

    /// <param name="scope">The battle's scope: it holds the services that the entries ask for.</param>
    public static void AddTo(World world, IComponentContext scope, EBattleMode mode)
    {
        foreach (var entry in BattleSchedule.Entries)
            if (entry.RunsIn(mode)) world.Systems.Add((IInitializer)scope.Resolve(entry.System));
    }
}
