using System.Numerics;
using System.Runtime.CompilerServices;
using Autofac;
using Corvane.App;
using Corvane.Data.Records.Mail;
using Corvane.Engine.Frame;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Factions;
using Corvane.Meta.Mail;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Fingers;
using Corvane.Meta.Quests;
using Corvane.Meta.Ranks;
using Corvane.Ui;

namespace Corvane.Tests.Playing;

/// <summary>
/// Plays the real game without a window: looks for things by their name or by the text they show, taps and drags them,
/// and lets time pass. Each player has a game of his own, and a new save unless he is given the data folder of an earlier game.
/// </summary>
public sealed class Player : IDisposable
{
    private const float Frame = 1 / 60f;

    private static readonly DirectoryInfo Artifacts = FindArtifacts();

    private readonly string _data;
    private readonly GameApplication _game;
    private readonly GameTurn _turn;
    private (int Width, int Height) _window;

    /// <summary>Creates the game without starting it.</summary>
    /// <param name="configure">Adds or replaces services.</param>
    /// <param name="folder">The data folder of an earlier game, which is continued. If null, a new one.</param>
    /// <param name="throwOnError">Whether errors are thrown, which fails the test. If false, they are only logged, as in the real game.</param>
    /// <param name="developer">Whether the game has the tools for developers.</param>
    /// <param name="isNewcomer">Whether a new save begins with the tutorial. If false, the tutorial is marked as finished.</param>
    public Player(
        Action<ContainerBuilder>? configure = null,
        int seed = 1,
        string? folder = null,
        bool throwOnError = true,
        bool developer = false,
        bool isNewcomer = false)
    {
        _data = folder ?? TestFolder.Create();
        if (!isNewcomer && !File.Exists(Path.Combine(_data, "save.json")))
            File.WriteAllText(
                Path.Combine(_data, "save.json"),
                """{"tutorial_data":"{\"FinishedTutorial\":true,\"FinishedGameTutorial\":true,\"ShowHeroSkillHelp\":false}"}""");
        _game = new(new(_data) { Seed = seed, Developer = developer }, Log, throwOnError, builder =>
        {
            TestClock.Register(builder, _data);
            configure?.Invoke(builder);
        });
        _turn = new(_game.Loop);
        Resize(540, 960);
        Wait(Frame);
    }

    public TestLog Log { get; } = new();

    /// <summary>The open screens of the menu or the battle, back to front.</summary>
    public IEnumerable<Corvane.Ui.Screen> Open => Loop.Stage.Root.GetInChildren<Corvane.Ui.Screen>();

    /// <summary>Where the player is, as a text for messages: "Battle", or the class names of the open pages and popups.</summary>
    public string Place => Get<SceneLoader>().Current == EScene.Game
        ? "Battle"
        : string.Join(" > ", Open.Where(static screen => screen is not MainScreen).Select(static screen => screen.GetType().Name));

    public GameLoop Loop => Game.Loop;

    private GameApplication Game
    {
        get
        {
            _turn.Take();
            return _game;
        }
    }

    /// <summary>Returns a service of the open scene, or of the whole game before the first scene.</summary>
    public T Get<T>() where T : notnull => (Game.Services.Resolve<SceneLoader>().Services ?? Game.Services).Resolve<T>();

    /// <summary>Starts the game as a player does: it loads, and goes to its menu.</summary>
    public void Start() => Game.Start();

    /// <summary>Creates a player who is in the menu. Everything that greets him there is already closed.</summary>
    public static Player InMenu(string? folder = null, Action<ContainerBuilder>? configure = null, bool throwOnError = true, bool developer = false)
    {
        var player = new Player(configure, folder: folder, throwOnError: throwOnError, developer: developer);
        player.Start();
        player.WaitUntil(() => player.Sees("OK") || player.Sees("Tabs"));
        player.Wait(1);
        if (player.Sees("OK"))
        {
            player.WaitUntil(() => player.CanTap("OK"));
            player.Tap("OK");
        }
        player.Wait(1.5f);
        // Popups that greet the player would cover the menu.
        for (var left = 20; player.Open.LastOrDefault() is { } greeting and (PopupScreen or RatingScreen); left--)
        {
            if (left == 0) throw new InvalidOperationException($"He is greeted without end, at last by {greeting.GetType().Name}.");
            greeting.Close();
            player.Wait(0.5f);
        }
        // An important letter would open before the settings do, and the week's draw of factions would cover the collection.
        while (player.Get<MailBoxData>().FirstImportantUnreadMail is { } letter) player.Get<MailController>().MarkRead(letter);
        player.Get<FactionController>().MarkSeen();
        return player;
    }

    public void Resize(int width, int height)
    {
        _window = (width, height);
        Loop.Resize(width, height);
    }

    /// <summary>Goes to a battle without the search for a rival, and waits until towers can be bought.</summary>
    public void GoToBattle()
    {
        Loop.Stage.Errors.Forget("The way to the battle", Get<SceneLoader>().GoToBattleScene());
        WaitUntil(() => Sees("Buy"));
    }

    /// <summary>Waits until a page of the given type has opened, and leaves it with its button CONTINUE.</summary>
    public void Continue<T>() where T : Corvane.Ui.Screen
    {
        WaitUntil(() => Open.OfType<T>().Any(), most: 12);
        // An earlier tap would only cut the entrance of the page short.
        Wait(4);
        Tap("CONTINUE");
    }

    /// <summary>
    /// Claims the reward of the first career quest without pressing its button. Until that is done, nothing else in the menu can be tapped.
    /// </summary>
    public void TakeFirstReward()
    {
        var career = Get<CareerQuestController>();
        career.Claim(career.ActiveSubQuest!);
        Wait(0.5f);
    }

    public void Wait(float seconds)
    {
        for (var left = seconds; left > 0.0001f; left -= Frame) Loop.Step(Frame);
    }

    /// <summary>Lets the game run until the condition is true.</summary>
    /// <param name="most">The seconds after which a <see cref="TimeoutException"/> is thrown.</param>
    public void WaitUntil(Func<bool> condition, float most = 10, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var left = most; !condition(); left -= Frame)
        {
            if (left <= 0) throw new TimeoutException($"Not within {most} s: {what}. Seen: {string.Join(" | ", Texts)}");
            Loop.Step(Frame);
        }
    }

    /// <summary>All visible things that answer to touches, including those that something else covers.</summary>
    public IEnumerable<PointerArea> Areas =>
        All(Loop.Stage.Root).Where(static item => item.Rect is not null).Select(static item => item.Get<PointerArea>()).OfType<PointerArea>()
            .Where(static area => area.Interactable);

    /// <summary>All texts that are shown, back to front, including those that something else covers.</summary>
    public IEnumerable<string> Texts => All(Loop.Stage.Root).SelectMany(TextsOf);

    /// <summary>Whether something with that name or exactly that text is shown, even if something else covers it.</summary>
    public bool Sees(string what) => FindAll(what).Any();

    /// <summary>Returns the topmost thing with that name or exactly that text. Throws if there is none.</summary>
    public SceneObject Find(string what) =>
        FindAll(what).LastOrDefault() ?? throw new InvalidOperationException($"There is no {what}. Seen: {string.Join(" | ", Texts)}");

    /// <summary>What the small finger of the menu points at now. Null if there is no finger.</summary>
    public SceneObject? PointedAt => Loop.Stage.Root.GetInChildren<MenuFingers>().FirstOrDefault()?.Target;

    /// <summary>Whether the thing with that name or text answers to touches, and nothing covers it.</summary>
    public bool CanTap(string what) => Find(what) is var item && AreaOf(item) is { } area && HitAt(item) == area;

    public void Tap(string what) => Press(Touchable(what), 2 * Frame);

    /// <summary>Taps a place of the canvas, given in canvas units from the upper left corner.</summary>
    public void Tap(float x, float y) => Press(new(x, y), 2 * Frame);

    public void LongPress(string what) => Press(Touchable(what), 1.2f);

    /// <summary>Drags from one place of the canvas to another, both given in canvas units from the upper left corner.</summary>
    public void Drag(Vector2 from, Vector2 to, float seconds = 0.2f)
    {
        Loop.PointerDown(ToPixels(from));
        for (var time = 0f; time < seconds; time += Frame)
        {
            Loop.PointerMove(ToPixels(Vector2.Lerp(from, to, time / seconds)));
            Loop.Step(Frame);
        }
        Loop.PointerMove(ToPixels(to));
        Loop.Step(Frame);
        Loop.PointerUp(ToPixels(to));
        Loop.Step(Frame);
    }

    /// <summary>
    /// Saves what is seen now as a PNG file in the folder <c>artifacts</c> of the repository. The game is only drawn for these pictures, so the
    /// background of a popup is missing unless another picture was taken before it opened.
    /// </summary>
    public void Picture(string name)
    {
        using var canvas = new Canvas(_window.Width, _window.Height);
        Loop.Draw(canvas.Surface);
        // The cases of a test run side by side, and all of them may take the same picture.
        lock (Artifacts) canvas.Save(Path.Combine(Artifacts.FullName, name + ".png"));
    }

    public void Dispose()
    {
        _game.Dispose();
        _turn.Dispose();
    }

    private static DirectoryInfo FindArtifacts()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Corvane.slnx"))) folder = folder.Parent!;
        return folder.CreateSubdirectory("artifacts");
    }

    private static IEnumerable<SceneObject> All(SceneObject item) =>
        item is { ActiveInHierarchy: true, IsAlive: true, Alpha: > 0 } ? item.Children.SelectMany(All).Prepend(item) : [];

    private static IEnumerable<string> TextsOf(SceneObject item) =>
        item.Behaviours.OfType<IText>().Select(static shown => shown.Text).Where(static text => text.Length > 0);

    /// <summary>The middle of a thing on the canvas, in canvas units from the upper left corner.</summary>
    public static Vector2 PlaceOf(SceneObject item)
    {
        var rect = item.Rect ?? throw new InvalidOperationException($"{item.Name} is not part of the interface.");
        var middle = Vector2.Transform(rect.Size / 2, rect.ToRoot);
        return middle with { Y = Stage.CanvasSize.Y - middle.Y };
    }

    /// <summary>Converts a place on the canvas to a pixel of the window. If the window has another shape, there are bars beside the canvas.</summary>
    private Vector2 ToPixels(Vector2 place)
    {
        var window = new Vector2(_window.Width, _window.Height);
        var scale = Math.Min(window.X / Stage.CanvasSize.X, window.Y / Stage.CanvasSize.Y);
        return place * scale + (window - Stage.CanvasSize * scale) / 2;
    }

    private IEnumerable<SceneObject> FindAll(string what) =>
        All(Loop.Stage.Root).Where(item => item.Name == what || TextsOf(item).Contains(what));

    /// <summary>The middle of the thing with that name or text. Throws if it can't be touched, for example because something covers it.</summary>
    private Vector2 Touchable(string what)
    {
        var item = Find(what);
        var area = AreaOf(item) ?? throw new InvalidOperationException($"{item} does not answer to touches.");
        return HitAt(item) is var hit && hit == area
            ? PlaceOf(item)
            : throw new InvalidOperationException($"{item} can't be touched: {hit?.Object.ToString() ?? "nothing"} is there.");
    }

    /// <summary>The pointer area of a thing, or of its nearest parent that has one. Null if there is none.</summary>
    private static PointerArea? AreaOf(SceneObject item)
    {
        for (var touched = item; touched is not null; touched = touched.Parent)
            if (touched.Get<PointerArea>() is { } area) return area;
        return null;
    }

    /// <summary>The pointer area that a tap on the middle of the thing would reach. Null if there is none.</summary>
    private PointerArea? HitAt(SceneObject item)
    {
        var middle = PlaceOf(item);
        return Loop.Pointer.AreaAt(middle with { Y = Stage.CanvasSize.Y - middle.Y });
    }

    private void Press(Vector2 place, float seconds)
    {
        Loop.PointerDown(ToPixels(place));
        Wait(seconds);
        Loop.PointerUp(ToPixels(place));
        Wait(Frame);
    }
}
