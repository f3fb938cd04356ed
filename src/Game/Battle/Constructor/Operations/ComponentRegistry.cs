using System.Collections.Concurrent;
using System.Reflection;
using Corvane.Battle.Components;

namespace Corvane.Battle.Constructor;

/// <summary>Checks what trees do with components. Each component lists in its <see cref="OpsAttribute"/> what it allows.</summary>
public static class ComponentRegistry
{
    // Trees are built for every unit, so attributes are read only once.
    private static readonly ConcurrentDictionary<Type, ComponentOps> Known = [];

    private static ComponentOps OpsOf(Type component) =>
        Known.GetOrAdd(component, static type => type.GetCustomAttribute<OpsAttribute>()?.Ops ?? ComponentOps.None);

    /// <summary>Throws an exception if trees may use the component in none of these ways.</summary>
    public static void Demand(Type component, ComponentOps ops)
    {
        if ((OpsOf(component) & ops) == 0)
            throw new ArgumentException($"{component.Name} is not open to {ops}: trees may do with it only what its [Ops] list.");
    }
}
