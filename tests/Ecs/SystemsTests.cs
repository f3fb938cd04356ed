/*
 * Runs systems in a real world and checks when each of them is called. The nested steps write
 * their names into one shared log, and the tests compare that log with the expected order. Frame
 * plays one frame in the fixed order Update, LateUpdate, Cleanup. Every test gets its own world
 * and log, since xUnit makes a new instance for each test.
 */
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Ecs;

public sealed class SystemsTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _log = [];

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Entries_awake_in_order_then_run_phase_by_phase()
    {
        _world.Systems.Add(new CleanupStep("cleanup", _log)).Add(new Step("a", _log)).Add(new LateStep("late", _log)).Add(new Step("b", _log));
        Assert.Empty(_log);

        Frame();
        Assert.Equal(["awake cleanup", "awake a", "awake late", "awake b", "a", "b", "late", "cleanup"], _log);

        _log.Clear();
        Frame();
        Assert.Equal(["a", "b", "late", "cleanup"], _log);

        _log.Clear();
        // The second Dispose must not write the "end" lines again, and a frame on the disposed
        // world must write nothing.
        _world.Dispose();
        _world.Dispose();
        Frame();
        Assert.Equal(["end cleanup", "end a", "end late", "end b"], _log);
    }

    [Fact]
    public void A_system_sees_in_filters_what_those_before_it_did_but_not_what_it_does_itself()
    {
        var tagged = _world.Filter.With<Tag>().Build();
        Step Counting(string name) => new(name, _log, world =>
        {
            world.CreateEntity().Set<Tag>();
            _log.Add($"{name} sees {tagged.Count}");
        });
        _world.Systems.Add(Counting("first")).Add(Counting("second"));

        // Created between two frames, as after a tap on a button.
        _world.CreateEntity().Set<Tag>();
        Frame();
        // The filter is brought up to date before each system: the first sees the entity from
        // outside, the second also sees the one that the first created. Neither counts its own.
        Assert.Equal(["first sees 1", "second sees 2"], _log.Where(line => line.Contains("sees", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_failing_system_stops_no_other()
    {
        _world.Systems.Add(new Step("broken", _log, _ => throw new FormatException("no number"))).Add(new Step("sound", _log));
        // Without OnError the exception leaves Update, so this frame never reaches its later
        // phases.
        Assert.Throws<FormatException>(Frame);

        _world.Systems.OnError = (system, error) => _log.Add($"{system}: {error.Message}");
        _log.Clear();
        Frame();
        Assert.Equal(["broken", "Step: no number", "sound"], _log);
    }

    [Fact]
    public void A_pause_lets_the_running_update_end_and_stops_what_follows()
    {
        _world.Systems.Add(new Step("pausing", _log, world => world.Paused = true)).Add(new Step("after", _log)).Add(new CleanupStep("cleanup", _log));
        Frame();
        Frame();
        // The system after the pausing one still runs, but the cleanup of that frame and the whole
        // second frame are dropped.
        Assert.Equal(["pausing", "after"], _log.Where(line => !line.StartsWith("awake", StringComparison.Ordinal)));
    }

    private void Frame()
    {
        _world.Update(0.02f);
        _world.LateUpdate();
        _world.Cleanup();
    }

    private class Step(string name, List<string> log, Action<World>? act = null) : EcsSystem, IDisposable
    {
        public override void Awake() => log.Add($"awake {name}");

        public override void Update(float deltaTime)
        {
            // Logged before the action, so that the name is there even if the action throws.
            log.Add(name);
            act?.Invoke(World);
        }

        public void Dispose() => log.Add($"end {name}");
    }

    /// <summary>
    /// Changes no behaviour of its own: the interface alone moves Update into the late phase.
    /// </summary>
    private sealed class LateStep(string name, List<string> log) : Step(name, log), ILateSystem;

    private sealed class CleanupStep(string name, List<string> log) : Step(name, log), ICleanupSystem;

    private struct Tag : IComponent;
}
