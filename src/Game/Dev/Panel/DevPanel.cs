/*
 * Puts an opener button, a frame counter and a WIN button on the canvas's top layer, and opens or
 * closes a DevPanelView there. IsVisible is the one switch for that: the opener, F1, the view's
 * "Close" button and the closing game loop all go through it, so settings are saved on each way
 * out. The chosen tab and the unfolded pages are kept here and not in the view, which is built
 * anew at each opening. DevModule registers the pages found by their attribute, and Create
 * resolves them when the view needs them.
 */
using Autofac;
using Corvane.Data;
using Corvane.Dev.Methods;
using Corvane.Dev.Pages;
using Corvane.Engine.Frame;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Dev.Panel;

/// <summary>The developer panel, which changes things while the game runs. F1 or the small button at the left edge opens it over any scene.</summary>
public sealed class DevPanel : Behaviour, IUpdate
{
    private const int Samples = 30;

    private readonly SceneLoader _scenes;
    private readonly ILifetimeScope _root;
    private readonly DevMemory _memory;
    private readonly Footage _footage;
    private readonly Label _frameRate = new("", Lettering.Loud(30));
    private readonly SceneObject _opener, _win;
    /// <summary>
    /// A ring of the latest frame times: each new one overwrites the oldest.
    /// </summary>
    private readonly float[] _frames = new float[Samples];
    private DevPanelView? _view;
    private int _frame;

    public DevPanel(
        SceneLoader scenes,
        ILifetimeScope root,
        CanvasMenu canvas,
        GameLoop loop,
        DevMemory memory,
        Footage footage,
        DebugPerformance performance,
        DebugBattlePanel damages)
    {
        (_scenes, _root, _memory, _footage) = (scenes, root, memory, footage);
        _opener = new("Open developer panel", Rect.At(0, 496, 162, 64))
        {
            new Button(new() { Tones = Palette.Navy, Lip = 4 }, () => IsVisible = true),
            new SceneObject("Frames", Rect.At(0, 4, 162, 32)) { _frameRate },
            Parts.Text(Rect.At(0, 34, 162, 26), GameVersion.Current, Lettering.Plain(24, Palette.Red.Light)),
        };
        _win = Parts.Button(
            Rect.At(0, 576, 162, 64), new("WIN") { Tones = Palette.Navy, Lip = 4, TextSize = 34 }, () => _scenes.Services!.Resolve<DebugMethodsGame>().Win());
        canvas.TopLayer.Add(new SceneObject("Developer panel", Rect.Fill()) { this, footage, performance, damages, _opener, _win });
        Keep(loop.KeyPressed.Listen(key =>
        {
            if (key == Key.F1) IsVisible = !IsVisible;
        }));
        // Saves the panel's settings, as its button "Close" does.
        Keep(loop.Closing.Listen(() => IsVisible = false));
        // Open pages hold services of the scene they were created in, so a new scene needs new
        // pages. It also changes which pages CanShow lets through.
        scenes.OnChanged += _ => _view?.Refresh();
    }

    /// <summary>All pages of the panel, in the order of their tabs.</summary>
    public static IReadOnlyList<(Type Type, DevPageAttribute Place)> Pages { get; } =
    [
        .. GameTypes.MarkedBy<DevPageAttribute>()
            .OrderBy(static page => page.Mark.Group).ThenBy(static page => page.Mark.Order).ThenBy(static page => page.Mark.Title, StringComparer.Ordinal),
    ];

    public bool IsVisible
    {
        get => _view is not null;
        set
        {
            // Without this check, closing a closed panel would save again, and opening an open one
            // would build a second view.
            if (value == IsVisible) return;
            _view?.Object.Destroy();
            if (!value) _memory.Save();
            _view = value ? new(this) : null;
            _opener.Active = !value;
            if (_view is not null) Object.Add(new SceneObject("Pages", Rect.Left(DevPanelView.Width)) { _view });
        }
    }

    /// <summary>The chosen tab.</summary>
    internal EDevGroup Group { get; set; } = EDevGroup.APP;

    /// <summary>The pages that are unfolded.</summary>
    internal HashSet<Type> Open { get; } = [typeof(ClockPage)];

    /// <summary>Closes the panel and hides its small buttons, until F1 opens it again.</summary>
    internal void Disable()
    {
        // The order matters: closing an open panel shows the opener again, so it has to be hidden
        // afterwards. The next closing after F1 brings it back.
        IsVisible = false;
        _opener.Active = false;
    }

    /// <summary>
    /// Pages marked InBattle would ask for services that only the battle scene has.
    /// </summary>
    internal bool CanShow(DevPageAttribute page) => !page.InBattle || _scenes.Current == EScene.Game;

    /// <summary>Creates a page with the services of the current scene.</summary>
    internal DevPage Create(Type page) => (DevPage)(_scenes.Services ?? _root).Resolve(page);

    public void Update(float deltaTime)
    {
        _frames[_frame++ % Samples] = Stage.Clock.RealDeltaTime;
        // Changes the transparency and leaves Active alone, because Active tells whether the panel
        // is open or disabled, and the WIN button depends on it below.
        _opener.Alpha = _footage.HidesControls ? 0 : 1;
        _win.Active = _scenes.Current == EScene.Game && _opener.Active && !_footage.HidesControls;
        // Divides the number of frames by the time they took: 30 frames of 20 ms make 0.6 seconds,
        // which shows 50. The lower bound keeps the divisor above zero.
        _frameRate.Text = $"{Samples / Math.Max(0.001f, _frames.Sum()):0}";
    }
}

/// <summary>Registers the developer panel and its tools. Players don't have them.</summary>
public sealed class DevModule(DebugLogger log) : Autofac.Module
{
    protected override void Load(ContainerBuilder builder)
    {
        // Registered without a shared lifetime, so each Resolve gives a new page, with services
        // from the scope that Create asks.
        foreach (var (page, _) in DevPanel.Pages) builder.RegisterType(page);
        builder.RegisterTypes(
            typeof(DebugMethodsData),
            typeof(DebugMethodsCards),
            typeof(DebugMethodsGame),
            typeof(DebugMethodsBots),
            typeof(DebugMethodsMetaGameEvents),
            typeof(DebugQuestsSave));
        builder.RegisterInstance(log);
        builder.RegisterTypes(
            typeof(DevMemory), typeof(Footage), typeof(SavedBoards), typeof(GameTester), typeof(DebugPerformance), typeof(DebugBattlePanel)).SingleInstance();
        // AutoActivate creates the panel as soon as the container is built, as its constructor is
        // what puts it on the canvas. ExternallyOwned keeps the container from disposing of it.
        builder.RegisterType<DevPanel>().SingleInstance().AutoActivate().ExternallyOwned();
    }
}
