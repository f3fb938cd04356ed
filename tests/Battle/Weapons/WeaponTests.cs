using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Weapons;
using Corvane.Ecs;
using Corvane.Engine.Frame;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Weapons;

/// <summary>Abilities that attack by their components, without a tree.</summary>
public sealed class WeaponTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly FastListEntityPool _lists = new();
    private readonly Entity _weapon;

    public WeaponTests()
    {
        var look = new Template("shot", () => new SceneObject("shot"));
        var muzzle = new SceneObject("muzzle").Transform;
        _weapon = _stage.World.CreateEntity();
        _weapon.Set(new ProjectileWeapon { Setting = new([new(look, look, 0)]) });
        _weapon.Set(new WeaponShootTransform { ShootTransform = muzzle });
        _weapon.Set(new TransformComponent { Transform = muzzle });
        _weapon.Set(_stage.Team.Get<InTeam>());
        _stage.World.Systems
            .Add(new FindFirstTargetSystem()).Add(new FindFirstMultiTargetSystem()).Add(new AttackTriggerSystem())
            .Add(new ProjectileRequestWaiterSystem()).Add(new MultiProjectileRequestWaiterSystem()).Add(new ProjectileRequestWithoutAnimatorSystem())
            .Add(new ProjectileWeaponSystem()).Add(new CreateProjectileSystem(new(1), new Clock())).Add(new ProjectileInitializeSystem())
            .Add(new ProjectileCurseSystem(_lists)).Add(new FillingTargetThundererSystem()).Add(new ClearFastListSystem(_lists));
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_unit_shoots_what_it_has_prepared_when_it_is_asked_to()
    {
        var request = _stage.World.CreateEntity();
        request.Set<ProjectileWeaponRequest>();
        request.Set(new SourceEntity { Source = _weapon });
        request.Set(new TargetEntity { Target = _stage.Unit(2) });
        var data = _stage.World.CreateEntity();
        data.Set(new ProjectileData { Components = [new NcCounter { Value = 7 }] });
        data.Set(new SourceEntity { Source = _weapon });

        _stage.Play(0.15f);
        var shot = _stage.World.First<Projectile>()!;
        Assert.Equal(7, shot.Get<NcCounter>().Value);
        Assert.False(shot.Has<MoveReachedFlag>() || data.IsValid() || request.IsValid());
        _stage.Play(0.2f);
        Assert.True(shot.Has<MoveReachedFlag>());
    }

    [Fact]
    public void A_trigger_comes_with_the_time_and_the_first_unit_and_strikes_those_behind()
    {
        var units = new[] { _stage.Unit(1), _stage.Unit(3), _stage.Unit(2) };
        foreach (var unit in units) unit.Set(new PassedDistance { Distance = unit.Get<PositionComponent>().Position.Y });
        _weapon.Set(new ProjectileSpeed { Speed = 10 });
        _weapon.Set<FirstTarget>();
        _weapon.Set(new AttackTimer { Timer = 0.2f });
        _weapon.Set<AttackInterval>();
        _weapon.Set(new Thunderer { TargetCount = 2 });

        _stage.Play(0.1f);
        Assert.Null(_stage.World.First<Projectile>());
        _stage.Play(0.2f);
        Assert.Equal(units[1], _stage.World.First<Projectile>()!.Get<TargetEntity>().Target);
        // The hits are gone when their frame is over.
        for (; !_weapon.Has<HitList>(); _stage.World.Update(0.05f)) _stage.World.Cleanup();
        var hits = _weapon.Get<HitList>().HitsList;
        Assert.Equal([units[1], units[2]], hits.Select(hit => hit.Get<TargetEntity>().Target));

        _weapon.Set<ClearEntity>();
        _stage.Play(0.05f);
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
            var unit = _stage.Unit(place);
            unit.Set(new PassedDistance { Distance = 3 - place });
            names[unit] = $"{place}";
        }
        _weapon.Set(new FirstMultiTarget { TargetsCount = count, AllowRepeatsTarget = repeats });
        _stage.Play(0.05f);
        Assert.Equal(expected, string.Join(" ", _weapon.Get<MultiTargetEntity>().Targets.Select(target => names[target])));
    }
}
