/*
 * Checks how towers turn, where shots begin, how progress along a path is stored and where random
 * places on a path fall. The tower made in the constructor has a real view and a fixed time step
 * as components, so each perform of a turning node stands for one frame without updating the
 * world. Angles are parts of a full turn from 0 to 1, and the tests follow them from step to step.
 * The last test checks the vector helper for limited turns by itself.
 */
using System.Numerics;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class MovementNodeTests : IDisposable
{
    private readonly TreeWorld _world = new();
    private readonly Entity _tower;

    public MovementNodeTests()
    {
        var view = _world.Context.Storage.Templates.Get(Content.Config.TowersConfig.Towers[0]).Create();
        _tower = _world.Entity(
            new TransformComponent { Transform = view.Transform },
            new TowerAnimatorLink { Animator = view.Get<Corvane.Battle.View.TowerAnimator>()! },
            new DeltaTime { DeltaTimeValue = 0.1f });
    }

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// The nearer side is the aim: 0.75 from 0.6, and 0.25 from 0.3 or 0.1. A step is 0.1 here and
    /// is cut short at the aim, so 0.6 goes to 0.7 and then 0.75. A tower at exactly 0 stays there.
    /// </summary>
    [Theory]
    [InlineData(0.6f, 36, new[] { 0.7f, 0.75f })]
    [InlineData(0.3f, 36, new[] { 0.25f, 0.25f })]
    [InlineData(0.1f, 36, new[] { 0.2f, 0.25f })]
    [InlineData(0, 36, new[] { 0f, 0f })]
    public void A_tower_without_a_target_turns_back_to_its_side(float facing, float speed, float[] expected)
    {
        _tower.Set(new TimerWithoutTarget { TimeDelayRotate = 1, CurrentTime = 0.85f });
        _tower.Set(new LookAtAnimatorSpeedRotate { SpeedRotate = speed });
        var animator = _tower.Get<TowerAnimatorLink>().Animator;
        animator.LookAt(facing);
        var tree = new TowerLookAtDefaultANodeConfig().Build(_world.Context);

        tree.Perform(_tower);
        // The timer goes from 0.85 to 0.95, still below the delay of 1, so the first perform must
        // not turn the tower. The next one passes 1.
        Assert.Equal(facing, animator.CurrentNormalizeAngle);
        foreach (var angle in expected)
        {
            tree.Perform(_tower);
            Assert.Equal(angle, animator.CurrentNormalizeAngle, 0.0001);
        }
    }

    [Fact]
    public void A_tower_turns_the_shorter_way_until_it_sees_its_target()
    {
        // Near straight down, 20 degrees past the point at which the angle begins again at 0.
        var target = _world.Entity(new PositionComponent { Position = new(-MathF.Sin(MathF.PI / 9), -MathF.Cos(MathF.PI / 9), 0) });
        _tower.Set(new LookAtAnimatorSpeedRotate { SpeedRotate = 1 });
        var animator = _tower.Get<TowerAnimatorLink>().Animator;
        // 0.9 is 324 degrees and the target is at 20, so the short way is 56 degrees up through
        // 360, not 304 back.
        animator.LookAt(0.9f);
        var tree = new TowerLookAtToDirectionANodeConfig { Selector = new Found(target) }.Build(_world.Context);

        tree.Perform(_tower);
        Assert.Equal(334f / 360, animator.CurrentNormalizeAngle, 0.0001);
        Assert.False(_tower.Get<LookAtAnimatorSpeedRotate>().IsTargetInSight);
        // Each perform turns 10 degrees: 334 is reached above, then come 344, 354, 4 and 14, and
        // the last step stops at 20 instead of 24. The target is in sight only then.
        for (var i = 0; i < 5; i++) tree.Perform(_tower);
        Assert.Equal(20f / 360, animator.CurrentNormalizeAngle, 0.0001);
        Assert.True(_tower.Get<LookAtAnimatorSpeedRotate>().IsTargetInSight);
    }

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 7)]
    public void A_shot_begins_at_the_body_or_the_muzzle(bool byTransform, float expected)
    {
        _tower.Get<TransformComponent>().Transform.Position = new(5, 0, 0);
        // The muzzle is at 7 and the body at 5, so the X of the shot tells which of the two was
        // copied.
        _tower.Set(new WeaponShootTransform { ShootTransform = new SceneObject("muzzle") { Transform = { Position = new(7, 0, 0) } }.Transform });
        var shot = _world.Entity(new SourceEntity { Source = _tower });
        _world.Perform(new CopyPositionComponentByComponentANodeConfig { SourceEntity = true, ByTransform = byTransform }, shot);
        Assert.Equal(expected, shot.Get<PositionComponent>().Position.X);
    }

    [Fact]
    public void The_progress_keeps_what_nobody_gives()
    {
        var unit = _world.Entity(new NormalizedPassedDistance { NormalizedValuePrevious = 0.1f, FullDistanceLength = 12 });
        _world.Perform(new SetNormalizedPassedDistanceANodeConfig { ValueProvider = new DefaultFloatValueProvider { Value = 0.5f } }, unit);
        // The config provides just the value. The previous value and the length have no provider,
        // so they must stay at 0.1 and 12 and not fall back to 0.
        Assert.Equal(new() { NormalizedValue = 0.5f, NormalizedValuePrevious = 0.1f, FullDistanceLength = 12 }, unit.Get<NormalizedPassedDistance>());
    }

    [Fact]
    public void A_random_place_lies_on_the_part_of_the_path_that_units_walk()
    {
        Transform Point(float x, float y) => new SceneObject("point") { Transform = { Position = new(x, y, 0) } }.Transform;
        // Units walk up to index 2, the point (3, 4). The stretch from there to (3, 9) is on the
        // path but must never be chosen.
        _world.Entity(new UnitPath { Path = [Point(0, 0), Point(0, 4), Point(3, 4), Point(3, 9)], DamagePlayerHPPathIndex = 2 });
        var trap = _world.Entity();
        var tree = new SetRandomPositionOnPathANodeConfig
        {
            FilterNodeSettings = new() { With = [typeof(UnitPath)] },
            PredictorEntity = new Ask(() => true),
        }.Build(_world.Context);

        var corners = 0;
        for (var i = 0; i < 50; i++)
        {
            tree.Perform(trap);
            var place = trap.Get<PositionComponent>().Position;
            Assert.True(place is { X: 0, Y: >= 0 and <= 4 } or { Y: 4, X: >= 0 and <= 3 });
            if (place.X > 0) corners++;
        }
        // An X above 0 means the second stretch. Both stretches must be hit, and the wide range
        // leaves room for chance in 50 draws.
        Assert.InRange(corners, 10, 40);
    }

    /// <summary>
    /// The turn stops at the aim when the step is larger, so 120 towards 90 gives 90. It takes the
    /// shorter way, hence -30 for an aim of -90. Straight behind, both ways are equally long and
    /// the positive one is expected.
    /// </summary>
    [Theory]
    [InlineData(90, 0, 0)]
    [InlineData(90, 30, 30)]
    [InlineData(90, 120, 90)]
    [InlineData(-90, 30, -30)]
    [InlineData(180, 30, 30)]
    public void A_direction_turns_by_its_step_at_most(float aim, float step, float expected)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(aim));
        var turned = Vector3.UnitX.TurnTowards(new(cosine, sine, 0), float.DegreesToRadians(step));
        Assert.Equal(expected, float.RadiansToDegrees(MathF.Atan2(turned.Y, turned.X)), 0.01);
    }
}
