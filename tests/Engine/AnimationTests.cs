/*
 * Plays tweens, sequences, animators and curves on one object in a game loop without a window.
 * Steps moves the time forward in frames of a chosen length, and callbacks write into a shared
 * list, so that each test can compare both the values reached and the order of the calls. The item
 * has to be on the stage before anything plays, which the constructor sees to.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Engine;

public sealed class AnimationTests
{
    private readonly GameLoop _loop = new(new TestLog(), new Assets(Content.Folder), throwOnError: true);
    private readonly SceneObject _item = new("item", Rect.Centre(10, 10));
    private readonly List<string> _calls = [];

    public AnimationTests() => _loop.Stage.Root.Add(_item);

    [Theory]
    [InlineData(0.01f)]
    [InlineData(0.1f)] // each frame swallows several steps
    public void A_sequence_leaves_out_nothing_however_long_the_frames_are(float frame)
    {
        // The steps follow each other, and those in one Then run side by side for as long as the
        // longest. The jump happens at 0, the moves end at 0.03, the wait at 0.05 and the last
        // move at 0.08. The call at 0.04 is added last but belongs into the wait. With frames of
        // 0.1 the first frame covers all of it.
        var sequence = _item.Play(new Sequence()
            .Then(_item.MoveTo(new(0, 100), 0))
            .Then(() => _calls.Add($"jumped to {_item.Rect!.Position.Y}"))
            .Then(_item.MoveBy(new(30, 0), 0.03f), _item.ScaleTo(2, 0.02f))
            .Then(() => _calls.Add($"moved to {_item.Rect!.Position.X}"))
            .Wait(0.02f)
            .Then(_item.MoveBy(new(0, -40), 0.03f))
            .At(0.04f, () => _calls.Add("between")));

        Steps(0.2f, frame);

        Assert.Equal(["jumped to 100", "moved to 30", "between"], _calls);
        Assert.Equal((new Vector2(30, 60), 2f), (_item.Rect!.Position, _item.Transform.Scale));
        Assert.False(sequence.IsPlaying);
    }

    [Fact]
    public void Rounds_start_from_the_same_place_and_rewinding_restores_it()
    {
        _item.Rect!.Position = new(5, 0);
        var there = new Sequence().Then(_item.MoveBy(new(10, 0), 0.1f)).Then(() => _calls.Add("there")).Then(_item.FadeTo(0, 0.1f));
        var tween = _item.Play(there.Repeat(3));

        // A round takes 0.2 seconds, so 0.45 is 0.05 into the third round: half of the move, from
        // 5 to 10, with the alpha back at 1. After 0.75 seconds all three rounds are over.
        Steps(0.45f, 0.05f);
        Assert.Equal(10, _item.Rect.Position.X, 0.01);
        Assert.Equal(1, _item.Alpha);
        Steps(0.3f, 0.05f);
        Assert.Equal((15, 0, 3), (_item.Rect.Position.X, _item.Alpha, _calls.Count));

        // Restores the values from before the first round, not those at the start of the last one.
        tween.Rewind();
        Assert.Equal((5, 1), (_item.Rect.Position.X, _item.Alpha));
    }

    [Fact]
    public void Awaiting_a_tween_tells_how_it_ended()
    {
        var owner = new SceneObject("owner");
        _loop.Stage.Root.Add(owner);
        var stopped = _item.Play(_item.MoveTo(new(100, 0), 1));
        // Waiting yields false for a tween that ran to its end and true for one that was cut off,
        // be it by Stop or by the end of its owner. The tween of 60 seconds is still running and
        // therefore reports nothing.
        _loop.Do(() => Watch("played", _item.Play(_item.FadeTo(0.5f, 0.1f))));
        _loop.Do(() => Watch("stopped", stopped));
        _loop.Do(() => Watch("orphan", owner.Play(_item.ScaleTo(3, 1))));
        _loop.Do(() => Watch("finished", _item.Play(_item.TurnTo(90, 60))));

        Steps(0.5f, 0.1f);
        stopped.Stop();
        owner.Destroy();
        Steps(0.1f, 0.1f);

        Assert.Equal(["played: False", "stopped: True", "orphan: True"], _calls);
        // Stopped after half of its second, the move stays at 50. The step after Stop must not
        // carry it on.
        Assert.Equal(50, _item.Rect!.Position.X, 0.1);

        async void Watch(string name, Tween tween) => _calls.Add($"{name}: {await tween.WhenDone()}");
    }

    [Fact]
    public void An_animator_plays_a_shot_fires_its_event_and_returns_to_rest()
    {
        // Lasts 0.18 seconds with its call at 0.06. At the double speed set below that becomes
        // 0.09 and 0.03, so after 0.05 seconds the call has happened while the state still plays,
        // and after 0.1 it is over. FirstCall stays at 0.06, as it knows nothing of the speed.
        var attack = new Sequence().Then(_item.ScaleTo(new Vector2(1.1f, 0.9f), 0.06f)).Then(() => _calls.Add("fire")).Then(_item.ScaleTo(1, 0.12f));
        var animator = new Animator
        {
            new AnimatorState("Idle", new Sequence().Then(_item.MoveTo(new(0, 6), 0.1f)).Then(_item.MoveTo(default, 0.1f)).Repeat()),
            new AnimatorState("Attack", attack) { Trigger = "Attack", Next = "Idle", SpeedBy = "AttackSpeed" },
            new AnimatorState("Asleep") { When = static animator => animator.GetBool("Asleep") },
            new AnimatorState("Awake") { When = static animator => !animator.GetBool("Asleep"), Next = "Idle" },
        };
        animator.SetFloat("AttackSpeed", 2);
        _item.Add(animator);
        animator.Play("Idle");
        // A trigger that no state listens to has to be ignored.
        animator.SetTrigger("Unknown");
        Steps(1, 0.05f);
        Assert.True(animator.IsCurrent("Idle"));

        animator.SetTrigger("Attack");
        Steps(0.05f, 0.025f);
        Assert.Equal(["fire"], _calls);
        Assert.True(animator.IsPlaying("Attack"));
        Assert.Equal(0.06f, attack.FirstCall);
        Steps(0.05f, 0.025f);
        Assert.True(animator.IsCurrent("Idle"));

        animator.SetBool("Asleep", true);
        // No step lies between, so the change of the value itself has to switch the state.
        Assert.True(animator.IsCurrent("Asleep"));
        animator.SetBool("Asleep", false);
        Steps(0.05f, 0.05f);
        Assert.True(animator.IsCurrent("Idle"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.2f)]
    public void A_skipped_entrance_calls_everything_once(float seen)
    {
        var entrance = new Sequence().Then(() => _calls.Add("begins")).Wait(0.1f).Then(() => _calls.Add("fanfare")).Wait(0.5f).Then(() => _calls.Add("over"));
        var animator = new Animator { new AnimatorState("Enter", entrance) };
        _item.Add(animator);
        Steps(seen, 0.05f);

        // Jumps to the end. Calls that the jump passes over are made up for in their order, while
        // those already made are not repeated.
        animator.Play("Enter", 1);
        Steps(0.2f, 0.05f);

        Assert.Equal(["begins", "fanfare", "over"], _calls);
    }

    [Theory]
    [InlineData(-1, 2)]
    [InlineData(1, 2)]
    [InlineData(2, 3)] // half way between flat ends
    [InlineData(3.5f, 5)] // on a straight line
    [InlineData(9, 6)]
    public void A_curve_passes_its_keys_and_is_flat_outside(float time, float expected)
    {
        // A key has a time, a value and the slopes before and after it. From 3 to 4 the value
        // rises by 2 with a slope of 2 at both ends, hence the straight line. The slope of 5 after
        // the last key has no effect, as the curve is flat there.
        var curve = new Curve(new(1, 2), new(3, 4, 0, 2), new(4, 6, 2, 5));

        Assert.Equal(expected, curve.At(time), 0.0001);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        _item.Play(new Sequence().Then(_item.MoveTo(new(5, 5), 0.1f), _item.FadeTo(0.5f, 0.2f)).Then(_item.ScaleTo(2, 0.1f)).Repeat(returning: true));
        _item.Add(new Animator { new AnimatorState("Turn", _item.TurnTo(180, 0.5f).Repeat()) });
        // Lets everything that is allocated only once happen before the measurement.
        Steps(2, 0.02f);

        Assert.Equal(0, Allocations.Of(() => Steps(2, 0.02f)));
    }

    private void Steps(float seconds, float frame)
    {
        // Rounded, because a quotient such as 0.3 / 0.05 may come out just below 6 and the cast
        // would then lose a frame. Zero seconds give no step at all.
        for (var i = (int)MathF.Round(seconds / frame); i > 0; i--) _loop.Step(frame);
    }
}
