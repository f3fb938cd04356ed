/*
 * Drives the screen system as a player would: a test opens screens on the main or the top layer,
 * lets time pass, taps or presses Escape, and then checks what is open. Opening returns a task
 * that ends with the ClosingResult, so many tests check when that task ends and with what. The
 * small screens at the end are registered in the player's container, from which Screens makes them
 * by type. The test class is created anew for each test, so no open screen is carried over to the
 * next.
 */
using Autofac;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Xunit;
using Key = Corvane.Engine.Platform.Key;

namespace Corvane.Tests.Ui;

public sealed class ScreensTests : IDisposable
{
    private readonly Player _player = new(static builder =>
    {
        builder.RegisterType<Page>();
        builder.RegisterType<OtherPage>();
        builder.RegisterType<Question>();
        builder.RegisterType<Reward>();
        builder.RegisterType<SlowPage>();
    });

    /// <summary>
    /// Filled by the listeners, by the page itself and by the code that waits for it, so one list
    /// shows the order between all three.
    /// </summary>
    private readonly List<string> _life = [];

    private Screens Screens => _player.Get<Screens>();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_tap_opens_a_popup_and_a_tap_beside_it_closes_it()
    {
        Task<ClosingResult>? result = null;
        var button = new PointerArea();
        button.Clicked += () => result = Screens.ShowScreenOnMainLayer<Question>();
        _player.Loop.Stage.Root.Add(new SceneObject("ask", Rect.At(100, 100, 200, 100)) { button });
        // The button was added to the root last and would lie above the popups. The menu's canvas
        // has to be in front for a popup to cover it.
        _player.Get<CanvasMenu>().Object.MoveToFront();
        _player.Wait(0.1f);

        _player.Tap("ask");
        for (var taps = 0; taps < 2; taps++)
        {
            // A tap that comes so early was still meant for the button, so it doesn't close the popup.
            _player.Wait(0.2f);
            _player.Tap(200, 150);
        }
        _player.Wait(1);
        // A tap on the body itself must not close the popup either.
        _player.Tap("body");
        _player.Wait(1);
        Assert.False(result!.IsCompleted);

        // The body is only 400 high and sits in the middle, so this point lies beside it.
        _player.Tap(540, 100);
        _player.Wait(0.45f);
        // The popup stays in sight while it leaves, which ends between 0.45 and 0.55 seconds after
        // the tap.
        Assert.True(_player.Sees("body"));
        _player.Wait(0.1f);
        Assert.Equal(ClosingResult.Close, result.Result);
        Assert.False(_player.Sees("body"));
    }

    /// <summary>
    /// A page that failed before it was seen would catch the player's taps without a sign, so it closes. A page that he already sees may hold the
    /// only way back, so it stays.
    /// </summary>
    [Fact]
    public void A_page_that_fails_before_it_is_seen_goes_and_one_that_fails_afterwards_stays()
    {
        using var player = new Player(static builder =>
        {
            builder.RegisterType<Unmade>();
            builder.RegisterType<Unready>();
            builder.RegisterType<Unsteady>();
        }, throwOnError: false);
        // The three fail at different stages: Unmade while it is composed, Unready while it
        // prepares, and Unsteady in Open, which comes after the preparation.
        var unmade = player.Get<Screens>().ShowScreenOnMainLayer<Unmade>();
        var unready = player.Get<Screens>().ShowScreenOnMainLayer<Unready>();
        _ = player.Get<Screens>().ShowScreenOnMainLayer<Unsteady>();
        player.Wait(1);
        // The waits of the failed pages have to end as well, or the code that opened them would
        // hang.
        Assert.True(unmade.IsCompleted && unready.IsCompleted);
        Assert.IsType<Unsteady>(Assert.Single(player.Open));
    }

    [Fact]
    public void A_celebration_that_is_closed_before_it_could_come_goes()
    {
        _ = Screens.ShowScreenOnMainLayer<Question>();
        _player.Wait(1);
        Screens.Screen<Question>()!.Close();
        // The question needs about half a second to leave, so 0.1 seconds later the reward is
        // still waiting for its turn when it is closed.
        _ = Screens.ShowScreenOnMainLayer<Reward>();
        _player.Wait(0.1f);

        Screens.Screen<Reward>()!.Close();
        _player.Wait(1);
        Assert.Empty(_player.Open);
    }

    [Fact]
    public void A_screen_lives_in_the_promised_order()
    {
        Screens.OnOpenedScreen.Listen(type => _life.Add($"{type.Name} opened"));
        Screens.OnClosedScreen.Listen(type => _life.Add($"{type.Name} closed, {Screens.MainScreens.Count()} left"));
        var result = Show(screen => screen.Life = _life);
        _player.Wait(0.1f);
        var page = Screens.Screen<Page>()!;
        page.OpenSubScreen<OtherPage>();
        page.OpenSubScreen<Question>();
        _player.Wait(0.1f);

        // Only the first closing counts. The second one must change neither the result nor the
        // list of events.
        page.Close(ClosingResult.Buy);
        page.Close(ClosingResult.Ads);
        _player.Wait(0.1f);

        // The page is announced before it prepares, and Open follows the preparation. On closing,
        // the waiting code gets its result first, then the screens go from the last opened to the
        // first. The page has already left MainScreens when the first of them is reported, hence 0
        // each time. OtherPage has no Life and so adds no lines of its own.
        Assert.Equal(["initialised", "Page opened", "prepares", "opens", "OtherPage opened", "Question opened",
            "result Buy", "Question closed, 0 left", "OtherPage closed, 0 left", "Page closed, 0 left"], _life);
        // Whoever starts to wait after the closing still gets the first result.
        Assert.Equal(ClosingResult.Buy, page.WaitForClose().Result);

        async Task<ClosingResult> Show(Action<Page> initialise)
        {
            var closed = await Screens.ShowScreenOnMainLayer<Page>(screen =>
            {
                _life.Add("initialised");
                initialise(screen);
            });
            _life.Add($"result {closed}");
            return closed;
        }
    }

    [Fact]
    public void A_popup_answers_at_once_and_the_next_one_covers_all_until_it_comes_in()
    {
        // Lies below the popups and fills the screen, so a tap that gets through while one popup
        // replaces the other fails the test.
        var below = new PointerArea();
        below.Clicked += static () => Assert.Fail("touched");
        _player.Loop.Stage.Root.Add(new SceneObject("below", Rect.Fill()) { below });
        _player.Get<CanvasMenu>().Object.MoveToFront();
        Task<ClosingResult>? next = null;
        var first = Ask();
        _player.Wait(1);

        Screens.TopScreen<Question>()!.Close(ClosingResult.Apply);
        for (var taps = 0; taps < 7; taps++)
        {
            _player.Tap(540, 100);
            // Ask has then run to its end, which means that the second popup has already been
            // requested and next is set.
            Assert.True(first.IsCompleted);
            // The leaving and the coming popup may both be open, but only one of them may have an
            // active body.
            Assert.Single(_player.Open, static popup => popup.Object.Find("body")!.Active);
        }
        _player.Wait(1);
        // None of the seven taps may count as an answer to the popup that was still on its way in.
        Assert.False(next!.IsCompleted);

        _player.Loop.KeyDown(Key.Escape);
        _player.Wait(0.1f);
        Assert.Equal(ClosingResult.Close, next.Result);

        async Task Ask()
        {
            if (await Screens.ShowScreenOnTopLayer<Question>() == ClosingResult.Apply) next = Screens.ShowScreenOnMainLayer<Question>();
        }
    }

    [Fact]
    public void One_press_of_the_way_back_closes_the_topmost_screen_of_all()
    {
        var below = Screens.ShowScreenOnMainLayer<Question>();
        var above = Screens.ShowScreenOnTopLayer<Question>();
        _player.Wait(1);

        // The second press comes while the upper popup is still closing. It must not go on to the
        // one below, which would then close unread.
        _player.Loop.KeyDown(Key.Escape);
        _player.Loop.KeyDown(Key.Escape);
        _player.Wait(1);
        Assert.Equal((false, true), (below.IsCompleted, above.IsCompleted));

        _player.Loop.KeyDown(Key.Escape);
        _player.Wait(1);
        Assert.True(below.IsCompleted);
    }

    [Fact]
    public void Clearing_the_layer_ends_every_wait()
    {
        Task<ClosingResult>[] waits =
        [
            Screens.ShowScreenOnMainLayer<Page>(),
            Screens.ShowScreenOnMainLayer<Question>(),
            Screens.ShowScreenOnMainLayer<OtherPage>(),
        ];
        _player.Wait(0.1f);

        Screens.CloseScreensOnMainLayer();
        _player.Wait(0.1f);

        // The waits end as if each screen had been closed normally. If they were cancelled, the
        // code behind every await would get an exception.
        Assert.All(waits, static wait => Assert.Equal((true, ClosingResult.Close), (wait.IsCompletedSuccessfully, wait.Result)));
    }

    [Fact]
    public async Task A_screen_whose_opener_fails_does_not_stay()
    {
        // The exception must come through the task and not out of this call, which would end the
        // test here.
        var result = Screens.ShowScreenOnMainLayer<Question>(static _ => throw new InvalidOperationException("no data"));
        _player.Wait(0.1f);

        await Assert.ThrowsAsync<InvalidOperationException>(() => result);
        Assert.Empty(Screens.MainScreens);
        Assert.False(_player.Sees("Question"));
    }

    [Fact]
    public void An_unknown_screen_answers_at_once()
    {
        Screens.OnOpenedScreen.Listen(static _ => Assert.Fail("opened"));

        // PopupScreen isn't registered, so it can't be made. The result is read without letting
        // any time pass, so the task has to be complete on return.
        Assert.Equal(ClosingResult.Close, Screens.ShowScreenOnMainLayer<PopupScreen>().Result);
        Assert.Contains("error: Screens -> ShowScreen -> Failed to create screen: PopupScreen", _player.Log.Lines);
    }

    [Fact]
    public void The_first_tap_ends_a_long_entrance_and_the_second_closes()
    {
        var result = Screens.ShowScreenOnTopLayer<Reward>();
        _player.Wait(0.1f);

        // The entrance would take 60 seconds. The tap jumps to its end, where the body has the
        // scale 2, and doesn't close the popup.
        _player.Tap(540, 100);
        Assert.Equal(2, _player.Find("body").Transform.Scale);
        _player.Wait(1);
        Assert.False(result.IsCompleted);

        _player.Tap(540, 100);
        // Long enough for the exit, which takes 0.2 seconds.
        _player.Wait(0.3f);
        Assert.True(result.IsCompleted);
    }

    [Fact]
    public void A_popup_comes_when_it_is_painted_and_no_frame_waits_for_that()
    {
        using var canvas = new Canvas(54, 96);
        using var painted = new ManualResetEventSlim();
        _player.Resize(54, 96);
        // Lets other threads paint. Without them, the blocked look would hold up the loop itself.
        _player.Loop.Stage.Painter.HasHelpers = true;
        Draw(1);
        Screens.ShowScreenOnMainLayer<Question>(question => question.Look = new SlowLook(painted));
        Draw(10);
        Assert.False(IsSeen());

        painted.Set();
        // The painting ends in real time on another thread, so the number of frames until then
        // isn't fixed. The limit keeps a failure from looping forever.
        for (var frames = 0; !IsSeen() && frames < 400; frames++) Draw(1);
        Assert.True(IsSeen());

        // The body may already be in the scene while it is still transparent, so its alpha counts
        // too.
        bool IsSeen() => _player.Sees("body") && _player.Find("body").Alpha > 0;

        void Draw(int frames)
        {
            for (; frames > 0; frames--)
            {
                _player.Loop.Step(0.001f);
                _player.Loop.Draw(canvas.Surface);
                // Gives the painting threads real time, as the step above only moves the game's
                // clock.
                Thread.Sleep(1);
            }
        }
    }

    /// <summary>An unseen page would react to a tap that was meant for what the player still sees, and may even close unread.</summary>
    [Fact]
    public void A_page_that_is_not_painted_yet_takes_no_taps()
    {
        using var canvas = new Canvas(54, 96);
        using var painted = new ManualResetEventSlim();
        _player.Resize(54, 96);
        _player.Loop.Stage.Painter.HasHelpers = true;
        _player.Loop.Draw(canvas.Surface);
        SlowPage? page = null;
        // The page is caught here because its count of taps is read later.
        Screens.ShowScreenOnMainLayer<SlowPage>(opened => (page = opened).Look = new SlowLook(painted));
        _player.Wait(0.1f);
        // The page fills the screen, so this tap would hit it if it took any. Taps use the game's
        // coordinates, whatever the size of the window.
        _player.Tap(540, 960);
        Assert.Equal(0, page!.Taps);

        painted.Set();
        _player.Wait(1);
        _player.Tap(540, 960);
        Assert.Equal(1, page.Taps);
    }

    private class Page : Screen
    {
        /// <summary>
        /// May be null: then the page runs through the same steps without noting them.
        /// </summary>
        public List<string>? Life { get; set; }

        public override void Open() => Life?.Add("opens");

        protected override IEnumerable<SceneObject> Compose() => [];

        protected override async Task OnOpeningAsync()
        {
            Life?.Add("prepares");
            // Makes the preparation last beyond the current frame, so that a call of Open that
            // didn't wait for it would show in the order.
            await Stage.Waits.NextFrame(this);
        }
    }

    private sealed class OtherPage : Page;

    /// <summary>
    /// Holds up whoever paints it until the test sets the event. After 60 seconds it goes on
    /// anyway, so a test that fails earlier doesn't block a thread for good.
    /// </summary>
    private sealed record SlowLook(ManualResetEventSlim Painted) : Look
    {
        public override void Paint(Painter painter) => Painted.Wait(TimeSpan.FromSeconds(60));
    }

    private sealed class Question : PopupScreen
    {
        private readonly Visual _visual = new(new PanelLook(Palette.Panel));

        public Look Look { set => _visual.Look = value; }

        protected override SceneObject ComposeBody() => new("body", Rect.Centre(600, 400)) { _visual };
    }

    private sealed class SlowPage : Screen
    {
        private readonly Visual _visual = new(new PanelLook(Palette.Panel));

        public Look Look { set => _visual.Look = value; }

        public int Taps { get; private set; }

        protected override Task OnOpeningAsync() => FadeIn();

        protected override IEnumerable<SceneObject> Compose() => [new("page", Rect.Fill()) { _visual, new PointerArea(() => Taps++) }];
    }

    private sealed class Reward : PopupScreen
    {
        protected override SceneObject ComposeBody()
        {
            var body = new SceneObject("body", Rect.Centre(200, 200));
            var animator = new Animator
            {
                new AnimatorState("Still"),
                new AnimatorState("Enter", body.ScaleTo(2, 60)) { Next = "Still" },
                new AnimatorState("Exit", body.ScaleTo(0, 0.2f)) { Next = "Still" },
            };
            body.Add(animator);
            // The popup gets the same animator that moves the body, so it can play the entrance
            // and the exit and wait for them.
            body.Add(TaskAnimator = new(animator));
            return body;
        }
    }

    private sealed class Unmade : Screen
    {
        protected override IEnumerable<SceneObject> Compose() => throw new InvalidOperationException("on purpose");
    }

    private sealed class Unready : Screen
    {
        protected override Task OnOpeningAsync() => throw new InvalidOperationException("on purpose");

        protected override IEnumerable<SceneObject> Compose() => [];
    }

    private sealed class Unsteady : Screen
    {
        public override void Open() => throw new InvalidOperationException("on purpose");

        protected override IEnumerable<SceneObject> Compose() => [];
    }
}
