/*
 * Checks the life of objects and behaviours, the waits that belong to them, pointer input and
 * transforms, all by stepping a game loop by hand. Small private behaviours write what happens to
 * them into a list, whose order is then compared. Adding, activating and destroying work at once
 * in part, while starting, updating and removing wait for Step, so the place of the Step calls
 * between the other lines is part of what is tested.
 */
using System.Numerics;
using Corvane.Engine;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Engine;

public sealed class SceneTests
{
    private readonly GameLoop _loop = new(new TestLog(), new Assets(Content.Folder), throwOnError: true);
    private readonly List<string> _life = [];

    [Fact]
    public void A_behaviour_lives_in_the_promised_order()
    {
        var item = new SceneObject("item") { new Diary(_life) };
        item.Active = false;
        _loop.Stage.Root.Add(item);
        // An object added while inactive isn't even awakened.
        Assert.Empty(_life);

        item.Active = true;
        Assert.Equal(["awake", "enabled"], _life);
        _loop.Step(0.02f);
        item.Destroy();
        // The second call must change nothing: "disabled" and "destroyed" appear once in the list.
        item.Destroy();
        Assert.False(item.IsAlive);
        // The destroyed object is no longer alive but stays among the children until the next Step
        // has run.
        Assert.Same(item, _loop.Stage.Root.Children.Single());
        _loop.Step(0.02f);

        Assert.Equal(["awake", "enabled", "start", "update", "disabled", "destroyed"], _life);
        Assert.Empty(_loop.Stage.Root.Children);
    }

    [Fact]
    public void What_is_destroyed_hears_nothing_more_though_it_leaves_at_the_frames_end()
    {
        var (news, heard) = (new Signal(), 0);
        var item = new SceneObject("item") { new Listener(news, () => heard++) };
        _loop.Stage.Root.Add(item);
        news.Raise();
        item.Destroy();
        // No Step lies between Destroy and this call, so the listening must have ended with
        // Destroy itself.
        news.Raise();
        Assert.Equal(1, heard);
    }

    [Fact]
    public void A_behaviour_made_during_a_frame_starts_before_it_is_drawn()
    {
        var maker = new Maker(() => _loop.Stage.Root.Add(new SceneObject("late") { new Diary(_life) }));
        _loop.Stage.Root.Add(new SceneObject("maker") { maker });

        // One step only, since the maker would add another object in the next. The late object
        // starts within this step but gets no update in it.
        _loop.Step(0.02f);

        Assert.Equal(["awake", "enabled", "start"], _life);
    }

    [Fact]
    public void Whoever_awakes_asleep_does_nothing()
    {
        // The sleeper comes first and switches the object off while it awakens. The diary still
        // awakens, but is neither enabled nor started.
        _loop.Stage.Root.Add(new SceneObject("item") { new Sleeper(), new Diary(_life) });
        _loop.Step(0.02f);

        Assert.Equal(["awake"], _life);
    }

    [Fact]
    public async Task A_wait_ends_with_its_owner_and_says_so()
    {
        var owner = new SceneObject("owner");
        _loop.Stage.Root.Add(owner);
        var results = new List<string>();
        _loop.Do(() => _ = Flow("short", 0.05f));
        _loop.Do(() => _ = Flow("long", 60));

        // Four steps make 0.08 seconds, enough for the short wait of 0.05 and far from the 60 of
        // the long one.
        for (var i = 0; i < 4; i++) _loop.Step(0.02f);
        owner.Destroy();
        _loop.Step(0.02f);

        // A wait gives false when its time has run out and true when its owner ended first.
        Assert.Equal(["short: False", "long: True"], results);

        async Task Flow(string name, float seconds) => results.Add($"{name}: {await _loop.Waits.Seconds(seconds, owner)}");
    }

    [Fact]
    public void A_wait_that_is_over_still_sees_its_owner_end_in_the_same_frame()
    {
        var owner = new SceneObject("owner");
        _loop.Stage.Root.Add(owner);
        bool? ended = null;
        // The order of these two lines matters: both waits are over in the same frame, and the one
        // that destroys the owner must go on first. The other then has to answer true, although
        // its time was up as well.
        _loop.Do(() => _ = End());
        _loop.Do(() => _ = Flow());

        for (var i = 0; i < 4; i++) _loop.Step(0.02f);

        Assert.True(ended);

        async Task End()
        {
            await _loop.Waits.Seconds(0.05f);
            owner.Destroy();
        }

        async Task Flow() => ended = await _loop.Waits.Seconds(0.05f, owner);
    }

    [Fact]
    public void A_wait_whose_condition_fails_was_cut_short()
    {
        // Has its own loop without throwOnError, as the condition throws on purpose and the wait
        // should answer with true instead.
        var loop = new GameLoop(new TestLog(), new Assets(Content.Folder));
        bool? wasShort = null;
        loop.Do(() => _ = Flow());
        loop.Step(0.02f);
        Assert.True(wasShort);

        async Task Flow() => wasShort = await loop.Waits.Until(static () => throw new InvalidOperationException("on purpose"));
    }

    [Theory]
    [InlineData(150, 130, "button")] // in the middle of the button, which is drawn above the panel
    [InlineData(90, 130, "panel")]
    [InlineData(700, 130, null)]
    public void The_topmost_area_is_clicked_where_it_is_seen(float x, float y, string? expected)
    {
        string? clicked = null;
        _loop.Stage.Root.Add(new SceneObject("panel", Rect.At(50, 50, 400, 400))
        {
            Area("panel"),
            new SceneObject("button", Rect.At(50, 50, 100, 60)) { Area("button") },
        });
        // Half the canvas' size, with bars left and right.
        _loop.Resize(740, 960);
        _loop.Step(0.02f);

        // The canvas of 1080 x 1920 is shown at half size, 540 wide, which leaves bars of 100 in a
        // window of 740. Canvas point 150, 130 is therefore pixel 175, 65.
        var pixel = new Vector2(100 + x / 2, y / 2);
        _loop.PointerDown(pixel);
        _loop.PointerUp(pixel);
        _loop.Step(0.02f);

        Assert.Equal(expected, clicked);

        PointerArea Area(string name)
        {
            var area = new PointerArea();
            area.Clicked += () => clicked = name;
            return area;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Dragging_a_button_of_a_list_scrolls_the_list_and_does_not_press_the_button(bool isButtonOn)
    {
        var (list, button) = (new PointerArea { Drags = DragAxes.Vertical }, new PointerArea { Interactable = isButtonOn });
        var dragged = Vector2.Zero;
        list.Dragged += position => dragged = position;
        button.Clicked += () => Assert.Fail("clicked");
        _loop.Stage.Root.Add(new SceneObject("list", Rect.Fill()) { list, new SceneObject("button", Rect.Fill()) { button } });
        _loop.Resize(1080, 1920);
        _loop.Step(0.02f);

        _loop.PointerDown(new(500, 500));
        _loop.PointerMove(new(500, 560));
        _loop.PointerUp(new(500, 560));
        _loop.Step(0.02f);

        // Pointer pixels count downwards and stage places upwards, so 560 becomes 1360.
        Assert.Equal(new Vector2(500, 1920 - 560), dragged);
    }

    /// <summary>If the player releases the mouse button while the window is minimised, the system doesn't tell the game.</summary>
    [Fact]
    public void What_is_held_when_the_window_goes_out_of_sight_is_let_go_and_the_next_click_counts()
    {
        var (area, told) = (new PointerArea(), new List<string>());
        area.Released += _ => told.Add("released");
        area.Clicked += () => told.Add("clicked");
        _loop.Stage.Root.Add(new SceneObject("area", Rect.Fill()) { area });
        _loop.Resize(1080, 1920);
        _loop.Step(0.02f);

        _loop.PointerDown(new(500, 500));
        _loop.Step(0.02f);
        _loop.Pause(true);
        _loop.Pause(false);
        _loop.Step(0.02f);
        // Pausing lets go of the area without counting as a click.
        Assert.Equal(["released"], told);

        _loop.PointerDown(new(500, 500));
        _loop.PointerUp(new(500, 500));
        _loop.Step(0.02f);
        // The new press works as usual, and the release is told before the click.
        Assert.Equal(["released", "released", "clicked"], told);
    }

    [Fact]
    public void An_object_keeps_its_place_under_a_turned_and_scaled_parent()
    {
        var parent = new SceneObject("parent") { Transform = { LocalPosition = new(3, 4, 0), Angle = 90, Scale = 2 } };
        var child = new SceneObject("child") { Transform = { LocalPosition = new(1, 0, 0) } };
        _loop.Stage.Root.Add(parent);
        _loop.Stage.Root.Add(child);

        // The local position, angle and scale of the child have to change here, to make up for the
        // parent's shift, turn and doubled size.
        child.MoveTo(parent, keepPlace: true);

        Assert.Equal(0, Vector3.Distance(new(1, 0, 0), child.Transform.Position), 0.0001);
        parent.Transform.LocalPosition += new Vector3(0, 1, 0);
        // The parent's own turn and scale don't act on its own position, so moving it up by 1
        // moves the child up by exactly 1. The tolerance allows for rounding in the rotation.
        Assert.Equal(0, Vector3.Distance(new(1, 1, 0), child.Transform.Position), 0.0001);
    }

    private sealed class Listener(Signal news, Action hear) : Behaviour
    {
        /// <summary>
        /// Keep ties the listening to the life of this behaviour, so nobody has to end it by hand.
        /// </summary>
        protected override void OnAwake() => Keep(news.Listen(hear));
    }

    private sealed class Diary(List<string> life) : Behaviour, IUpdate
    {
        public void Update(float deltaTime) => life.Add("update");

        protected override void OnAwake() => life.Add("awake");

        protected override void OnEnabled() => life.Add("enabled");

        protected override void OnStart() => life.Add("start");

        protected override void OnDisabled() => life.Add("disabled");

        protected override void OnDestroyed() => life.Add("destroyed");
    }

    private sealed class Sleeper : Behaviour
    {
        protected override void OnAwake() => Object.Active = false;
    }

    private sealed class Maker(Action make) : Behaviour, IUpdate
    {
        public void Update(float deltaTime) => make();
    }
}
