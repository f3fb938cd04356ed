using Autofac;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Engine.Scene;
using Corvane.Meta.Connection;
using Corvane.Meta.Menu.Fingers;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Menu.Scenery;

namespace Corvane.Meta.Menu;

/// <summary>Registers the services of the menu, and all news, finger guides and widgets of other features.</summary>
public sealed class MenuFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(BattleSpoils), typeof(PlayerScenery)];

    protected override IEnumerable<Type> SceneServices => [typeof(MenuFlow), typeof(NotInternetMenuListener)];

    protected override void Load(ContainerBuilder builder)
    {
        base.Load(builder);
        // News that is a widget of the tab is registered as a widget.
        foreach (var news in GameTypes.Of<IMenuNews>().Except(GameTypes.Of<Behaviour>())) builder.RegisterType(news).As<IMenuNews>().InstancePerLifetimeScope();
        foreach (var guide in GameTypes.Of<IFingerGuide>()) builder.RegisterType(guide).As<IFingerGuide>().InstancePerLifetimeScope();
        foreach (var widget in GameTypes.Of<BattleTabWidget>()) builder.RegisterType(widget).As<BattleTabWidget>().ExternallyOwned();
    }
}
