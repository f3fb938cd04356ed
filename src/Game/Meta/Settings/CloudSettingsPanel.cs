/*
 * Draws a settings row whose single button acts by the cloud's current state: it signs out when
 * authenticated, otherwise it lets the player choose a folder. SetState derives the label and the
 * button from that state, once on awakening and again through OnAuthChange, so Connect and LetGo
 * never touch the widgets themselves. When Authenticate returns true, Connect goes on to
 * StartAnew, which ends the game.
 */
using Corvane.Data.Saves;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Settings;

/// <summary>
/// The part of the settings about the cloud folder, which keeps the progress the same on all of the player's devices. He connects or disconnects it
/// here.
/// </summary>
public sealed class CloudSettingsPanel(StoreGameServices cloud, IFolderChooser folders, Screens screens, LocalizationManager texts) : Behaviour
{
    public const float Height = 240;

    private readonly Label _state = new("", Lettering.Plain(32, Palette.SecondaryText)) { Align = TextAlign.Left, Wraps = true };
    private readonly Button _button = new(new());
    /// <summary>
    /// True from the click until Connect ends, its notices included, so that further clicks can't
    /// open a second folder dialog.
    /// </summary>
    private bool _isLoading;

    /// <summary>Says that another device's progress was taken over, then closes the game, which has to be started again.</summary>
    public static async Task StartAnew(Screens screens, LocalizationManager texts)
    {
        // Awaited, so that the window doesn't close before the notice's task has ended.
        await Tell(screens, texts, "CLOUD_CONNECT_HEADER", "CLOUD_CONNECT_BODY");
        Window.Close();
    }

    protected override void OnAwake()
    {
        // The state is read at each click, so one handler serves both meanings of the button.
        _button.Clicked += () => Forget(cloud.IsAuthenticated ? LetGo() : Connect());
        Object.Add(Parts.Show(Rect.Fill(), new RowLook(),
            Parts.Picture(Rect.At(24, 24, 76, 76), "ui/refresh"),
            Parts.Text(Rect.At(122, 24, 680, 52), Text("CLOUD_TITLE"), Lettering.Value(40), TextAlign.Left),
            new SceneObject("State", Rect.At(122, 78, 680, 44)) { _state },
            new SceneObject("Connect", Rect.At(470, 138, 340, 78)) { _button }));
        SetState();
        Keep(cloud.OnAuthChange.Listen(SetState));
    }

    private void SetState()
    {
        var isConnected = cloud.IsAuthenticated;
        // GetFileName returns an empty text for a path that ends in a separator, so that is
        // trimmed first: "/home/Cloud/" gives "Cloud".
        _state.Text = isConnected ? Text("CLOUD_FOLDER").With(Path.GetFileName(Path.TrimEndingDirectorySeparator(cloud.Folder))) : Text("CLOUD_NONE");
        _button.Look = new(Text(isConnected ? "CLOUD_LET_GO" : "CLOUD_CONNECT").ToUpper(texts))
        {
            Tones = isConnected ? Palette.Grey : Palette.Green, Lip = 10, TextSize = 38,
        };
    }

    private Task LetGo()
    {
        cloud.Signout();
        return Task.CompletedTask;
    }

    private async Task Connect()
    {
        if (_isLoading) return;
        _isLoading = true;
        try
        {
            if (await folders.Choose() is not { } folder) return;
            // False alone isn't a failure: without PreviousAuthWasError, the method ends with
            // neither a notice nor a restart.
            if (cloud.Authenticate(folder)) await StartAnew(screens, texts);
            else if (cloud.PreviousAuthWasError)
            {
                cloud.Signout();
                await Tell("CLOUD_TITLE", "CLOUD_REFUSED");
            }
        }
        catch (InvalidOperationException)
        {
            await Tell("CLOUD_TITLE", "CLOUD_NO_DIALOG");
        }
        finally
        {
            // Also reached by the early return without a folder and by exceptions that aren't
            // caught above; otherwise Connect would ignore all later clicks.
            _isLoading = false;
        }
    }

    private Task Tell(string title, string text) => Tell(screens, texts, title, text);

    private static Task Tell(Screens screens, LocalizationManager texts, string title, string text) => screens.ShowScreenOnMainLayer<NoticeScreen>(
        notice => notice.Initialize(texts.GetLocalization(title, "Settings"), texts.GetLocalization(text, "Settings")));

    private string Text(string key) => texts.GetLocalization(key, "Settings");
}
