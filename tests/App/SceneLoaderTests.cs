/*
 * Plays changes of scene between two scenes of its own to check what SceneLoader does with the old
 * and the new one. Play() builds a game in which _menu and _battle stand in for the menu and the
 * battle, and Go() lets that game run until a change has finished or failed. Each Room resolves a
 * Light in the scope it is given. When that scope is disposed of, the Light calls End(), so the
 * Room's counters show which scenes have really been cleared up.
 */
using Autofac;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Xunit;

namespace Corvane.Tests.App;

public sealed class SceneLoaderTests
{
    private readonly Room _menu = new(), _battle = new();

    [Fact]
    public void A_scene_takes_its_things_along_when_it_ends()
    {
        using var player = Play();
        var scenes = player.Get<SceneLoader>();
        Go(player, scenes.GoToMenuScene);

        // A double tap on "Battle" starts one battle.
        scenes.GoToBattleScene();
        // The task of the first call is dropped and only the second is awaited. If both calls had
        // gone through, Begun would be 2.
        Go(player, () => scenes.GoToBattleScene());

        Assert.Equal((1, 1), (_menu.Ended, _battle.Begun));
        Assert.Equal(EScene.Game, scenes.Current);
        // Both rooms write the same label, so a single "Room" means that the menu's things are
        // gone and the battle's are there.
        Assert.Single(player.Texts, "Room");
    }

    [Fact]
    public void A_battle_that_cannot_begin_leaves_the_player_in_the_menu()
    {
        using var player = Play();
        var scenes = player.Get<SceneLoader>();
        Go(player, scenes.GoToMenuScene);

        // Begin() throws only after it has resolved its Light and added its label, so the loader
        // has a half-built scene to take down: _battle.Ended becomes 1, while the menu isn't
        // touched.
        _battle.Failure = new InvalidDataException("No such chapter.");
        Assert.Throws<InvalidDataException>(() => Go(player, () => scenes.GoToBattleScene()));
        Assert.Equal((EScene.Menu, 0, 1), (scenes.Current, _menu.Ended, _battle.Ended));
        Assert.Single(player.Texts, "Room");

        _battle.Failure = null;
        Go(player, () => scenes.GoToBattleScene());
        Assert.Equal(EScene.Game, scenes.Current);
    }

    [Fact]
    public void A_scene_that_cannot_clear_up_is_gone_all_the_same()
    {
        using var player = Play(throwOnError: false);
        var scenes = player.Get<SceneLoader>();
        Go(player, scenes.GoToMenuScene);
        _menu.Jam = new InvalidOperationException("The door is jammed.");
        Go(player, () => scenes.GoToBattleScene());
        Assert.Single(player.Texts, "Room");
    }

    [Fact]
    public void The_menu_stays_until_nothing_of_the_battle_is_missing()
    {
        using var player = Play();
        var (scenes, painter) = (player.Get<SceneLoader>(), player.Loop.Stage.Painter);
        Go(player, scenes.GoToMenuScene);

        player.Resize(54, 96);
        // SlowLook blocks the thread that paints it. If that were this thread, it could never get
        // as far as painted.Set().
        painter.HasHelpers = true;
        using var canvas = new Canvas(54, 96);
        using var painted = new ManualResetEventSlim();
        _battle.Ground = new SlowLook(painted);
        Draw();
        Task task = null!;
        task = scenes.GoToBattleScene();
        for (var frame = 0; frame < 10; frame++) Draw();
        Assert.Equal(EScene.Menu, scenes.Current);

        painted.Set();
        // The limit of 1000 frames turns a change that never ends into a failed assertion instead
        // of a test that hangs.
        for (var frame = 0; frame < 1000 && !task.IsCompleted; frame++) Draw();
        Assert.Equal(EScene.Game, scenes.Current);

        void Draw()
        {
            player.Loop.Step(0.001f);
            player.Loop.Draw(canvas.Surface);
            Thread.Sleep(1);
        }
    }

    private static void Go(Player player, Func<Task> where)
    {
        Task task = null!;
        task = where();
        player.WaitUntil(() => task.IsCompleted);
        player.Wait(0.1f);
        // Throws the task's own exception, not one wrapped in an AggregateException. Assert.Throws
        // relies on that, as it wants the exact type.
        task.GetAwaiter().GetResult();
    }

    private Player Play(bool throwOnError = true) => new(
        builder =>
        {
            builder.RegisterInstance(_menu).Keyed<IScene>(EScene.Menu);
            builder.RegisterInstance(_battle).Keyed<IScene>(EScene.Game);
        },
        throwOnError: throwOnError);

    /// <summary>A look that isn't painted before the test sets <paramref name="Painted"/>.</summary>
    private sealed record SlowLook(ManualResetEventSlim Painted) : Look
    {
        public override void Paint(Painter painter) => Painted.Wait(TimeSpan.FromSeconds(60));
    }

    /// <summary>A scene that counts how often it begins and ends.</summary>
    private sealed class Room : IScene
    {
        public int Begun { get; private set; }

        public int Ended { get; private set; }

        public Look Ground { get; set; } = new PanelLook(Palette.DarkPanel);

        /// <summary>Thrown when the scene begins. Null if it begins without an error.</summary>
        public Exception? Failure { get; set; }

        /// <summary>Thrown when the scene ends. Null if it ends without an error.</summary>
        public Exception? Jam { get; set; }

        /// <summary>
        /// The scope disposes of the Light it has made, which is how End() gets called.
        /// </summary>
        public void Install(ContainerBuilder builder) => builder.Register(_ => new Light(End)).InstancePerLifetimeScope();

        public async Task Begin(ILifetimeScope services)
        {
            Begun++;
            // Autofac makes the Light only when it is asked for. Without this line there would be
            // nothing to dispose of, and Ended would stay 0.
            services.Resolve<Light>();
            services.Resolve<CanvasMenu>().MainLayer.Add(new SceneObject("Room", Rect.Fill())
            {
                new Label("Room", Lettering.Plain(40)),
                new Visual(Ground),
                new Picture("ui/lock"),
            });
            await Task.Yield();
            if (Failure is not null) throw Failure;
        }

        private void End()
        {
            // Counts before it throws, so that a jammed end is counted, too.
            Ended++;
            if (Jam is not null) throw Jam;
        }
    }

    /// <summary>A service of the scene. When the scene ends, it is disposed of and calls <paramref name="off"/>.</summary>
    private sealed class Light(Action off) : IDisposable
    {
        public void Dispose() => off();
    }
}
