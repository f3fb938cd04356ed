using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A component with fixed values. All entities that get it share its lists and sets, so leave those empty.</summary>
public sealed class ComponentConfig(IComponent component) : IComponentConfig
{
    public IComponent Build(IBuildContext context) => component;
}

/// <summary>Several components in an <see cref="InstallPack"/>, from which another entity gets them all at once.</summary>
public sealed class InstallPackConfig(params IComponentConfig[] components) : IComponentConfig
{
    public IComponent Build(IBuildContext context) =>
        new InstallPack { Components = Array.ConvertAll(components, component => component.Build(context)) };
}
