using Autofac;
using Corvane.Data;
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
    protected override IEnumerable<Type> Services => [typeof(BattleSpoils), typeof(PlaceOfPlayer)];

    protected override IEnumerable<Type> SceneServices => [typeof(MenuFlow), typeof(NotInternetMenuListener)];

    protected override void Load(ContainerBuilder builder)
    {
        base.Load(builder);
        // Widgets of the tab bring their news themselves.
        foreach (var news in GameTypes.Of<IMenuNews>().Except(GameTypes.Of<Behaviour>())) builder.RegisterType(news).As<IMenuNews>().InstancePerLifetimeScope();
        foreach (var guide in GameTypes.Of<IFingerGuide>()) builder.RegisterType(guide).As<IFingerGuide>().InstancePerLifetimeScope();
        foreach (var widget in GameTypes.Of<BattleTabWidget>()) builder.RegisterType(widget).As<BattleTabWidget>().ExternallyOwned();
    }
}
