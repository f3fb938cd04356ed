/*
 * Builds the settings popup from four rows with a control each, a note, the button for deleting
 * and the account's id. The switches change the shared settings at once, but only in memory; they
 * are written to storage when the popup is destroyed. The other screens are opened without waiting
 * for them, through Stage.Errors.Forget.
 */
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Menu;

/// <summary>Sound, music, language, and what becomes of the player's data.</summary>
public sealed class SettingsScreen(ApplicationSettingsData settings, PlayerAccountData account, LocalStorage storage) : FramedPopup(900, 1130)
{
    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("SETTINGS_TITLE");
        // The button carries the name of the current language, read when the content is composed.
        var language = new Button(new(Texts.Current.DisplayName) { Tones = Palette.Blue, Lip = 10, TextSize = 40 }, () => Stage.Errors.Forget(nameof(LanguagesScreen), OpenSubScreen<LanguagesScreen>()));
        var privacy = new Button(new(Text("BUTTON_OPEN")) { Tones = Palette.Blue, Lip = 10, TextSize = 40 }, ShowPrivacy);
        var delete = new Button(new(Text("SETTINGS_DELETE")) { Tones = Palette.Red, Lip = 10, TextSize = 38 }, AskToDelete);
        return
        [
            Row(0, "ui/sound", "SETTINGS_SOUND", new("Switch sound", Rect.At(610, 29, 150, 72)) { Follow(settings.SoundEnable) }),
            Row(1, "ui/music", "SETTINGS_MUSIC", new("Switch music", Rect.At(610, 29, 150, 72)) { Follow(settings.MusicEnable) }),
            Row(2, "ui/language", "SETTINGS_LANGUAGE", new("Choose language", Rect.At(430, 20, 340, 82)) { language }),
            Row(3, "ui/profile", "SETTINGS_PRIVACY", new("Read privacy", Rect.At(430, 20, 340, 82)) { privacy }),
            Parts.Sentence(Rect.At(60, 762, 780, 80), Text("SETTINGS_CLOUD"), Lettering.Plain(34, Palette.SecondaryText)),
            new("Delete", Rect.At(220, 862, 460, 96)) { delete },
            Parts.Text(Rect.At(60, 1010, 780, 50), $"{Text("SETTINGS_ID")}: {account.ShortAccountId}", Lettering.Plain(30, Palette.SecondaryText)),
        ];
    }

    protected override void OnDestroyed()
    {
        // The one place here that saves the settings, so several taps on a switch cost a single
        // write.
        storage.Save(settings);
        base.OnDestroyed();
    }

    private SceneObject Row(int line, string picture, string key, SceneObject control) =>
        Parts.Show(Rect.At(50, 90 + line * 160, 800, 132), new RowLook(),
            Parts.Picture(Rect.At(26, 26, 80, 80), picture),
            Parts.Text(Rect.At(130, 38, 300, 56), Text(key), Lettering.Value(42), TextAlign.Left),
            control);

    private Switch Follow(ReactiveProperty<bool> setting)
    {
        var toggle = new Switch();
        // A tap changes only the setting. The switch turns through the subscription below, so it
        // also follows changes made elsewhere.
        toggle.Clicked += () => setting.Value = !setting.Value;
        // A reactive property sends its current value on subscribing, which sets the switch right
        // from the start.
        Keep(setting.Subscribe(on => toggle.IsOn = on));
        return toggle;
    }

    /// <summary>
    /// Both texts are asked for with LocalizationManager.Start, unlike the other texts of this
    /// screen.
    /// </summary>
    private void ShowPrivacy() => Stage.Errors.Forget(nameof(ShowPrivacy), OpenSubScreen<NoticeScreen>(notice => notice.Initialize(
        Texts.GetLocalization("PRIVACY_TITLE", LocalizationManager.Start), Texts.GetLocalization("PRIVACY_TEXT", LocalizationManager.Start))));

    /// <summary>
    /// Deletes nothing itself: the dialog gets the deletion as a callback, which clears the storage
    /// and then closes the window.
    /// </summary>
    private void AskToDelete() => Stage.Errors.Forget(nameof(AskToDelete), OpenSubScreen<DialogScreen>(dialog => dialog.Initialize(
        Text("SETTINGS_DELETE"), Texts.GetLocalization("SETTINGS_SAVES_DELETE_TEXT_KEY"), () =>
        {
            storage.ClearAllData();
            Window.Close();
        }, isLoss: true)));
}
