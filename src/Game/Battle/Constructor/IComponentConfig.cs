using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A component as it is written in content. Each build makes the value that entities get.</summary>
public interface IComponentConfig
{
    IComponent Build(IBuildContext context);
}
