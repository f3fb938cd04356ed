using Autofac;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Meta.Connection;
using Corvane.Meta.Menu.Fingers;
using Corvane.Meta.Tutorial.Menu;
using Corvane.Services.Sound;
using Corvane.Ui;

namespace Corvane.Meta.Menu;

/// <summary>The menu between the battles.</summary>
public sealed class MenuScene(SoundController sounds, GameCalendar calendar, TutorialData tutorial, Errors errors) : IScene
{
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
