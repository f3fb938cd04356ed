using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Corvane.Ecs;

/// <summary>
/// A thing in a world: a set of components, at most one of a type. It is compared by reference, and "no entity" is null.
/// What is set or removed counts at once; filters follow when the running system has ended.
/// </summary>
[DebuggerDisplay("{ToString(),nq}")]
public sealed class Entity : IDisposable
{
    internal ComponentMask Mask;

    /// <summary>Set while filters may still list the entity for a component, or a life, that it has just lost.</summary>
    internal bool HasLost;

    internal Entity(World world, int id, long order)
    {
        (World, Id, Order) = (world, id, order);
        Mask.Add(ComponentType<Life>.Index);
    }

    /// <summary>Unique among the living entities of a world; used again after the entity's end.</summary>
    public int Id { get; }

    public World? World { get; private set; }

    public bool IsDisposed => World is null;

    /// <summary>Grows from entity to entity.</summary>
    internal long Order { get; }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Has<T>() where T : struct, IComponent => (Mask[ComponentType<T>.Word] & ComponentType<T>.Bit) != 0;

    public bool Has(Type component) => Mask.Has(ComponentType.Of(component).Number);

    /// <summary>The component itself, not a copy. The reference stays good until the component is removed.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref T Get<T>() where T : struct, IComponent
    {
        // A dead entity has no components, so one test finds both mistakes.
        if (!Has<T>()) throw Missing(typeof(T));
        return ref World!.Column<T>()[Id];
    }

    /// <summary>Adds the component or overwrites it.</summary>
    public void Set<T>(in T value) where T : struct, IComponent
    {
        var world = World ?? throw Missing(typeof(T));
        if (!Has<T>())
        {
            Mask[ComponentType<T>.Word] |= ComponentType<T>.Bit;
            world.Filters.Note(Id, ComponentType<T>.Index);
        }
        world.Column<T>()[Id] = value;
    }

    public void Set<T>() where T : struct, IComponent => Set<T>(default);

    /// <summary>Sets a component by its run-time type.</summary>
    public void Set(IComponent boxed) => ComponentType.Of(boxed.GetType()).Set(this, boxed);

    /// <summary>Returns whether the component was there.</summary>
    public bool Remove<T>() where T : struct, IComponent
    {
        if (!Has<T>()) return World is null ? throw Missing(typeof(T)) : false;
        Mask[ComponentType<T>.Word] &= ~ComponentType<T>.Bit;
        HasLost = true;
        World!.Filters.Note(Id, ComponentType<T>.Index);
        World.Column<T>().Clear(Id);
        return true;
    }

    /// <summary>Takes the entity out of its world with all its components. A second call does nothing.</summary>
    public void Dispose()
    {
        if (World is not { } world) return;
        var components = Mask;
        Mask = default;
        HasLost = true;
        World = null;
        world.Release(this, components);
    }

    public override string ToString()
    {
        if (IsDisposed) return $"Entity {Id} (disposed)";
        var names = new List<string>();
        foreach (var type in Mask)
            if (type != ComponentType<Life>.Index) names.Add(ComponentType.Of(type).Type.Name);
        return $"Entity {Id} ({string.Join(", ", names)})";
    }

    private InvalidOperationException Missing(Type component) => IsDisposed
        ? new ObjectDisposedException(nameof(Entity), $"The entity whose {component.Name} is asked for has been disposed.")
        : new InvalidOperationException($"The entity has no {component.Name}.");
}
