using Autofac;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Meta.Connection;
using Corvane.Meta.Menu.Fingers;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Shop.Views;
using Corvane.Meta.Tutorial.Menu;
using Corvane.Services.Sound;
using Corvane.Ui;

namespace Corvane.Meta.Menu;

/// <summary>The menu between the battles.</summary>
public sealed class MenuScene(SoundController sounds, GameCalendar calendar, TutorialData tutorial, Errors errors) : IScene
{
    public void Install(ContainerBuilder builder)
    {
        builder.RegisterModule<UiModule>();
        builder.RegisterType<NotInternetMenuListener>().SingleInstance();
        builder.RegisterType<MenuFlow>().SingleInstance();
        // Widgets of the tab bring their news themselves.
        builder.RegisterAssemblyTypes(typeof(MenuScene).Assembly).Where(static type => !type.IsAssignableTo<Behaviour>()).AssignableTo<IMenuNews>().As<IMenuNews>().SingleInstance();
        builder.RegisterAssemblyTypes(typeof(MenuScene).Assembly).AssignableTo<IFingerGuide>().As<IFingerGuide>().SingleInstance();
        builder.RegisterAssemblyTypes(typeof(MenuScene).Assembly).AssignableTo<BattleTabWidget>().As<BattleTabWidget>().ExternallyOwned();
        builder.RegisterAssemblyTypes(typeof(MenuScene).Assembly).AssignableTo<ShopSection>().As<ShopSection>().ExternallyOwned();
        builder.RegisterAssemblyTypes(typeof(MenuScene).Assembly).AssignableTo<BaseShopTabController>().As<BaseShopTabController>().ExternallyOwned();
    }

    public Task Begin(ILifetimeScope services)
    {
        calendar.BringUpToDate();
        var screens = services.Resolve<Screens>();
        errors.Forget(nameof(MainScreen), screens.ShowScreenOnMainLayer<MainScreen>());
        // A newcomer follows one voice alone.
        if (tutorial.IsActive) errors.Forget(nameof(MetaTutorialUI), screens.ShowScreenOnTopLayer<MetaTutorialUI>());
        else services.Resolve<MenuFingers>().Initialize();
        services.Resolve<NotInternetMenuListener>().Initialize();
        sounds.PlayMusic(ESoundGroup.MUSIC_MENU, ESound.Menu_Music, reset: false);
        return Task.CompletedTask;
    }
}
