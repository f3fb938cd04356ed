/*
 * Turns requests to shoot into projectile entities with a pooled scene object, a target, a speed
 * and an expected time of flight. CreateProjectileSystem answers requests for one target or
 * several at once, and carries volleys on over many updates. All three ways choose a template and
 * end in Shoot, which plans the flight and rolls for a miss. ProjectileInitializeSystem looks for
 * data prepared by the same source and copies it onto the projectile.
 * ProjectileInstantiateTimeSystem advances the time that ChooseTemplate hands to the weapon's
 * setting.
 */
using System.Numerics;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View;
using Corvane.Ecs;
using Corvane.Engine.Frame;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Weapons;

/// <summary>Counts the time since a weapon's last visible shot.</summary>
public sealed class ProjectileInstantiateTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ProjectileWeapon>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<ProjectileWeapon>().SinceInstantiateNormalTemplateTime += deltaTime;
}

/// <summary>Creates the projectiles that weapons have asked for: a single one, one for each target, or a volley of one after the other.</summary>
public sealed class CreateProjectileSystem(Random random, Clock clock) : EcsSystem
{
    private Filter _single = null!, _multi = null!, _volleys = null!;

    public override void Awake()
    {
        var weapons = World.Filter.With<ProjectileWeapon>().With<WeaponShootTransform>().With<ProjectileSpeed>().Without<ConstructorFlag>();
        _single = weapons.With<CreateProjectileRequest>().With<TargetEntity>().Build();
        // Weapons with a delay between projectiles are left out, since this loop would fire at all
        // their targets in one update. They shoot through the volleys instead.
        _multi = weapons.With<CreateProjectileRequest>().With<MultiTargetEntity>().Without<CreateMultiProjectileDelay>().Build();
        _volleys = weapons.With<CreateProjectileProcess>().With<CreateMultiProjectileDelay>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var weapon in _single)
        {
            var phase = weapon.Has<TowerAnimatorLink>() ? weapon.Get<TowerAnimatorLink>().Animator.GetPhase() - 1 : 0;
            if (weapon.Get<TargetEntity>().Target is { } target && target.IsValid()) Shoot(weapon, target, ChooseTemplate(weapon, phase));
            // The request goes even if the target is gone: the shot is dropped and doesn't wait
            // for a new target.
            weapon.Remove<CreateProjectileRequest>();
        }
        foreach (var weapon in _multi)
        {
            // Chosen once, so all projectiles of this request share a template, and the time since
            // the last visible shot is handed over once and not per target.
            var shot = ChooseTemplate(weapon, phase: 0);
            foreach (var target in weapon.Get<MultiTargetEntity>().Targets)
                if (target.IsValid()) Shoot(weapon, target, shot);
            weapon.Remove<CreateProjectileRequest>();
        }
        foreach (var weapon in _volleys) GoOn(weapon);
    }

    /// <summary>Continues a volley. The pause between its shots is measured in real time, so it passes even while the battle is paused.</summary>
    private void GoOn(Entity weapon)
    {
        ref var volley = ref weapon.Get<CreateProjectileProcess>();
        ref var delay = ref weapon.Get<CreateMultiProjectileDelay>();
        // A volley has as many shots as it had targets at first, even if some die. With A, B and
        // C, of which B is gone, it shoots at A, C and A again.
        while (volley.CreatedProjectiles < volley.Targets.Length)
        {
            // The wait starts anew from the current time after each shot, so a long frame is not
            // made up for: with a delay of 0.1, a frame of 0.35 seconds still brings one shot.
            // With a delay of 0, the whole volley leaves at once.
            if (clock.RealTime - delay.LastCreateTime < delay.DelayBetweenCreateProjectiles) return;
            if (FindNext(ref volley) is not { } target) break;
            Shoot(weapon, target, ChooseTemplate(weapon, weapon.Has<TowerPhase>() ? weapon.Get<TowerPhase>().Phase - 1 : 0));
            delay.LastCreateTime = clock.RealTime;
            volley.TargetIndex++;
            volley.CreatedProjectiles++;
        }
        // Reached when all shots are fired or no target lives. Until then the component stays, and
        // FindFirstMultiTargetSystem leaves the weapon's targets alone.
        weapon.Remove<CreateProjectileProcess>();
    }

    /// <summary>The next living target of a volley. After the last one, it begins with the first again. Null if all are gone.</summary>
    private static Entity? FindNext(ref CreateProjectileProcess volley)
    {
        // Checks one place more than there are targets, so each is seen whatever index the search
        // starts from. The index may stand just past the end after a shot, so it is wrapped before
        // it is used.
        for (var skipped = 0; skipped <= volley.Targets.Length; skipped++, volley.TargetIndex++)
        {
            if (volley.TargetIndex >= volley.Targets.Length) volley.TargetIndex = 0;
            if (volley.Targets[volley.TargetIndex].IsValid()) return volley.Targets[volley.TargetIndex];
        }
        return null;
    }

    private static (Template Template, bool IsSeen) ChooseTemplate(Entity weapon, int phase)
    {
        ref var setting = ref weapon.Get<ProjectileWeapon>();
        // Callers pass the phase minus one, which can fall below zero; it is raised to 0 here. The
        // time goes in by reference, so the setting can change it in the component.
        var template = setting.Setting.GetTemplate(Math.Max(phase, 0), ref setting.SinceInstantiateNormalTemplateTime);
        return (template, IsSeen: !setting.Setting.IsEmpty(template));
    }

    private void Shoot(Entity weapon, Entity target, (Template Template, bool IsSeen) shot)
    {
        ref var setting = ref weapon.Get<ProjectileWeapon>();
        var muzzle = weapon.Get<WeaponShootTransform>().ShootTransform;
        var shown = World.Single<ObjectPool>().GetObject(shot.Template);
        shown.Transform.Position = muzzle.Position;
        if (setting.RotateAsWeaponOnCreate) shown.Transform.Rotation = muzzle.Rotation;

        var projectile = World.CreateEntity();
        projectile.Set<Projectile>();
        projectile.Set<ConstructorFlag>();
        projectile.Set(new TransformComponent { Transform = shown.Transform });
        projectile.Set(new PositionComponent { Position = muzzle.Position });
        projectile.Set(new PoolData { SceneObject = shown, Template = shot.Template });
        // The scene object's own components come first, so that the values set below win where
        // both have the same one.
        if (shown.Get<ComponentsArray>() is { } own)
            foreach (var component in own.Components) projectile.Set(component);
        projectile.SetComponentFromEntity<InTeam>(weapon);
        projectile.SetComponentFromEntity<HitVfx>(weapon);
        projectile.Set(new AbilityLink { AbilityEntity = weapon });
        projectile.Set(new SourceEntity { Source = weapon });
        projectile.Set(new TargetEntity { Target = target });
        projectile.Set(new MoveSpeed { Speed = weapon.Get<ProjectileSpeed>().Speed });
        // Has to come after the scene object's components, since the heights of a parabola may be
        // among them, and after these are set they are calculated from the distance.
        PlanFlight(projectile, weapon, target);
        if (setting.LookAtTarget) projectile.Set(new ProjectileRotateAlongMove { Transform = shown.Transform });
        if (Misses(weapon)) projectile.Set<NcMiss>();
        if (!shot.IsSeen) projectile.Set<ProjectileWithoutView>();
        else if (setting.Setting.ShotVfx is { } vfx)
            World.CreateEntity().Set(new VfxRequest { Id = vfx.Id, Position = muzzle.Position, Rotate = muzzle.Rotation });
    }

    private static void PlanFlight(Entity projectile, Entity weapon, Entity target)
    {
        var start = weapon.Get<TransformComponent>().Position;
        target.TryGetPosition(out var end);
        var distance = Vector3.Distance(start, end);
        // A distance of 12 at speed 8 gives 1.5 seconds. For an animated tower the delay of its
        // shot is added, so 0.2 more makes 1.7. The distance is measured from the weapon's own
        // position, not from the muzzle.
        var time = distance / weapon.Get<ProjectileSpeed>().Speed;
        if (weapon.Has<TowerAnimatorLink>()) time += weapon.Get<TowerAnimatorLink>().Animator.CurrentCreateProjectileDelay;
        projectile.Set(new ProjectileNormalizedMoveData { StartPosition = start, ExpectedFlyTime = time });
        if (projectile.Has<ProjectileParabolaHeights>()) projectile.Get<ProjectileParabolaHeights>().Calculate(distance);
        // The target may be gone before its position is read for the first time.
        if (weapon.Has<ProjectileRetargetPosition>()) projectile.Set(new ProjectileRetargetPosition { LastPosition = end });
    }

    private bool Misses(Entity weapon)
    {
        // Each wind buff rolls for itself, and one success is enough: two with a chance of 0.2
        // miss in 1 - 0.8 × 0.8 = 36% of shots. A chance of 0 never misses, and 1 always does.
        foreach (var buff in weapon.GetBuffs())
            if (buff is NcShamanWindBuff wind && random.NextSingle() < wind.MissChance) return true;
        return false;
    }
}

/// <summary>Gives a new projectile the components that its source has prepared for it.</summary>
public sealed class ProjectileInitializeSystem : EntitySystem
{
    private Filter _prepared = null!;

    public override void Awake()
    {
        base.Awake();
        _prepared = World.Filter.With<ProjectileData>().With<SourceEntity>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Projectile>().With<SourceEntity>().Without<Initialized>();

    /// <summary>
    /// Without matching data the projectile stays uninitialized and is tried again in the next
    /// update.
    /// </summary>
    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var data in _prepared)
        {
            // ClearEntity is checked again because an earlier projectile may have used this data
            // in the same update, after the filter was last brought up to date.
            if (data.Has<ClearEntity>() || data.Get<SourceEntity>().Source != entity.Get<SourceEntity>().Source) continue;
            foreach (var component in data.Get<ProjectileData>().Components) entity.Set(component);
            entity.Set<Initialized>();
            // Marks the data as used. Together with the return, this gives one set of data to one
            // projectile, so two shots of a weapon don't share it.
            data.Set<ClearEntity>();
            return;
        }
    }
}
