using Autofac;

namespace Corvane.Data.Features;

/// <summary>
/// A part of the game that brings itself along: the program finds this class and makes its services when they are first
/// asked for. What a service does at the start or on a new day it says by its interfaces, such as <see cref="IStartStep"/>.
/// </summary>
public abstract class Feature : Module
{
    /// <summary>They last as long as the game.</summary>
    protected abstract IEnumerable<Type> Services { get; }

    /// <summary>Each scene has its own, because they show screens.</summary>
    protected virtual IEnumerable<Type> SceneServices => [];

    protected override void Load(ContainerBuilder builder)
    {
        foreach (var service in Services) builder.RegisterType(service).AsSelf().AsImplementedInterfaces().SingleInstance();
        foreach (var service in SceneServices) builder.RegisterType(service).InstancePerLifetimeScope();
    }
}
