/*
 * Checks the path of a shot: a target is found, a trigger or request comes due, a projectile is
 * created, flies, arrives and leaves hits. The constructor makes one weapon with the parts these
 * tests have in common and adds the systems in about the order of that path. A test adds the
 * components for its kind of attack and plays the TestBoard. Creation of projectiles also reads
 * the clock of a separate GameLoop, which the volley test moves on by itself.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Projectiles;
using Corvane.Battle.View;
using Corvane.Battle.Weapons;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Battle.Weapons;

/// <summary>Tests abilities that attack by their components alone, without a tree.</summary>
public sealed class WeaponTests : IDisposable
{
    private readonly TestBoard _board = new();
    /// <summary>
    /// The pool is shared with the systems that use and clear lists, so a test can ask it whether a
    /// list has come back.
    /// </summary>
    private readonly FastListEntityPool _lists = new();
    private readonly GameLoop _loop = new(new TestLog(), new Assets(Content.Folder));
    private readonly Entity _weapon;

    public WeaponTests()
    {
        var look = new Template("shot", () => new SceneObject("shot"));
        // One transform serves as the muzzle and as the weapon's own place, so shots start where
        // the weapon stands.
        var muzzle = new SceneObject("muzzle").Transform;
        _weapon = _board.World.CreateEntity();
        _weapon.Set(new ProjectileWeapon { Setting = new([new(look, look, 0)]) });
        _weapon.Set(new WeaponShootTransform { ShootTransform = muzzle });
        _weapon.Set(new TransformComponent { Transform = muzzle });
        _weapon.Set(_board.Team.Get<InTeam>());
        _board.World.Systems
            .Add(new FindFirstTargetSystem()).Add(new FindFirstMultiTargetSystem()).Add(new AttackTriggerSystem())
                .Add(new InitializerAttackStartAnimTriggerSystem())
                .Add(new ProjectileRequestWaiterSystem()).Add(new MultiProjectileRequestWaiterSystem())
                .Add(new ProjectileRequestWithAnimatorSystem()).Add(new ProjectileRequestWithoutAnimatorSystem())
                .Add(new ProjectileWeaponSystem()).Add(new MultiProjectileDelayInitializeSystem()).Add(new CreateProjectileSystem(new(1), _loop.Clock))
                .Add(new ProjectileInitializeSystem()).Add(new ProjectileNormalizedMoveDataSystem()).Add(new ProjectileYMovementSystem())
                .Add(new ProjectileCurseSystem(_lists)).Add(new FillingTargetThundererSystem()).Add(new ClearFastListSystem(_lists));
    }

    public void Dispose() => _board.Dispose();

    [Fact]
    public void A_unit_shoots_what_it_has_prepared_when_it_is_asked_to()
    {
        var request = _board.World.CreateEntity();
        request.Set<ProjectileWeaponRequest>();
        request.Set(new SourceEntity { Source = _weapon });
        request.Set(new TargetEntity { Target = _board.Unit(2) });
        // The prepared data is an entity of its own. It and the request have nothing in common but
        // their source, the weapon, and that is how they are brought together.
        var data = _board.World.CreateEntity();
        data.Set(new ProjectileData { Components = [new NcCounter { Value = 7 }] });
        data.Set(new SourceEntity { Source = _weapon });

        _board.Play(0.15f);
        var shot = _board.World.First<Projectile>()!;
        Assert.Equal(7, shot.Get<NcCounter>().Value);
        // After 0.15 seconds the shot is still on its way, but the request and the data must both
        // be used up, or the weapon could shoot them again.
        Assert.False(shot.Has<MoveReachedFlag>() || data.IsValid() || request.IsValid());
        _board.Play(0.2f);
        Assert.True(shot.Has<MoveReachedFlag>());
    }

    [Fact]
    public void A_trigger_comes_with_the_time_and_the_first_unit_and_strikes_those_behind()
    {
        // The unit at 3 is first although it is created second, so the order of creation cannot
        // give the right target.
        var units = new[] { _board.Unit(1), _board.Unit(3), _board.Unit(2) };
        foreach (var unit in units) unit.Set(new PassedDistance { Distance = unit.Get<PositionComponent>().Position.Y });
        _weapon.Set(new ProjectileSpeed { Speed = 10 });
        _weapon.Set<FirstTarget>();
        // After 0.1 seconds the timer has not run out and there may be no shot; after 0.3 seconds
        // in all there must be one.
        _weapon.Set(new AttackTimer { Timer = 0.2f });
        _weapon.Set<AttackInterval>();
        _weapon.Set(new Thunderer { TargetCount = 2 });

        _board.Play(0.1f);
        Assert.Null(_board.World.First<Projectile>());
        _board.Play(0.2f);
        Assert.Equal(units[1], _board.World.First<Projectile>()!.Get<TargetEntity>().Target);
        // The hits are gone when their frame is over.
        for (; !_weapon.Has<HitList>(); _board.World.Update(0.05f)) _board.World.Cleanup();
        // The loop stops after an update and before the next cleanup, so the hits can still be
        // read. The list itself is kept to be recognised in the pool later.
        var hits = _weapon.Get<HitList>().HitsList;
        // Two targets are allowed: the unit at 3 that was hit and the next behind it at 2. The one
        // at 1 is left out.
        Assert.Equal([units[1], units[2]], hits.Select(hit => hit.Get<TargetEntity>().Target));

        _weapon.Set<ClearEntity>();
        _board.Play(0.05f);
        // Clearing the weapon must give back this very list, not merely an equal one.
        Assert.Same(hits, _lists.Get());
    }

    [Theory]
    [InlineData(3, true, "1 1 2")]
    [InlineData(3, false, "1 2")]
    [InlineData(1, true, "1")]
    public void Too_few_targets_are_hit_more_often(int count, bool repeats, string expected)
    {
        var names = new Dictionary<Entity, string>();
        foreach (var place in new[] { 1, 2 })
        {
            var unit = _board.Unit(place);
            // The distance runs against the place: unit 1 has passed 2 and unit 2 has passed 1, so
            // unit 1 is the first. With three targets wanted and repeats allowed, it is the one
            // named twice.
            unit.Set(new PassedDistance { Distance = 3 - place });
            names[unit] = $"{place}";
        }
        _weapon.Set(new FirstMultiTarget { TargetsCount = count, AllowRepeatsTarget = repeats });
        _board.Play(0.05f);
        Assert.Equal(expected, string.Join(" ", _weapon.Get<MultiTargetEntity>().Targets.Select(target => names[target])));
    }

    [Fact]
    public void A_tower_without_a_tree_raises_its_weapon_and_shoots()
    {
        var tower = new BattleTemplates().Get(Content.Config.TowersConfig.Towers[0]).Create();
        _weapon.Set(new TowerAnimatorLink { Animator = tower.Get<TowerAnimator>()! });
        _weapon.Set(new ProjectileSpeed { Speed = 10 });
        _weapon.Set<FirstTarget>();
        _weapon.Set<AttackTimer>();
        _weapon.Set<AttackInterval>();
        _board.Unit(3).Set(new PassedDistance { Distance = 3 });
        _board.Play(0.2f);
        Assert.NotNull(_board.World.First<Projectile>());
        // The interval has run out, and it can lie below zero by no more than the 0.2 seconds
        // played.
        Assert.InRange(_weapon.Get<AttackStartAnimTrigger>().Interval, -0.2f, 0);
        // Playing the board does not have to move the tower's animation, so the animator is
        // advanced by hand before its state is asked.
        var animator = tower.Get<Animator>()!;
        ((IAnimate)animator).Animate(0.01f);
        Assert.True(animator.IsCurrent("Attack"));
    }

    /// <summary>
    /// The height is a quarter of the distance: 2 / 4 = 0.5 and 6 / 4 = 1.5.
    /// </summary>
    [Theory]
    [InlineData(2, 0.5f)]
    [InlineData(6, 1.5f)]
    public void A_lob_rises_the_higher_the_farther_it_flies_and_comes_down_on_its_target(int distance, float height)
    {
        _weapon.Set(new ProjectileWeapon { Setting = new([new(new BattleTemplates().GetLob("slime"))]) });
        _weapon.Set<ParabolicProjectile>();
        var request = _board.World.CreateEntity();
        request.Set<ProjectileWeaponRequest>();
        request.Set(new SourceEntity { Source = _weapon });
        request.Set(new TargetEntity { Target = _board.Unit(distance) });
        _board.Play(0.1f);
        var shot = _board.World.First<Projectile>()!;
        var heights = new List<float>();
        // The height is sampled every 0.05 seconds until the shot arrives. The samples can miss
        // the exact top, hence the tolerance below.
        for (; !shot.Has<MoveReachedFlag>(); _board.Play(0.05f)) heights.Add(shot.Get<ViewTransform>().Transform.LocalPosition.Y);
        Assert.Equal(height, heights.Max(), 0.05);
        // One more run after the arrival lets the view come down before its height is compared
        // with 0.
        _board.Play(0.05f);
        Assert.Equal(0, shot.Get<ViewTransform>().Transform.LocalPosition.Y, 0.01);
    }

    [Fact]
    public void A_volley_takes_its_time_and_skips_the_dead()
    {
        var units = new[] { _board.Unit(3), _board.Unit(2), _board.Unit(1) };
        Pass(10);
        // At this speed no shot arrives during the test, so the number of projectiles can only
        // grow.
        _weapon.Set(new ProjectileSpeed { Speed = 0.001f });
        _weapon.Set(new CreateMultiProjectileDelay { DelayBetweenCreateProjectiles = 0.3f });
        _weapon.Set(new CreateProjectileRequest { Targets = [.. units] });
        _board.Play(0.1f);
        // The second target dies after the first shot and before its turn.
        units[1].Dispose();
        var shots = new List<int>();
        for (var i = 0; i < 4; i++)
        {
            shots.Add(Shots().Count);
            // 0.35 seconds are longer than the delay of 0.3 but shorter than two delays, so each
            // round allows one more shot.
            Pass(0.35f);
            _board.Play(0.05f);
        }
        Assert.Equal([1, 2, 3, 3], shots);
        // The volley keeps its three shots although one target is dead: the second goes to the
        // third unit, and the last starts again with the first.
        Assert.Equal([units[0], units[2], units[0]], Shots());

        void Pass(float seconds)
        {
            // The loop is stepped in short frames, as one long step would not show the clock
            // passing gradually.
            for (var time = 0f; time < seconds; time += 0.05f) _loop.Step(0.05f);
        }
        List<Entity> Shots()
        {
            var targets = new List<Entity>();
            foreach (var shot in _board.World.Filter.With<Projectile>().Build()) targets.Add(shot.Get<TargetEntity>().Target!);
            return targets;
        }
    }
}
