using Autofac;
using Autofac.Features.ResolveAnything;
using Corvane.Ecs;

namespace Corvane.Battle.Setup;

/// <summary>Creates the systems of a battle, and adds them to the ECS world.</summary>
public static class BattleSystems
{
    /// <summary>
    /// Registers all systems, but each one only when it is first needed. There are hundreds, and the way to the menu must not wait for
    /// them.
    /// </summary>
    public static void Register(ContainerBuilder builder) => builder.RegisterSource(
        new AnyConcreteTypeNotAlreadyRegisteredSource(static type => type.IsAssignableTo<IInitializer>())
            .WithRegistrationsAs(static system => system.ExternallyOwned()));

    /// <summary>Creates systems, and adds them to the world in the same order.</summary>
    /// <param name="scope">Resolves the services of the battle that the systems ask for.</param>
    public static void AddTo(World world, IComponentContext scope, IEnumerable<Type> systems)
    {
        foreach (var system in systems) world.Systems.Add((IInitializer)scope.Resolve(system));
    }
}
