using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>What trees read of their battle while they are built. One a battle.</summary>
public sealed class ConstructorStorage
{
    public required World World { get; init; }

    /// <summary>The battle's dice.</summary>
    public required Random Random { get; init; }

    public required TreeLog Log { get; init; }
}
