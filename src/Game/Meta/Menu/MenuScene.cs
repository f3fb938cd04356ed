using Autofac;
using Corvane.Engine;
using Corvane.Meta.Connection;
using Corvane.Services.Sound;
using Corvane.Ui;

namespace Corvane.Meta.Menu;

/// <summary>The menu between the battles.</summary>
public sealed class MenuScene(SoundController sounds, Errors errors) : IScene
{
    public void Install(ContainerBuilder builder)
    {
        builder.RegisterModule<UiModule>();
        builder.RegisterType<NotInternetMenuListener>().SingleInstance();
    }

    public Task Begin(ILifetimeScope services)
    {
        errors.Forget(nameof(MainScreen), services.Resolve<Screens>().ShowScreenOnMainLayer<MainScreen>());
        services.Resolve<NotInternetMenuListener>().Initialize();
        sounds.PlayMusic(ESoundGroup.MUSIC_MENU, ESound.Menu_Music, reset: false);
        return Task.CompletedTask;
    }
}
