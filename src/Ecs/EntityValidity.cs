using System.Diagnostics.CodeAnalysis;

namespace Corvane.Ecs;

public static class EntityValidity
{
    /// <summary>Whether the entity isn't null and hasn't been disposed of.</summary>
    public static bool IsValid([NotNullWhen(true)] this Entity? entity) => entity is { IsDisposed: false };
}
