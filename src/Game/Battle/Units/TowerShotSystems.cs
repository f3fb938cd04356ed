using Corvane.Battle.Bosses;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View;
using Corvane.Battle.Weapons;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Chance;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Units;

/// <summary>Makes units shoot at a random tower of the side that they attack, and marks the towers that are hit.</summary>
/// <typeparam name="TAbility">The ability of the units that shoot.</typeparam>
/// <typeparam name="TMark">The mark for towers that are hit.</typeparam>
/// <param name="vfxId">The effect that is shown on towers that are hit.</param>
public abstract class TowerShotSystem<TAbility, TMark>(Random random, string vfxId) : EcsSystem
    where TAbility : struct, ITowerShot<TMark> where TMark : struct, IComponent
{
    private Filter _shooters = null!, _arrived = null!;

    public override void Awake()
    {
        _shooters = World.Filter.With<TAbility>().With<PerformAbilityTrigger>().With<InTeam>().Build();
        _arrived = World.Filter.With<Projectile>().With<TMark>().With<MoveReachedFlag>().With<TargetEntity>().Without<ClearEntity>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var unit in _shooters)
        {
            unit.Remove<PerformAbilityTrigger>();
            if (random.RandomElement(unit.GetTowers()) is { } tower) Shoot(unit, tower);
        }
        foreach (var shot in _arrived)
        {
            shot.Set<ClearEntity>();
            if (shot.Get<TargetEntity>().Target is { } tower && tower.IsValid()) Hit(tower, shot.Get<TMark>());
        }
    }

    private void Shoot(Entity unit, Entity tower)
    {
        unit.ShowCast();
        var ability = unit.Get<TAbility>();
        var request = World.CreateEntity();
        request.Set<ProjectileWeaponRequest>();
        request.Set(new SourceEntity { Source = unit });
        request.Set(new TargetEntity { Target = tower });
        if (ability.Delay > 0) request.Set(new Delay { DelayTime = ability.Delay });

        var data = World.CreateEntity();
        data.Set(new ProjectileData { Components = [ability.Mark] });
        data.Set(new SourceEntity { Source = unit });
        data.Set(new EntityChild { Parent = unit });
    }

    private void Hit(Entity tower, TMark mark)
    {
        if (tower.Has<TMark>() || !PropsModificator.TryApplyNegativeEffectOnTower(tower, random)) return;
        tower.Set(mark);
        World.CreateVfx(vfxId, tower, canFollowParent: true);
    }
}

/// <summary>Makes units throw slime at towers, which then attack slower.</summary>
public sealed class SlimeAbilitySystem(Random random) : TowerShotSystem<SlimeAbility, SlimeEffect>(random, VfxIds.SlimeEffectMeteor);

/// <summary>Makes units infect towers, which then heal what they hit.</summary>
public sealed class ZombieVirusAbilitySystem(Random random) : TowerShotSystem<ZombieVirusAbility, ZombieVirusEffect>(random, VfxIds.InfectedChiefEffect);

/// <summary>Makes units irradiate towers, which then lose a tier.</summary>
public sealed class IrradiatedAbilitySystem(Random random) : TowerShotSystem<IrradiatedAbility, IrradiatedEffect>(random, VfxIds.IrradiatedPoison);

/// <summary>Makes killed units shoot once more from the place of their death. A unit that still shoots by itself in this frame doesn't.</summary>
public abstract class LastShotSystem<TLastShot>(GeneratedObjects generated) : EntitySystem where TLastShot : struct, IComponent
{
    protected sealed override FilterBuilder Match(FilterBuilder filter) => filter.AtOnce<FragEvent>().With<TargetEntity>();

    protected sealed override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TargetEntity>().Target is { } unit && unit.IsValid() && unit.Has<TLastShot>()
            && !unit.Has<UnitReachTarget>() && !unit.Has<PerformAbilityTrigger>()) Shoot(unit);
    }

    protected abstract void Shoot(Entity unit);

    /// <summary>Creates an invisible entity that shoots in place of a dead unit.</summary>
    /// <param name="seconds">How long it lives.</param>
    protected Entity CreateProxy<TAbility>(Entity unit, TAbility ability, float seconds) where TAbility : struct, IComponent
    {
        var place = new SceneObject("Last shot");
        generated.Parent.Add(place);
        place.Transform.Position = unit.Get<TransformComponent>().Position;
        var proxy = World.CreateEntity();
        proxy.Set(unit.Get<InTeam>());
        proxy.Set(unit.Get<ProjectileWeapon>());
        proxy.SetComponentFromEntity<ParabolicProjectile>(unit);
        proxy.Set(new TransformComponent { Transform = place.Transform });
        proxy.Set(new WeaponShootTransform { ShootTransform = place.Transform });
        proxy.Set(ability);
        proxy.Set<PerformAbilityTrigger>();
        proxy.Set(new ClearEntityTimer { LastTimeAlive = seconds, IsNeedWaitFrame = true });
        return proxy;
    }
}

public sealed class PerformSlimeAbilityOnDeathSystem(GeneratedObjects generated) : LastShotSystem<PerformSlimeAbilityOnDeath>(generated)
{
    protected override void Shoot(Entity unit) => CreateProxy(unit, unit.Get<SlimeAbility>() with { DelayBeforeProjectile = 0 }, seconds: 0);
}

public sealed class PerformZombieVirusAbilityOnDeathSystem(GeneratedObjects generated) : LastShotSystem<PerformZombieVirusAbilityOnDeath>(generated)
{
    protected override void Shoot(Entity unit)
    {
        var last = unit.Get<PerformZombieVirusAbilityOnDeath>();
        for (var i = 0; i < last.Count; i++)
            CreateProxy(
                unit, unit.Get<ZombieVirusAbility>() with { DelayBeforeProjectile = i * last.DelayBetweenProjectiles }, i * last.DelayBetweenProjectiles);
    }
}
