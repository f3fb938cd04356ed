using Autofac;
using Autofac.Features.ResolveAnything;
using Corvane.Engine.Scene;
using Corvane.Ui.Widgets;

namespace Corvane.Ui;

/// <summary>Registers the services of the interface. Each scene has a canvas and screens of its own.</summary>
public sealed class UiModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<CanvasMenu>().InstancePerLifetimeScope().OnRelease(static menu => menu.Object.Destroy());
        builder.RegisterType<Screens>().InstancePerLifetimeScope();
        builder.RegisterType<CanvasVfx>().InstancePerLifetimeScope();
        builder.RegisterType<ScreenReplaceAnimator>().InstancePerLifetimeScope();
        builder.RegisterType<HurryNote>().SingleInstance().AutoActivate().ExternallyOwned();
        builder.Register<Func<Type, Screen?>>(static context =>
        {
            var scope = context.Resolve<ILifetimeScope>();
            return type => scope.ResolveOptional(type) as Screen;
        }).InstancePerLifetimeScope();
        // Creates screens and the behaviours on them without a registration. They can ask for any service of their scene.
        builder.RegisterSource(new AnyConcreteTypeNotAlreadyRegisteredSource(static type => type.IsAssignableTo<Behaviour>())
            .WithRegistrationsAs(static behaviour => behaviour.ExternallyOwned()));
    }
}
