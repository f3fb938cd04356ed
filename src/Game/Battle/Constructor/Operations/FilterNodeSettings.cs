using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Describes a filter for entities: they have all components in <see cref="With"/> and none of those in <see cref="Without"/>.</summary>
public sealed class FilterNodeSettings
{
    public Type[] With { get; init; } = [];
    public Type[] Without { get; init; } = [];

    public Filter GetFilter(World world)
    {
        if (With.Length + Without.Length == 0) throw new InvalidOperationException("The filter names no component.");

        var filter = world.Filter;
        foreach (var component in With)
        {
            ComponentRegistry.Demand(component, ComponentOps.With);
            filter = filter.With(component);
        }
        foreach (var component in Without)
        {
            ComponentRegistry.Demand(component, ComponentOps.Without);
            filter = filter.Without(component);
        }
        return filter.Build();
    }
}
