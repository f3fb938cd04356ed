using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Makes the value of one component while a tree is built.</summary>
public interface IComponentConfig
{
    /// <summary>The key by which the component operations find this component.</summary>
    Type GetComponentType();

    IComponent Build(IBuildContext context);
}
