/*
 * Builds the settings popup from top to bottom and sizes it to fit. ComposeContent and Row share
 * _end, the height at which the next row begins, and OnAwake takes its final value as the popup's
 * height. Switches go through Follow, which links a reactive setting to the record it is saved
 * with. The other rows open further popups above this one. Deleting the progress asks first, then
 * removes the cloud copy before the local data.
 */
using System.Numerics;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Settings;

/// <summary>The popup with all settings: sound, language, reminders, the cloud folder, legal texts and deleting the progress.</summary>
public sealed class SettingsScreen(
    ApplicationSettingsData settings,
    TutorialData tutorial,
    PlayerAccountData account,
    PlayerRank ratings,
    StoreGameServices cloud,
    CMPController consent,
    CloudSettingsPanel cloudPanel,
    LocalStorage storage) : FramedPopup(940, 0)
{
    /// <summary>
    /// Pitch is the height of a row plus a gap of 20.
    /// </summary>
    private const float RowHeight = 118, Pitch = 138;

    /// <summary>From this rank on, there are no hints in battles, and no setting for them.</summary>
    private const int FirstRankWithoutHints = 3;

    /// <summary>
    /// Moves down while the content is composed, so the order of the statements there is the order
    /// on the screen. Each part has to add its own height and gap after it is placed. Nothing sets
    /// it back, so the content can be composed just once per screen.
    /// </summary>
    private float _end = 104;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("SETTINGS_TITLE");
        yield return Half(0, "ui/sound", "Switch sound", settings.SoundEnable, settings);
        yield return Half(1, "ui/music", "Switch music", settings.MusicEnable, settings);
        // Half doesn't move _end, because both halves stand side by side at the same height.
        _end += Pitch;
        yield return Row("ui/language", "SETTINGS_LANGUAGE", Button("Choose language", Texts.Current.DisplayName, () => OpenAbove<LanguagesScreen>()));
        yield return Row(
            "ui/notifications", "SETTINGS_NOTIFICATIONS", Button("Choose reminders", Text("NOTIFY_CHANGE"), () => OpenAbove<NotificationSettingsScreen>()));
        // Ranks 0 to 2 see the row. Without it, _end doesn't move and everything below comes up by
        // 138.
        if (ratings.MaxRank < FirstRankWithoutHints)
            yield return Row("ui/info", "SETTINGS_HINTS", new("Switch hints", Rect.At(650, 24, 150, 70)) { Follow(tutorial.ShowGameHelp, tutorial) });
        yield return new("Cloud", Rect.At(50, _end, 840, CloudSettingsPanel.Height)) { cloudPanel };
        _end += CloudSettingsPanel.Height + 24;

        (string Name, Action Open)[] texts = [("SETTINGS_PRIVACY", () => Read("PRIVACY")), ("SETTINGS_TERMS", () => Read("TERMS"))];
        // Players who need no consent form get two buttons instead of three.
        if (consent.IsRequired) texts = [.. texts, ("SETTINGS_CONSENT", AskConsent)];
        // Shares the 840 among the buttons after taking off the gaps of 20: two buttons are 410
        // wide, three are about 267.
        var width = (840f - 20 * (texts.Length - 1)) / texts.Length;
        foreach (var (i, (name, open)) in texts.Index())
            yield return Parts.Button(
                Rect.At(50 + i * (width + 20), _end, width, 92), new(Text(name).ToUpper(Texts)) { Tones = Palette.Blue, Lip = 10, TextSize = 36 }, open);
        _end += 130;
        yield return new("Delete", Rect.At(50, _end, 410, 92))
        {
            new Button(new(Text("SETTINGS_DELETE").ToUpper(Texts)) { Tones = Palette.Red, Lip = 10, TextSize = 36 }, AskToDelete),
        };
        yield return Parts.Text(
            Rect.At(480, _end + 20, 410, 50), $"{Text("SETTINGS_ID")}: {account.ShortAccountId}", Lettering.Plain(30, Palette.SecondaryText));
        // Covers the button's height of 92 and leaves 58 to the lower edge.
        _end += 150;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Must come after the content is composed, since _end only then includes the optional
        // hints row.
        Height = _end;
    }

    /// <summary>
    /// Places the row at _end and moves on by one pitch, so calls must come in the order of the
    /// rows. The control's position is relative to the row.
    /// </summary>
    private SceneObject Row(string picture, string key, SceneObject control)
    {
        var row = Parts.Show(Rect.At(50, _end, 840, RowHeight), new RowLook(),
            Parts.Picture(Rect.At(24, 21, 76, 76), picture),
            Parts.Text(Rect.At(122, 31, 340, 56), Text(key), Lettering.Value(40), TextAlign.Left),
            control);
        _end += Pitch;
        return row;
    }

    /// <summary>Creates a row of half the width, with a switch.</summary>
    private SceneObject Half(int column, string picture, string name, ReactiveProperty<bool> setting, ISaveData record) =>
        Parts.Show(Rect.At(50 + column * 430, _end, 410, RowHeight), new RowLook(),
            Parts.Picture(Rect.At(24, 21, 76, 76), picture),
            new SceneObject(name, Rect.At(220, 24, 150, 70)) { Follow(setting, record) });

    private SceneObject Button(string name, string text, Action clicked) => new(name, Rect.At(470, 14, 340, 82))
    {
        new RowButton(new(text.ToUpper(Texts)) { Tones = Palette.Blue, Lip = 10, TextSize = 40 }, clicked),
    };

    /// <summary>Creates a switch that changes the setting and saves its record.</summary>
    private Switch Follow(ReactiveProperty<bool> setting, ISaveData record)
    {
        var toggle = new Switch();
        toggle.Clicked += () =>
        {
            // Doesn't touch the switch, which follows through the subscription below. The record
            // has to be the one that holds the setting, or the change isn't saved.
            setting.Value = !setting.Value;
            storage.Save(record);
            // The click itself came before the sounds were on.
            if (setting == settings.SoundEnable && setting.Value) Sounds.PlaySound(ESound.UX_CommonBtn);
        };
        // A reactive property sends its current value on subscribing, so the switch starts in the
        // right position.
        Keep(setting.Subscribe(on => toggle.IsOn = on));
        return toggle;
    }

    private void Read(string what) => OpenAbove<ReadingScreen>(page => page.Initialize(what));

    private void AskConsent() => Forget(consent.ShowOptionsForm());

    /// <summary>
    /// Only hands Delete to the dialog as its action, so nothing is deleted here.
    /// </summary>
    private void AskToDelete() => OpenAbove<DialogScreen>(dialog => dialog.Initialize(
        Text("SETTINGS_DELETE"), Texts.GetLocalization("SETTINGS_SAVES_DELETE_TEXT_KEY"), Delete, isLoss: true));

    /// <summary>Deletes the whole progress, including the copy in the cloud, and closes the game.</summary>
    private void Delete()
    {
        // The cloud comes first because it can fail. In that case the player gets a notice and
        // keeps both consent and local progress, instead of losing only the local part.
        if (!cloud.TryDeleteCopy())
        {
            OpenAbove<NoticeScreen>(notice => notice.Initialize(
                Texts.GetLocalization("CLOUD_TITLE", "Settings"), Texts.GetLocalization("CLOUD_NOT_DELETED", "Settings")));
            return;
        }
        consent.TakeBack();
        storage.ClearAllData();
        Window.Close();
    }

    /// <summary>A button that also reacts to taps on the rest of its row, like a <see cref="Switch"/>.</summary>
    private sealed class RowButton(ButtonLook look, Action clicked) : Button(look, clicked)
    {
        /// <summary>
        /// Tests the area of the parent, so the object that holds this button must be a direct
        /// child of the row, as Row arranges it.
        /// </summary>
        public override bool Covers(Vector2 position) => Object.Parent!.Rect!.Contains(position);
    }
}
