using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Lifetime;

/// <summary>
/// Tests in which frames a system sees an event, which is an entity that lives only for a short time. One system creates the event in frame 1.
/// Others look for it, before and after that system in each frame. Some of them leave out events with <see cref="WaitFrame"/>.
/// </summary>
public sealed class EventModelTests : IDisposable
{
    private const float Frame = 0.1f;

    private readonly World _world = new();

    public static TheoryData<string, IComponent[], Seen> Cases => new()
    {
        { "event", [new WaitFrame(), new ClearEntity()], new(Before: "2", After: "2", BeforeAny: "2", AfterAny: "12") },
        { "for this frame", [new ClearEntity()], new(Before: "", After: "1", BeforeAny: "", AfterAny: "1") },
        { "delayed event", [new WaitFrame(), new ClearEntity(), new Delay { DelayTime = 0.25f }], new("4", "4", "234", "1234") },
        { "delayed end", [new ClearEntity(), new Delay { DelayTime = 0.25f }], new("23", "123", "23", "123") },
        { "timer", [new ClearEntityTimer { LastTimeAlive = 0.15f }], new("23", "123", "23", "123") },
        { "timer and a frame", [new ClearEntityTimer { IsNeedWaitFrame = true }], new("2", "12", "2", "12") },
        { "timer in a pause", [new ClearEntityTimer(), new Pause()], new("23456", "123456", "23456", "123456") },
    };

    public void Dispose() => _world.Dispose();

    [Theory]
    [MemberData(nameof(Cases))]
    public void Consumers_see_an_event_in_its_frames(string name, IComponent[] made, Seen expected)
    {
        var (before, after) = (new Consumer(anybody: false), new Consumer(anybody: false));
        var (beforeAny, afterAny) = (new Consumer(anybody: true), new Consumer(anybody: true));
        AddSchedule(before, beforeAny, new Producer(made), after, afterAny);

        for (var frame = 1; frame <= 6; frame++) Step();

        Assert.Equal((name, expected), (name, new Seen(before.Frames, after.Frames, beforeAny.Frames, afterAny.Frames)));
    }

    [Fact]
    public void Children_end_one_frame_after_their_parent()
    {
        var parent = _world.RaiseEvent(new Happened());
        var child = _world.CreateEntity();
        child.Set(new EntityChild { Parent = parent });
        AddSchedule();

        Step();
        Assert.True(child.IsValid());
        Assert.False(parent.IsValid());
        Step();
        Assert.False(child.IsValid());
    }

    [Fact]
    public void A_hit_list_holds_one_frame()
    {
        var (forgetting, keeping) = (_world.CreateEntity(), _world.CreateEntity());
        foreach (var ability in new[] { forgetting, keeping }) ability.Set(new HitList { HitsList = [keeping] });
        keeping.Set<NoClearHitList>();
        AddSchedule();

        Step();
        Assert.Empty(forgetting.Get<HitList>().HitsList);
        Assert.Single(keeping.Get<HitList>().HitsList);
    }

    /// <summary>Adds the systems that manage the lifetime of events, in the order of a battle.</summary>
    /// <param name="middle">The systems of the test, which run where the rules of the game do.</param>
    private void AddSchedule(params ReadOnlySpan<IInitializer> middle)
    {
        _world.Systems.Add(new ClearWaitFrameEventSystem());
        foreach (var system in middle) _world.Systems.Add(system);
        _world.Systems.Add(new ClearHitListSystem()).Add(new ClearEntityTimerSystem()).Add(new ClearEntitySystem())
            .Add(new ClearEntityWithParentSystem()).Add(new DelaySystem());
    }

    private void Step()
    {
        _world.Update(Frame);
        _world.LateUpdate();
        _world.Cleanup();
    }

    /// <summary>The frames in which an event is seen: "23" stands for the frames 2 and 3.</summary>
    /// <param name="Before">By a system that runs before the one that creates the event.</param>
    /// <param name="After">By a system that runs after it.</param>
    /// <param name="BeforeAny">The same as <paramref name="Before"/>, by a system that doesn't leave out events with <see cref="WaitFrame"/>.</param>
    /// <param name="AfterAny">The same as <paramref name="After"/>, by such a system.</param>
    public sealed record Seen(string Before, string After, string BeforeAny, string AfterAny);

    private struct Happened : IComponent;

    private sealed class Producer(IComponent[] made) : EcsSystem
    {
        private bool _done;

        public override void Update(float deltaTime)
        {
            if (_done) return;
            _done = true;
            var entity = World.CreateEntity();
            entity.Set<Happened>();
            foreach (var component in made) entity.Set(component);
        }
    }

    private sealed class Consumer(bool anybody) : EcsSystem
    {
        private int _frame;

        public string Frames { get; private set; } = "";

        private Filter Events => field ??= (anybody ? World.Filter : World.Filter.Without<WaitFrame>()).With<Happened>().Build();

        public override void Update(float deltaTime)
        {
            _frame++;
            if (!Events.IsEmpty) Frames += _frame;
        }
    }
}
