using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Corvane.Ecs;

/// <summary>
/// A thing in a world, such as a tower or a shot. It consists of components, at most one of each type. When one is set or removed, the
/// entity changes at once, but filters only after the running system has ended.
/// </summary>
[DebuggerDisplay("{ToString(),nq}")]
public sealed class Entity : IDisposable
{
    internal ComponentMask Mask;

    /// <summary>Whether the entity has just lost a component or was disposed of, so that filters may still contain it by mistake.</summary>
    internal bool HasLost;

    internal Entity(World world, int id, long order)
    {
        (World, Id, Order) = (world, id, order);
        Mask.Add(ComponentType<Life>.Index);
    }

    /// <summary>A number that no other living entity of the world has. After this entity's end, a new one may get it.</summary>
    public int Id { get; }

    public World? World { get; private set; }

    public bool IsDisposed => World is null;

    /// <summary>How many entities were created in the world before this one.</summary>
    internal long Order { get; }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Has<T>() where T : struct, IComponent => (Mask[ComponentType<T>.Word] & ComponentType<T>.Bit) != 0;

    public bool Has(Type component) => Mask.Has(ComponentType.Of(component).Number);

    /// <summary>
    /// A reference to the component, not a copy. It stays valid until the component is removed. Throws an exception if the entity has no
    /// such component.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref T Get<T>() where T : struct, IComponent
    {
        // A dead entity has no components, so one test finds both mistakes.
        if (!Has<T>()) throw Missing(typeof(T));
        return ref World!.Column<T>()[Id];
    }

    /// <summary>Adds the component, or overwrites it if there is one.</summary>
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

    /// <summary>Adds or overwrites the component whose type is the run-time type of the value.</summary>
    public void Set(IComponent boxed) => ComponentType.Of(boxed.GetType()).Set(this, boxed);

    /// <summary>Removes the component. Does nothing if there is none.</summary>
    /// <returns>Whether the entity had the component.</returns>
    public bool Remove<T>() where T : struct, IComponent
    {
        if (!Has<T>()) return World is null ? throw Missing(typeof(T)) : false;
        Mask[ComponentType<T>.Word] &= ~ComponentType<T>.Bit;
        HasLost = true;
        World!.Filters.Note(Id, ComponentType<T>.Index);
        World.Column<T>().Clear(Id);
        return true;
    }

    /// <summary>Removes the entity from its world, with all its components. A second call does nothing.</summary>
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
