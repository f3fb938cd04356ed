using Autofac;
using Corvane.Data.Features;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Meta.Connection;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Shop.Views;
using Corvane.Services.Sound;
using Corvane.Ui;

namespace Corvane.Meta.Menu;

/// <summary>The menu between the battles.</summary>
public sealed class MenuScene(SoundController sounds, GameCalendar calendar, Errors errors) : IScene
{
    public void Install(ContainerBuilder builder)
    {
        builder.RegisterModule<UiModule>();
        builder.RegisterType<NotInternetMenuListener>().SingleInstance();
        builder.RegisterType<MenuFlow>().SingleInstance();
        // Widgets of the tab bring their news themselves.
        builder.RegisterAssemblyTypes(typeof(MenuScene).Assembly).Where(static type => !type.IsAssignableTo<Behaviour>()).AssignableTo<IMenuNews>().As<IMenuNews>().SingleInstance();
        builder.RegisterAssemblyTypes(typeof(MenuScene).Assembly).AssignableTo<BattleTabWidget>().As<BattleTabWidget>().ExternallyOwned();
        builder.RegisterAssemblyTypes(typeof(MenuScene).Assembly).AssignableTo<ShopSection>().As<ShopSection>().ExternallyOwned();
        builder.RegisterAssemblyTypes(typeof(MenuScene).Assembly).AssignableTo<BaseShopTabController>().As<BaseShopTabController>().ExternallyOwned();
    }

    public Task Begin(ILifetimeScope services)
    {
        calendar.BringUpToDate();
        errors.Forget(nameof(MainScreen), services.Resolve<Screens>().ShowScreenOnMainLayer<MainScreen>());
        services.Resolve<NotInternetMenuListener>().Initialize();
        sounds.PlayMusic(ESoundGroup.MUSIC_MENU, ESound.Menu_Music, reset: false);
        return Task.CompletedTask;
    }
}
