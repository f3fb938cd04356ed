/*
 * Checks delayed trees and place effects by letting them write into one string while the world's
 * clock moves on. A test attaches trees to an entity with Perform, then calls Frames, which
 * updates the world and returns what ran in which frame. The two systems added in the constructor
 * work during those updates, so performing a tree is only half of a test and the frames are the
 * other half.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Effects;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class DelayTests : IDisposable
{
    private readonly TreeWorld _world = new();
    private readonly Entity _unit;
    private string _runs = "";

    public DelayTests()
    {
        _world.World.Systems.Add(new NsDelayEffectsTimeSystem());
        _world.World.Systems.Add(new NsTowerPlaceEffectsSystem());
        _unit = _world.Entity();
    }

    public void Dispose() => _world.Dispose();

    private Step Run(string name) => new(_ => { _runs += name; });

    /// <summary>Runs frames of half a second. Returns a letter for each step that ran and a dot for each frame, in their order.</summary>
    private string Frames(int count)
    {
        _runs = "";
        for (var i = 0; i < count; i++)
        {
            _world.World.Update(0.5f);
            // The dot comes after the update, so letters before a dot ran in that frame: "a."
            // means the first frame and "..a" the third.
            _runs += ".";
        }
        return _runs;
    }

    /// <summary>
    /// RepeatCount comes on top of the first run, so 3 repeats give four letters. A delay of 1 uses
    /// up two frames of 0.5 and the tree runs in the third.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, "a......")]
    [InlineData(0, 1, 0, "..a....")]
    [InlineData(1, 1, 2, "..a..a..a.")]
    [InlineData(0, 0, 3, "a.a.a.a...")]
    public void A_delayed_tree_runs_at_its_times(float start, float remaining, int repeats, string expected)
    {
        var effect = new DelayEffectConfig(Run("a")) { StartDelay = start, RemainingDelay = remaining, RepeatCount = repeats };
        _world.Perform(new AddDelayEffectANodeConfig { DelayEffect = effect }, _unit);
        // Twelve frames write more dots than the expected text holds, so just the beginning is
        // compared. The next check shows that no delay is left after them.
        Assert.StartsWith(expected, Frames(12));
        Assert.Empty(_unit.Get<DelayEffects>().Effects!);
    }

    [Fact]
    public void A_delayed_tree_may_remove_any_of_its_entitys_delays()
    {
        NodeConfig Later(string name, IDelayEffectData data, params NodeConfig[] then) =>
            new AddDelayANodeConfig { DelayEffectData = data, Children = [Run(name), .. then] };

        var stun = new StunDelayEffectData();
        var clear = new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [stun] };
        foreach (var later in new[]
        {
            Later("a", new SafeTag()), Later("b", stun), Later("c", stun), Later("d", new SafeTag(), clear), Later("e", stun, clear),
        })
            _world.Perform(later, _unit);
        // The delay added last runs first. Here e writes its letter and clears b and c before
        // their turn, while d and a stay because their data is of another type.
        Assert.Equal("eda..", Frames(2));

        _world.Perform(Later("f", stun), _unit);
        _world.Perform(Later("g", stun, new SetNewDelayEffectsANodeConfig(), Later("h", stun)), _unit);
        // Setting new delays in g drops the waiting f, and h, added during that frame, waits for
        // the next one.
        Assert.Equal("g.h.", Frames(2));

        _world.Perform(Later("k", stun), _unit);
        _world.Perform(Later("l", new SafeTag(), clear), _unit);
        Assert.Equal("l..", Frames(2));

        _world.Perform(Later("i", stun), _unit);
        _world.Perform(Later("j", stun, new Step(unit => unit!.Dispose())), _unit);
        // Once j has disposed the unit, i must not run, and the second frame must cope with a dead
        // entity.
        Assert.Equal("j..", Frames(2));
    }

    [Fact]
    public void The_multiplier_counts_for_each_entity_by_itself()
    {
        var factor = 2;
        var tree = new AddDelayEffectANodeConfig
        {
            DelayEffect = new(Run("a")) { RemainingDelay = 3, PostRemainingDelayMultiplier = new Number(() => factor) },
        }.Build(_world.Context);
        tree.Perform(_unit);
        factor = 1;
        tree.Perform(_unit);
        // The multiplier is read at each perform and kept in that effect: 3 * 2 = 6, then 3 * 1 =
        // 3. The later factor leaves the first effect alone.
        Assert.Equal([6, 3], _unit.Get<DelayEffects>().Effects!.Select(effect => effect.RemainingDelay));
    }

    [Fact]
    public void A_place_tells_who_comes_stays_and_leaves()
    {
        var (first, second) = (_world.Entity(), _world.Entity());
        var place = _world.Entity(new TowerPlace(), new TowerEntityLink { TowerEntity = first });
        NodeConfig Say(string word) => new Step(entity => { _runs += entity == first ? word + "1" : entity == second ? word + "2" : word; });
        _world.Perform(new ApplyTowerPlaceEffectANodeConfig
        {
            Effect = new BubbleGumTowerPlaceEffect(),
            EffectConfig = new(
                new OnTowerPlaceEffectEnterANodeConfig { Children = [Say("+")] },
                new OnTowerPlaceEffectStayANodeConfig { Children = [Say("=")], ElseChildren = [Say("empty")] },
                new OnTowerPlaceEffectLeaveANodeConfig { Children = [Say("-")] }),
        }, place);

        // Entering and staying both fall in the first frame; afterwards the same tower just stays.
        Assert.Equal("+1=1.=1.", Frames(2));
        place.Get<TowerEntityLink>().TowerEntity = second;
        // The newcomer's enter and stay steps run before the leave step of the tower it replaced.
        Assert.Equal("+2=2-1.=2.", Frames(2));
        second.Dispose();
        // A disposed tower gets no leave step; the stay node turns to its ElseChildren instead.
        Assert.Equal("empty.", Frames(1));
    }
}
