using Autofac;
using Corvane.Data.Features;
using Corvane.Engine.Scene;
using Corvane.Meta.Connection;
using Corvane.Meta.Menu.Fingers;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Menu.Scenery;

namespace Corvane.Meta.Menu;

/// <summary>What the menu remembers while battles are played, and all that joins it.</summary>
public sealed class MenuFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(ArrivingRewards), typeof(PlaceOfPlayer)];

    protected override IEnumerable<Type> SceneServices => [typeof(MenuFlow), typeof(NotInternetMenuListener)];

    protected override void Load(ContainerBuilder builder)
    {
        base.Load(builder);
        var types = typeof(MenuFeature).Assembly.GetTypes();
        // Widgets of the tab bring their news themselves.
        builder.RegisterTypes(types).Where(static type => !type.IsAssignableTo<Behaviour>()).AssignableTo<IMenuNews>().As<IMenuNews>().InstancePerLifetimeScope();
        builder.RegisterTypes(types).AssignableTo<IFingerGuide>().As<IFingerGuide>().InstancePerLifetimeScope();
        builder.RegisterTypes(types).AssignableTo<BattleTabWidget>().As<BattleTabWidget>().ExternallyOwned();
    }
}
