using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Weapons;

// From the trigger to the shot: the weapon notes its targets, waits for its animation and asks for projectiles.

/// <summary>Notes the targets of a weapon whose attack was triggered. The shot then waits for its animation.</summary>
public abstract class TriggeredWeaponSystem<TTarget> : EntitySystem where TTarget : struct, IComponent
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<ProjectileWeapon>().With<AttackTrigger>().With<WeaponShootTransform>().With<TTarget>()
        .Without<ProjectileRequestWaiter>().Without<ClearEntity>().Without<ConstructorFlag>();

    protected abstract FastList<Entity> GetTargets(Entity weapon);

    protected sealed override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<AttackTrigger>();
        if (!entity.Get<WeaponShootTransform>().ShootTransform.Object.IsAlive || GetTargets(entity) is not { Length: > 0 } targets) return;
        entity.Set(new ProjectileRequestWaiter { Targets = targets, TowerPosition = entity.Get<TransformComponent>().Position });
    }
}

/// <summary>Notes the target of triggered weapons that aim at a single one.</summary>
public sealed class ProjectileRequestWaiterSystem : TriggeredWeaponSystem<TargetEntity>
{
    protected override FastList<Entity> GetTargets(Entity weapon)
    {
        var targets = new FastList<Entity>(1);
        if (weapon.Get<TargetEntity>().Target is { } target && target.IsValid()) targets.Add(target);
        return targets;
    }
}

/// <summary>Notes the targets of triggered weapons that aim at several.</summary>
public sealed class MultiProjectileRequestWaiterSystem : TriggeredWeaponSystem<MultiTargetEntity>
{
    protected override FastList<Entity> GetTargets(Entity weapon) => weapon.Get<MultiTargetEntity>().Targets.Copy();
}

/// <summary>Asks for the projectiles of a weapon when its shot is due, and works out when they will hit.</summary>
public abstract class WaitingWeaponSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ProjectileRequestWaiter>().With<ProjectileSpeed>().Without<CreateProjectileRequest>().Without<ConstructorFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var waiter = entity.Get<ProjectileRequestWaiter>();
        entity.Remove<ProjectileRequestWaiter>();
        entity.Set(new CreateProjectileRequest { Targets = waiter.Targets });
        foreach (var target in waiter.Targets)
            if (target.IsValid() && target.Has<PositionComponent>()) TimeHit(entity, target, waiter.TowerPosition);
    }

    private void TimeHit(Entity weapon, Entity target, Vector3 from)
    {
        var hit = World.CreateEntity();
        hit.Set(new ProjectileCurse { LastTime = Vector3.Distance(from, target.Get<PositionComponent>().Position) / weapon.Get<ProjectileSpeed>().Speed });
        hit.Set(new AbilityLink { AbilityEntity = weapon });
        hit.Set(new TargetEntity { Target = target });
    }
}

/// <summary>Fires the waiting shots of towers when their attack animation has reached the moment of the shot.</summary>
public sealed class ProjectileRequestWithAnimatorSystem : WaitingWeaponSystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<TowerAnimatorLink>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!entity.Get<TowerAnimatorLink>().Animator.ReadyToCreateProjectile) return;
        entity.Set(new SourceEntity { Source = entity });
        base.Update(entity, deltaTime);
    }
}

/// <summary>Fires the waiting shots of weapons without an animation.</summary>
public sealed class ProjectileRequestWithoutAnimatorSystem : WaitingWeaponSystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).Without<TowerAnimatorLink>();
}

/// <summary>Makes units and bosses shoot when a <see cref="ProjectileWeaponRequest"/> asks for it.</summary>
public sealed class ProjectileWeaponSystem : EntitySystem
{
    private const float Speed = 10, ParabolicSpeed = 5;

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ProjectileWeaponRequest>().With<SourceEntity>().With<TargetEntity>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Set<ClearEntity>();
        var (weapon, target) = (entity.Get<SourceEntity>().Source, entity.Get<TargetEntity>());
        if (!weapon.IsValid() || !target.Target.IsValid()) return;
        if (weapon.Has<ProjectileWeapon>() && !weapon.Has<ProjectileSpeed>())
            weapon.Set(new ProjectileSpeed { Speed = weapon.Has<ParabolicProjectile>() ? ParabolicSpeed : Speed });
        weapon.Set(target);
        weapon.Set<CreateProjectileRequest>();
    }
}

/// <summary>Starts a volley, for weapons that shoot at their targets one after the other.</summary>
public sealed class MultiProjectileDelayInitializeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<CreateProjectileRequest>().With<CreateMultiProjectileDelay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Set(new CreateProjectileProcess { Targets = entity.Get<CreateProjectileRequest>().Targets?.Copy() ?? new() });
        entity.Remove<CreateProjectileRequest>();
    }
}

/// <summary>Cancels a waiting shot when all its targets are gone.</summary>
public sealed class ClearProjectileRequestWaiterSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ProjectileRequestWaiter>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var target in entity.Get<ProjectileRequestWaiter>().Targets)
            if (target.IsValid() && !target.Has<ClearEntity>()) return;
        entity.Remove<ProjectileRequestWaiter>();
    }
}

internal static class TargetListExtensions
{
    public static FastList<Entity> Copy(this FastList<Entity> targets)
    {
        var copy = new FastList<Entity>(targets.Length);
        copy.AddRange(targets.AsSpan());
        return copy;
    }
}
