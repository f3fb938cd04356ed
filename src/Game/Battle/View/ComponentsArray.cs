using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>Components that a projectile's scene object brings along for the projectile's entity.</summary>
public sealed class ComponentsArray(params IReadOnlyList<IComponent> components) : Behaviour
{
    public IReadOnlyList<IComponent> Components => components;
}
