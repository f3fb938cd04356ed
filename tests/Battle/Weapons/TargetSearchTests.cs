/*
 * Checks how an ability picks a unit, or a place on the road, as its target. The constructor adds
 * the search systems together, and a test turns one on by giving the ability the matching
 * component. The systems run when the TestBoard plays, and the choice is then read from
 * TargetEntity, or from MultiTargetEntity for several points. Units have to be made with the
 * helper here, which also enters them in the team's list.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Movement;
using Corvane.Battle.Weapons;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Weapons;

/// <summary>Tests how abilities without a tree choose whom they attack.</summary>
public sealed class TargetSearchTests : IDisposable
{
    private readonly TestBoard _board = new();
    private readonly Entity _ability;

    public TargetSearchTests()
    {
        _ability = _board.World.CreateEntity();
        _ability.Set(_board.Team.Get<InTeam>());
        _ability.Set<AbilityTag>();
        _board.Team.Set(new TeamUnits { Units = new() });
        // One generator with a fixed seed serves the four random searches, so a run can be
        // repeated, but adding a draw to one search shifts those of the others.
        var random = new Random(1);
        _board.World.Systems
            .Add(new FindRandomTargetSystem(random)).Add(new FindRandomTargetEachShotSystem(random))
            .Add(new FindRandomPointOnPathTargetSystem(random)).Add(new FindRandomPointsOnPathTargetSystem(random))
            .Add(new FindFirstTargetSystem()).Add(new FindFirstTargetAttachPointSystem()).Add(new FindFirstTargetOrSpawnUnitSystem())
            .Add(new AttachPositionUpdateSystem()).Add(new ClearRandomEachShotSystem()).Add(new ClearHitListSystem())
            .Add(new ClearAbilityTargetSystem());
    }

    public void Dispose() => _board.Dispose();

    /// <summary>
    /// Null stands both for an ability without the component and for a component that names nobody.
    /// </summary>
    private Entity? Target => _ability.Has<TargetEntity>() ? _ability.Get<TargetEntity>().Target : null;

    private Entity Unit(float place)
    {
        var unit = _board.Unit(place);
        // The same number is used for the position and the passed distance, so a greater place is
        // farther along the road.
        unit.Set(new PassedDistance { Distance = place });
        _board.Team.Get<TeamUnits>().Units.Add(unit);
        return unit;
    }

    [Fact]
    public void The_first_unit_is_the_farthest_of_its_own_road_that_can_be_reached()
    {
        _ability.Set<FirstTarget>();
        // Two units are level at 4, and the one added earlier must win.
        var (tail, first, level) = (Unit(1), Unit(4), Unit(4));
        // Both are farther than 4 and would win by distance alone. One belongs to another team and
        // the other is in a portal process, so neither may be chosen.
        var (other, gone) = (Unit(8), Unit(9));
        other.Set(new InTeam { TeamEntity = _board.World.CreateEntity() });
        gone.Set<NcPortalProcess>();
        _board.Play(0.05f);
        Assert.Equal(first, Target);
        // Both units at 4 go before the next run, which leaves the tail at 1 as the only
        // candidate, as the two farther ones stay excluded.
        level.Dispose();
        first.Dispose();
        _board.Play(0.1f);
        Assert.Equal(tail, Target);
        tail.Dispose();
        _board.Play(0.1f);
        Assert.Null(Target);
    }

    [Fact]
    public void A_place_moves_on_with_the_first_unit_or_lies_where_the_road_begins()
    {
        _ability.Set<FirstTargetOrSpawnMob>();
        _board.Play(0.05f);
        // No unit exists yet, so the target is something made for the purpose, and it lies at the
        // zero position.
        Assert.Equal(default, Target!.Get<PositionComponent>().Position);

        // The earlier search must go first, or two searches would set the target of the same
        // ability.
        _ability.Remove<FirstTargetOrSpawnMob>();
        _ability.Set(new FirstTargetAttachPoint { LifeTime = 5 });
        var unit = Unit(3);
        _board.Play(0.05f);
        var place = Target!;
        // The unit is moved by hand. The target must be a separate entity and still arrive at
        // height 4 in the next run.
        unit.Get<PositionComponent>().Position = new(0, 4, 0);
        _board.Play(0.05f);
        Assert.NotEqual(unit, place);
        Assert.Equal(4, place.Get<PositionComponent>().Position.Y);
    }

    [Fact]
    public void A_random_target_lasts_as_long_as_it_lives_or_until_it_is_hit()
    {
        for (var place = 1; place < 9; place++) Unit(place);
        _ability.Set<RandomTarget>();
        _board.Play(0.05f);
        var target = Target!;
        _board.Play(1);
        Assert.Equal(target, Target);
        target.Dispose();
        _board.Play(0.1f);
        Assert.True(Target.IsValid());

        _ability.Remove<RandomTarget>();
        _ability.Set<RandomTargetEachShot>();
        _ability.Set(new HitList { HitsList = new() });
        var seen = new HashSet<Entity>();
        for (var shot = 0; shot < 20; shot++)
        {
            // The entry stands for a hit, and the ability itself will do for it, because the test
            // needs no more than a list that is not empty. It is added anew before each run.
            _ability.Get<HitList>().HitsList.Add(_ability);
            _board.Play(0.1f);
            if (Target is { } next) seen.Add(next);
        }
        // The set counts different units, as a unit may be drawn again. Twenty shots have to reach
        // at least four, so a target that stuck would fail.
        Assert.InRange(seen.Count, 4, 8);
    }

    [Fact]
    public void Points_anywhere_on_the_road_end_with_their_ability()
    {
        var mark = new Template("mark", static () => new SceneObject("mark"));
        _ability.Set(new RandomPointOnPath { TargetTemplate = mark });
        _ability.Set(new RandomPointsOnPath { TargetTemplate = mark, CountPoints = 3 });
        _board.Play(0.1f);
        // One point comes from the single search and three from the multiple one. They are copied
        // to an array so that they can still be asked after the ability is cleared.
        Entity[] points = [Target!, .. _ability.Get<MultiTargetEntity>().Targets];
        Assert.Equal(4, points.Select(static point => point.Get<PositionComponent>().Position.Y).Distinct().Count());
        Assert.All(points, static point => Assert.InRange(point.Get<PositionComponent>().Position.Y, 0, 10));
        _ability.Set<ClearEntity>();
        _board.Play(0.2f);
        Assert.DoesNotContain(points, static point => point.IsValid());
    }
}
