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
        errors.Guard("The day's news", calendar.BringUpToDate);
        var screens = services.Resolve<Screens>();
        errors.Forget(nameof(MainScreen), ShowMenu(screens));
        // A newcomer follows one voice alone.
        if (tutorial.IsActive) errors.Forget(nameof(MetaTutorialUI), screens.ShowScreenOnTopLayer<MetaTutorialUI>());
        else errors.Guard(nameof(MenuFingers), () => services.Resolve<MenuFingers>().Initialize());
        errors.Guard(nameof(NotInternetMenuListener), () => services.Resolve<NotInternetMenuListener>().Initialize());
        errors.Guard("The menu's music", () => sounds.PlayMusic(ESoundGroup.MUSIC_MENU, ESound.Menu_Music, reset: false));
        return Task.CompletedTask;
    }

    /// <summary>Without its frame nobody could go anywhere. If that can't come, it is tried once more.</summary>
    private async Task ShowMenu(Screens screens)
    {
        try
        {
            await screens.ShowScreenOnMainLayer<MainScreen>();
        }
        catch (Exception exception) when (!errors.ThrowOn)
        {
            errors.Report(nameof(MainScreen), exception);
        }
        if (screens.Screen<MainScreen>() is null) await screens.ShowScreenOnMainLayer<MainScreen>();
    }
}
