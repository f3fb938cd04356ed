using Autofac;
using Autofac.Features.ResolveAnything;
using Corvane.Engine.Scene;
using Corvane.Ui.Widgets;

namespace Corvane.Ui;

/// <summary>The interface of one scene: each scope has its own canvas and screens.</summary>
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
        // Screens and whatever they are made of can ask for any service of their scene.
        builder.RegisterSource(new AnyConcreteTypeNotAlreadyRegisteredSource(static type => type.IsAssignableTo<Behaviour>())
            .WithRegistrationsAs(static behaviour => behaviour.ExternallyOwned()));
    }
}
