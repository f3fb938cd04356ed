using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>What a projectile's entity gets from the object that is seen of it.</summary>
public sealed class ComponentsArray(params IReadOnlyList<IComponent> components) : Behaviour
{
    public IReadOnlyList<IComponent> Components => components;
}
