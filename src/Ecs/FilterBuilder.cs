namespace Corvane.Ecs;

/// <summary>The description of a filter. Each method returns a new one, so that a description can be kept and extended in several ways.</summary>
public sealed class FilterBuilder
{
    private readonly World _world;
    private readonly ComponentMask _wanted, _refused;

    internal FilterBuilder(World world, ComponentMask wanted = default, ComponentMask refused = default) =>
        (_world, _wanted, _refused) = (world, wanted, refused);

    public FilterBuilder With<T>() where T : struct, IComponent => With(ComponentType<T>.Instance);
    public FilterBuilder With(Type component) => With(ComponentType.Of(component));

    public FilterBuilder Without<T>() where T : struct, IComponent => Without(ComponentType<T>.Instance);
    public FilterBuilder Without(Type component) => Without(ComponentType.Of(component));

    /// <summary>Returns the world's filter with this description. It is the same object each time.</summary>
    public Filter Build() => _world.Filters.Get(_wanted, _refused);

    private FilterBuilder With(ComponentType component) => new(_world, Added(_wanted, _refused, component), _refused);
    private FilterBuilder Without(ComponentType component) => new(_world, _wanted, Added(_refused, _wanted, component));

    private static ComponentMask Added(ComponentMask mask, in ComponentMask opposite, ComponentType component)
    {
        if (opposite.Has(component.Number)) throw new InvalidOperationException($"A filter can't both want and refuse {component.Type.Name}.");
        mask.Add(component.Number);
        return mask;
    }
}
