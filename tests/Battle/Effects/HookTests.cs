/*
 * Runs a single hook system in a bare World, without a battle. Heard gives the same hook to both
 * sides, raises one event, updates the world once and returns what the Listener nodes reported.
 * xUnit builds a new instance for each case, so the world and the two collections start empty, and
 * Heard is meant to be called once per instance.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Effects;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Effects;

/// <summary>
/// Tests which sides react to an event, and on which entity their tree is performed. The blue side raises each event; blue and red listen to it.
/// </summary>
public sealed class HookTests : IDisposable
{
    private readonly World _world = new();
    /// <summary>
    /// Listeners look names up here, so a tree performed on an entity that Named did not create
    /// fails with a missing key.
    /// </summary>
    private readonly Dictionary<Entity, string> _names = [];
    private readonly List<string> _heard = [];
    private readonly Entity _blue, _red;

    public HookTests()
    {
        _blue = Named("blue");
        _red = Named("red");
        // Each side is its own team entity, which is what lets a hook compare its team with that
        // of an event.
        foreach (var team in new[] { _blue, _red }) team.Set(new InTeam { TeamEntity = team });
    }

    public void Dispose() => _world.Dispose();

    private Entity Named(string name, params IComponent[] components)
    {
        var entity = _world.CreateEntity();
        foreach (var component in components) entity.Set(component);
        _names[entity] = name;
        return entity;
    }

    /// <summary>Raises an event for which both sides have a hook. Returns the names of the entities on which their trees were performed.</summary>
    /// <param name="system">The system that performs the trees of the hook.</param>
    /// <param name="happened">The components of the event.</param>
    private string Heard(EcsSystem system, IEffect hook, params IComponent[] happened)
    {
        _world.Systems.Add(system);
        // The node is set before the hook goes to the two sides, so both perform the same
        // listener.
        hook.Node = new Listener(entity => _heard.Add(_names[entity]));
        _blue.Set(hook);
        _red.Set(hook);
        Named("event", [new InTeam { TeamEntity = _blue }, .. happened]);
        _world.Update(0.1f);
        return string.Join(" ", _heard);
    }

    /// <summary>
    /// The first column lists where the trees ran: "blue red" means each side's tree ran on that
    /// side, "event event" that both ran on the event itself, and "" that none ran. With
    /// ListeningOnlySameTeamEvent, red drops out because the event is blue's. In the last row blue
    /// is silent too: the event has blue's InTeam, but its TargetEntity is empty.
    /// </summary>
    public static TheoryData<string, EcsSystem, IEffect, IComponent[]> Events => new()
    {
        { "blue red", new NsNextWaveEventEffectSystem(), new NextWaveEventEffect(), [new NextWaveEvent()] },
        { "", new NsNextWaveEventEffectSystem(), new NextWaveEventEffect(), [new NextWaveEvent(), new WaitFrame()] },
        { "event event", new NsFragEventEffectSystem(), new FragEventEffect(), [new FragEvent(), new WaitFrame()] },
        { "event", new NsFragEventEffectSystem(), new FragEventEffect { ListeningOnlySameTeamEvent = true }, [new FragEvent(), new WaitFrame()] },
        {
            "blue",
            new NsUpdateStatsEventEffectSystem(),
            new UpdateStatsEventEffect { ListeningOnlySameTeamEvent = true },
            [new UpdateStatsEvent { DidUpdate = true }]
        },
        { "", new NsUpdateStatsEventEffectSystem(), new UpdateStatsEventEffect(), [new UpdateStatsEvent()] },
        { "blue red", new NsUpgradedTowerEffectSystem(), new UpgradedTowerEffect(), [new UpgradedTowerEvent(), new TargetEntity()] },
        {
            "", new NsUpgradedTowerEffectSystem(), new UpgradedTowerEffect { ListeningOnlySameTeamEvent = true }, [new UpgradedTowerEvent(), new TargetEntity()]
        },
    };

    [Theory]
    [MemberData(nameof(Events))]
    public void Hooks_hear_what_is_for_them(string heard, EcsSystem system, IEffect hook, IComponent[] happened) =>
        Assert.Equal(heard, Heard(system, hook, happened));

    /// <summary>
    /// This case stands outside the table because the event must name _blue and _red, which static
    /// data cannot reach. Only the target of the merge hears it, not the tower dragged onto it.
    /// </summary>
    [Fact]
    public void An_event_reaches_the_tower_that_it_names() =>
        Assert.Equal("red", Heard(new NsMergedReceiveTowerEffectSystem(), new MergedReceiveTowerEffect(), new WaitFrame(), new MergeEvent
        {
            TowerDrag = _blue,
            TowerTarget = _red,
        }));

    private sealed class Listener(Action<Entity> hear) : Node
    {
        protected override Entity? SelfPerform(Entity? entity)
        {
            hear(entity!);
            return entity;
        }
    }
}
