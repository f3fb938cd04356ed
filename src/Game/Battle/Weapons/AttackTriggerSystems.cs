using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Weapons;

// Abilities without trees get an AttackTrigger when their time is up and they have a target. Their weapon handles it.

/// <summary>Counts down to the next attack of abilities without trees, and triggers the attack if there is a target.</summary>
public sealed class AttackTriggerSystem : EcsSystem
{
    private Filter _single = null!, _multi = null!, _storms = null!;

    public override void Awake()
    {
        var abilities = World.Filter.With<AttackInterval>().With<AttackTimer>()
            .Without<Pause>().Without<ConstructorFlag>().Without<AttackTrigger>().Without<FrozenTowerState>();
        _single = abilities.With<TargetEntity>().Build();
        _multi = abilities.With<MultiTargetEntity>().Build();
        _storms = abilities.With<NcBlizzard>().Build();
    }

    public override void Update(float deltaTime)
    {
        if (World.First<EndedGameState>() is not null) return;
        foreach (var ability in _single) Count(ability, deltaTime, ability.Get<TargetEntity>().Target.IsValid() && IsAiming(ability));
        foreach (var ability in _multi)
            Count(ability, deltaTime, !ability.Get<MultiTargetEntity>().IsEmpty && !ability.Get<MultiTargetEntity>().HasNullOrDisposed);
        foreach (var ability in _storms) Count(ability, deltaTime, canAttack: true);
    }

    private static void Count(Entity ability, float deltaTime, bool canAttack)
    {
        ref var timer = ref ability.Get<AttackTimer>().Timer;
        timer -= deltaTime;
        if (timer <= 0 && canAttack) ability.Set<AttackTrigger>();
    }

    private static bool IsAiming(Entity ability) => !ability.Has<LookAtAnimatorSpeedRotate>() || ability.Get<LookAtAnimatorSpeedRotate>().IsTargetInSight;
}

/// <summary>Makes another ability of the same tower attack together with this one.</summary>
public sealed class CopyAttackTriggerOnAnotherAbilitySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<CopyAttackTriggerOnAnotherAbility>().With<AttackTrigger>();

    protected override void Update(Entity entity, float deltaTime) =>
        entity.FindSibling(entity.Get<CopyAttackTriggerOnAnotherAbility>().AbilityTag)?.Set<AttackTrigger>();
}

/// <summary>Starts the attack animation of a tower, for which the shot waits.</summary>
public sealed class InitializerAttackStartAnimTriggerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AttackTimer>().With<AttackTrigger>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Set(new AttackStartAnimTrigger { Interval = entity.Get<AttackTimer>().Timer });
        if (entity.Has<TowerAnimatorLink>()) entity.Get<TowerAnimatorLink>().Animator.StartAttack();
    }
}

/// <summary>Drops the trigger of an attack that comes while the last shot still waits for its animation.</summary>
public sealed class CheckAttackTriggerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AttackTrigger>().With<ProjectileRequestWaiter>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime) => entity.Remove<AttackTrigger>();
}
