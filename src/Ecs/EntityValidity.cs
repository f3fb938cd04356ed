using System.Diagnostics.CodeAnalysis;

namespace Corvane.Ecs;

public static class EntityValidity
{
    /// <summary>Whether there is an entity and it still lives in a world. Safe to ask of any reference, however old.</summary>
    public static bool IsValid([NotNullWhen(true)] this Entity? entity) => entity is { IsDisposed: false };
}
