using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A component with the values written here. Lists and sets in it would be shared by all who get it, so leave them empty.</summary>
public sealed class ComponentConfig(IComponent component) : IComponentConfig
{
    public IComponent Build(IBuildContext context) => component;
}

/// <summary>Several components that are put on an entity all at once.</summary>
public sealed class InstallPackConfig(params IComponentConfig[] components) : IComponentConfig
{
    public IComponent Build(IBuildContext context) =>
        new InstallPack { Components = Array.ConvertAll(components, component => component.Build(context)) };
}
