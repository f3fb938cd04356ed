using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.App.Start;

/// <summary>The screen that is shown while the game starts: five towers behind a barricade, and a progress bar.</summary>
public sealed class LoadingScreen(EntryPoint start, PlayerAccountData account) : Screen, IUpdate
{
    private const float BarricadeY = 1230;

    /// <summary>The pictures of the towers, from the back to the front: name, horizontal centre and size.</summary>
    private static readonly (string Picture, float X, float Size)[] Five =
    [
        ("towers/05-green-snake", 170, 380),
        ("towers/03-welder", 910, 380),
        ("towers/06-iceman", 340, 440),
        ("towers/01-boy", 740, 440),
        ("towers/21-electrician", 540, 560),
    ];

    /// <summary>
    /// The bar jumps to its new value. If it moved smoothly, it would lag behind the number on it, as the game loads between the frames.
    /// </summary>
    private readonly Bar _bar = new(Palette.Yellow) { FillSeconds = 0 };
    private readonly Label _message = new("", Lettering.Loud(44));
    private readonly Label _account = new("", Lettering.Plain(28, Palette.SoftText)) { Align = TextAlign.Right };

    public void Update(float deltaTime)
    {
        _bar.Value = start.Progress;
        _bar.Text = Texts.Percent((int)(start.Progress * 100));
        _account.Text = account.ShortAccountId;
    }

    /// <summary>Tells the player that the game can't be started and why, with a button that closes it.</summary>
    public void ShowFailure(string reason)
    {
        _message.Text = Texts.GetLocalization("START_FAILED", LocalizationManager.Start);
        _bar.Object.Destroy();
        var quit = new Button(new(Texts.GetLocalization("QUIT", LocalizationManager.Start).ToUpper(Texts)) { Tones = Palette.Red });
        quit.Clicked += Window.Close;
        Object.Add(new SceneObject("Reason", Rect.At(90, 1500, 900, 120)) { new Label(reason, Lettering.Plain(30, Palette.SoftText)) { Wraps = true } });
        Object.Add(new SceneObject("Quit", Rect.At(340, 1650, 400, 110)) { quit });
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        _message.Text = Texts.GetLocalization("LOADING");
        return
        [
            new("Sky", Rect.Fill()) { new Visual(new FlatLook(Palette.Menu)) },
            new("Light", Rect.At(-360, 100, 1800, 1800)) { new Rays(SKColors.White.WithAlpha(26)) },
            new("Title", Rect.At(60, 170, 960, 170)) { new Label("HOLDOUT", Lettering.Loud(150)) },
            new("Number", Rect.At(60, 320, 960, 270)) { new Label("FIVE", Lettering.Loud(240, Palette.Gold)) },
            .. Five.Select(one => new SceneObject(one.Picture, Rect.At(one.X - one.Size / 2, BarricadeY + 40 - one.Size, one.Size, one.Size))
            {
                new Picture(one.Picture) { Floats = true },
            }),
            new("Barricade", Rect.At(0, BarricadeY, 1080, 76)) { new Visual(new StripesLook { HasEdges = true }) },
            new("Message", Rect.At(90, 1390, 900, 70)) { _message },
            new("Progress", Rect.At(140, 1480, 800, 60)) { _bar },
            new("Version", Rect.At(40, 1850, 400, 40))
            {
                new Label(GameVersion.Current, Lettering.Plain(28, Palette.SoftText)) { Align = TextAlign.Left },
            },
            new("Account", Rect.At(640, 1850, 400, 40)) { _account },
        ];
    }
}
