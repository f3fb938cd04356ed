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

/// <summary>The scene of the menu, in which the player is between his battles.</summary>
public sealed class MenuScene(SoundController sounds, GameCalendar calendar, TutorialData tutorial, Errors errors) : IScene
{
    public Task Begin(ILifetimeScope services)
    {
        errors.Guard("The day's news", calendar.BringUpToDate);
        var screens = services.Resolve<Screens>();
        // Without this screen, the menu is useless, so an error must not be ignored.
        if (screens.ShowScreenOnMainLayerImmediate<MainScreen>() is not { IsClosing: false }) throw new InvalidOperationException("The menu can't open.");
        // During the tutorial, its own hints take the place of the fingers.
        if (tutorial.IsActive) errors.Forget(nameof(MetaTutorialUI), screens.ShowScreenOnTopLayer<MetaTutorialUI>());
        else errors.Guard(nameof(MenuFingers), () => services.Resolve<MenuFingers>().Initialize());
        errors.Guard(nameof(NotInternetMenuListener), () => services.Resolve<NotInternetMenuListener>().Initialize());
        errors.Guard("The menu's music", () => sounds.PlayMusic(ESoundGroup.MUSIC_MENU, ESound.Menu_Music, reset: false));
        return Task.CompletedTask;
    }
}
