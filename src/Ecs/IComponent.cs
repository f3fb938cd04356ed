namespace Corvane.Ecs;

/// <summary>
/// Marks a struct that can be a component of entities. If it is <see cref="IDisposable"/>, it is disposed of when it is removed from its
/// entity.
/// </summary>
#pragma warning disable CA1040 // The marker keeps other structs from being set by mistake.
public interface IComponent;
#pragma warning restore CA1040

/// <summary>A component that every entity has until it is disposed of. Filters that want no other component find entities by it.</summary>
internal struct Life : IComponent;
