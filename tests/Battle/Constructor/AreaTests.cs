/*
 * Checks trees that act on units in an area or on a list of targets. Area builds an effect of
 * radius 2 at the origin, and Frame performs its tree once and returns the words that the Say
 * steps wrote meanwhile. The order and number of those words show which branches ran, and how
 * often. What an area remembers about its units lasts from one Frame to the next, so the order of
 * the calls matters.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class AreaTests : IDisposable
{
    private readonly TreeWorld _world = new();
    private string _log = "";

    public void Dispose() => _world.Dispose();

    private Step Say(string word) => new(_ => { _log += word; });

    private Entity Area(params NodeConfig[] steps) =>
        _world.Entity(new PositionComponent(), new ColliderEffectConfig(steps) { Radius = new Number(() => 2) }.Build(_world.Context));

    /// <summary>
    /// The default place at 9 is well outside the radius of 2.
    /// </summary>
    private Entity Unit(float x = 9) => _world.Entity(new Unit(), new PositionComponent { Position = new(x, 0, 0) });

    private string Frame(Entity area)
    {
        _log = "";
        // The commit comes first so that the filters in the tree see the units created since the
        // last frame.
        _world.World.Commit();
        area.Get<ColliderEffect>().Node.Perform(area);
        return _log;
    }

    [Fact]
    public void A_trap_slows_whoever_is_inside()
    {
        var trap = Area(
            new IfEnterPositionANodeConfig
            {
                FilterNodeSettings = new() { With = [typeof(Unit)] },
                PredictorEntity = new Ask(() => true),
                AfterForEachNode = Say("+"),
                Children = [Say("in ")],
            },
            new IfExitPositionANodeConfig
            {
                FilterNodeSettings = new() { With = [typeof(Unit)] },
                BeforeForEachNode = Say("-"),
                Children = [Say("out ")],
            },
            new ApplyColliderBikerTrapSlowdownANodeConfig { ForEachNode = Say("slow ") });
        trap.Set(new NcBikerTrapSlowdown { Value = 0.3f });
        var (edge, inside) = (Unit(2), Unit(1));
        Unit(2.0001f);

        // A distance of exactly 2 is inside and 2.0001 is not. Each of the two units gives a plus,
        // the children then run once for both, and the slowdown runs once for each unit. The
        // second frame is silent because nobody is new.
        Assert.Equal("++in slow slow ", Frame(trap));
        Assert.Equal("", Frame(trap));
        Assert.Equal(0.3f, edge.GetBuff<NcBikerTrapSlowdown>()!.Value.Value);

        edge.Get<PositionComponent>().Position = new(2.1f, 0, 0);
        Assert.Equal("-out ", Frame(trap));
        // Validation takes the buff from a unit that has left the trap and spares one that is
        // still inside. The last step of the test clears the trap itself, which frees the
        // remaining unit.
        var validate = new ValidateBikerTrapSlowdownANodeConfig().Build(_world.Context);
        validate.Perform(edge);
        validate.Perform(inside);
        Assert.Equal((false, true), (edge.HasBuff<NcBikerTrapSlowdown>(), inside.HasBuff<NcBikerTrapSlowdown>()));

        _world.Perform(new UnApplyColliderBikerTrapSlowdownANodeConfig(), trap);
        Assert.False(inside.HasBuff<NcBikerTrapSlowdown>());
    }

    [Fact]
    public void Armour_goes_with_its_area_but_stays_when_no_area_gave_it()
    {
        var unit = Unit();
        var (gone, tower) = (_world.Entity(), _world.Entity());
        foreach (var source in new[] { gone, gone, tower }) unit.AddBuff(new NcArmorBuff { SourceEntity = source });
        gone.Dispose();
        var validate = new ValidateDesArmorANodeConfig().Build(_world.Context);
        // One pass removes at most one buff whose source is gone. Two of the three are such buffs,
        // but the third pass finds only the one from the living tower, so the counts are 2, 1 and
        // 1.
        int[] left = [0, 0, 0];
        for (var i = 0; i < left.Length; i++)
        {
            validate.Perform(unit);
            left[i] = unit.GetBuffs().Length;
        }
        Assert.Equal([2, 1, 1], left);
    }

    /// <summary>
    /// The mark is at 0.5. A move meets it in either direction, and touching it is enough: 0.45 to
    /// 0.5 and 0.55 to 0.45 count, 0.6 to 0.55 does not.
    /// </summary>
    [Theory]
    [InlineData(0.4f, 0.45f, false)]
    [InlineData(0.45f, 0.5f, true)]
    [InlineData(0.5f, 0.5f, true)]
    [InlineData(0.3f, 0.3f, false)]
    [InlineData(0.4f, 0.3f, false)]
    [InlineData(0.6f, 0.55f, false)]
    [InlineData(0.55f, 0.45f, true)]
    public void A_mark_on_the_path_meets_each_unit_once_and_from_both_sides(float before, float now, bool meets)
    {
        var unit = _world.Entity(new NormalizedPassedDistance { NormalizedValue = now, NormalizedValuePrevious = before });
        var mark = Area(new IfCrossedPathDistanceANodeConfig { ManySelector = new Found(unit), Children = [Say("!")] });
        mark.Set(new NormalizedPassedDistance { NormalizedValue = 0.5f });
        // The unit's distances still span the mark in the second frame, so the silence there shows
        // that the mark remembers whom it has met.
        Assert.Equal((meets ? "!" : "", ""), (Frame(mark), meets ? Frame(mark) : ""));
    }

    [Fact]
    public void A_volley_strikes_each_of_its_targets_once()
    {
        var (first, second, dead) = (Unit(), Unit(), Unit());
        var volley = _world.Entity(new EntityCollection());
        var fill = new FillEntityCollectionANodeConfig { ManySelector = new Found(first, second, dead, first) }.Build(_world.Context);
        fill.Perform(volley);
        fill.Perform(volley);
        dead.Dispose();

        var next = new SetTargetFromEntityCollectionANodeConfig { Dequeue = true }.Build(_world.Context);
        var struck = new List<Entity?>();
        for (var i = 0; i < 3; i++)
        {
            next.Perform(volley);
            struck.Add(volley.Get<TargetEntity>().Target);
        }
        // Filling drops duplicates, which leaves first, second and dead. Targets are taken from
        // the end: the disposed one is skipped and stays in the list, then come second and first.
        // The third call finds nobody and leaves the target as it was.
        Assert.Equal([second, first, first], struck);
        Assert.Same(dead, Assert.Single(volley.Get<EntityCollection>().Data!));
    }
}
