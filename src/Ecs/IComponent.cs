namespace Corvane.Ecs;

/// <summary>Marks the structs that entities can carry. An <see cref="IDisposable"/> one is disposed when it leaves its entity.</summary>
#pragma warning disable CA1040 // The marker keeps other structs from being set by mistake.
public interface IComponent;
#pragma warning restore CA1040

/// <summary>What every entity has from its creation to its end.</summary>
internal struct Life : IComponent;
