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
/// and lets time pass. Each player has a game and an empty data folder of its own, unless he goes on with another's.
/// </summary>
public sealed class Player : IDisposable
{
    private const float Frame = 1 / 60f;

    private static readonly DirectoryInfo Artifacts = FindArtifacts();

    private readonly string _data;
    private readonly GameApplication _game;
    private readonly GameTurn _turn;
    private (int Width, int Height) _window;

    /// <param name="folder">Holds the data of an earlier game.</param>
    /// <param name="throwOnError">Otherwise errors are logged, as in the real game.</param>
    /// <param name="isNewcomer">He has to learn the game first. Everybody else knows it.</param>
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

    /// <summary>The screens of the menu or the battle, back to front.</summary>
    public IEnumerable<Corvane.Ui.Screen> Open => Loop.Stage.Root.GetInChildren<Corvane.Ui.Screen>();

    /// <summary>For whoever reads where something was seen.</summary>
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

    /// <summary>As the open scene knows it, if it has its own.</summary>
    public T Get<T>() where T : notnull => (Game.Services.Resolve<SceneLoader>().Services ?? Game.Services).Resolve<T>();

    /// <summary>Starts the game as a player does: it loads, and goes to its menu.</summary>
    public void Start() => Game.Start();

    /// <summary>A player who stands in the menu.</summary>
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
        // Whatever greets him would cover the menu.
        for (var left = 20; player.Open.LastOrDefault() is { } greeting and (PopupScreen or RatingScreen); left--)
        {
            if (left == 0) throw new InvalidOperationException($"He is greeted without end, at last by {greeting.GetType().Name}.");
            greeting.Close();
            player.Wait(0.5f);
        }
        // An important letter would come before the settings, and the week's draw would cover the collection.
        while (player.Get<MailBoxData>().FirstImportantUnreadMail is { } letter) player.Get<MailController>().MarkRead(letter);
        player.Get<FactionController>().MarkSeen();
        return player;
    }

    public void Resize(int width, int height)
    {
        _window = (width, height);
        Loop.Resize(width, height);
    }

    /// <summary>Skips the search for a rival.</summary>
    public void GoToBattle()
    {
        Loop.Stage.Errors.Forget("The way to the battle", Get<SceneLoader>().GoToBattleScene());
        WaitUntil(() => Sees("Buy"));
    }

    /// <summary>Waits for a page and leaves it. An earlier tap would only end its entrance.</summary>
    public void Continue<T>() where T : Corvane.Ui.Screen
    {
        WaitUntil(() => Open.OfType<T>().Any(), most: 12);
        Wait(4);
        Tap("CONTINUE");
    }

    /// <summary>Takes the first reward of the career, before which nobody can do anything else, without looking at it.</summary>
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

    public void WaitUntil(Func<bool> condition, float most = 10, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var left = most; !condition(); left -= Frame)
        {
            if (left <= 0) throw new TimeoutException($"Not within {most} s: {what}. Seen: {string.Join(" | ", Texts)}");
            Loop.Step(Frame);
        }
    }

    /// <summary>Whatever answers to touches, if nothing lies over it.</summary>
    public IEnumerable<PointerArea> Areas =>
        All(Loop.Stage.Root).Where(static item => item.Rect is not null).Select(static item => item.Get<PointerArea>()).OfType<PointerArea>()
            .Where(static area => area.Interactable);

    /// <summary>All texts on the screen, back to front.</summary>
    public IEnumerable<string> Texts => All(Loop.Stage.Root).SelectMany(TextsOf);

    public bool Sees(string what) => FindAll(what).Any();

    /// <summary>The topmost thing of that name or with that text.</summary>
    public SceneObject Find(string what) =>
        FindAll(what).LastOrDefault() ?? throw new InvalidOperationException($"There is no {what}. Seen: {string.Join(" | ", Texts)}");

    /// <summary>What the small finger of the menu points at now.</summary>
    public SceneObject? PointedAt => Loop.Stage.Root.GetInChildren<MenuFingers>().FirstOrDefault()?.Target;

    public bool CanTap(string what) => Find(what) is var item && AreaOf(item) is { } area && HitAt(item) == area;

    public void Tap(string what) => Press(Touchable(what), 2 * Frame);

    /// <summary>On the canvas as in a drawing: from the upper left corner, y down.</summary>
    public void Tap(float x, float y) => Press(new(x, y), 2 * Frame);

    public void LongPress(string what) => Press(Touchable(what), 1.2f);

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
    /// Writes what is seen now to artifacts/ in the repository. Nothing is drawn before the first picture, so only popups that open
    /// after it have something behind them to darken.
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

    /// <summary>On the canvas, from the upper left corner.</summary>
    public static Vector2 PlaceOf(SceneObject item) => Middle(item);

    private static Vector2 Middle(SceneObject item)
    {
        var rect = item.Rect ?? throw new InvalidOperationException($"{item.Name} is not part of the interface.");
        var middle = Vector2.Transform(rect.Size / 2, rect.ToRoot);
        return middle with { Y = Stage.CanvasSize.Y - middle.Y };
    }

    /// <summary>A window of another shape has bars beside the canvas.</summary>
    private Vector2 ToPixels(Vector2 place)
    {
        var window = new Vector2(_window.Width, _window.Height);
        var scale = Math.Min(window.X / Stage.CanvasSize.X, window.Y / Stage.CanvasSize.Y);
        return place * scale + (window - Stage.CanvasSize * scale) / 2;
    }

    private IEnumerable<SceneObject> FindAll(string what) =>
        All(Loop.Stage.Root).Where(item => item.Name == what || TextsOf(item).Contains(what));

    /// <summary>A player can't press what is covered, however sure a test is that it is there.</summary>
    private Vector2 Touchable(string what)
    {
        var item = Find(what);
        var area = AreaOf(item) ?? throw new InvalidOperationException($"{item} does not answer to touches.");
        return HitAt(item) is var hit && hit == area
            ? Middle(item)
            : throw new InvalidOperationException($"{item} can't be touched: {hit?.Object.ToString() ?? "nothing"} is there.");
    }

    private static PointerArea? AreaOf(SceneObject item)
    {
        for (var touched = item; touched is not null; touched = touched.Parent)
            if (touched.Get<PointerArea>() is { } area) return area;
        return null;
    }

    private PointerArea? HitAt(SceneObject item)
    {
        var middle = Middle(item);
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
