using Autofac;

namespace Corvane.Data.Features;

/// <summary>
/// A part of the game that registers its own services. The program finds all classes that derive from this one. A service that has
/// something to do at the start or on a new day implements an interface for it, such as <see cref="IStartStep"/>.
/// </summary>
public abstract class Feature : Module
{
    /// <summary>The services of which there is one for the whole game. Each is created when it is first needed.</summary>
    protected abstract IEnumerable<Type> Services { get; }

    /// <summary>The services of which each scene has its own, because they open screens in it.</summary>
    protected virtual IEnumerable<Type> SceneServices => [];

    protected override void Load(ContainerBuilder builder)
    {
        foreach (var service in Services) builder.RegisterType(service).AsSelf().AsImplementedInterfaces().SingleInstance();
        foreach (var service in SceneServices) builder.RegisterType(service).InstancePerLifetimeScope();
    }
}
