using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Makes the value of one component while a tree is built.</summary>
public interface IComponentConfig
{
    IComponent Build(IBuildContext context);
}
