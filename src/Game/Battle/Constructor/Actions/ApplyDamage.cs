using Corvane.Battle.Components;
using Corvane.Battle.Sounds;
using Corvane.Battle.Weapons;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Constructor;

/// <summary>The last step of a hit: takes the damage from the target's health, or heals it, and raises a <see cref="HealthChangeEvent"/>.</summary>
public sealed class ApplyDamageANodeConfig : ActionNodeConfig
{
    private World _world = null!;

    /// <summary>Whether the player may see the hit's number joined with those of other hits on the target.</summary>
    public bool TryMergeEvent { get; init; } = true;
    public bool ApplyPhysicalDamage { get; init; } = true;
    public bool ApplyElementalDamage { get; init; } = true;
    public bool IgnoreArmor { get; init; }
    public bool PlayHitSound { get; init; } = true;
    /// <summary>Whether the player sees the hit's number even if the target has just shown another one.</summary>
    public bool ForceIgnoreDamageTextTimeout { get; init; }

    protected override void OnBuild(IBuildContext context) => _world = context.World;

    protected override void Act(Entity entity)
    {
        var modificator = entity.Get<DamageModificator>();
        var target = entity.Get<TargetEntity>().Target!;
        ref var health = ref target.Get<HealthValue>();

        var before = health.Value;
        var raw = GetDamage(entity.Get<NcDamageValue>(), modificator);
        // Healing has no limit, but it can't bring back a unit that another hit has killed in this frame.
        if (before <= 0) raw = Math.Max(0, raw);
        var applied = modificator.IsKill ? before : raw > 0 ? Math.Min(raw, before) : raw;
        health.Value -= applied;
        var isLast = applied > 0 && applied.IsNear(before);

        if (PlayHitSound) PlaySound(entity, target, isLast, modificator.IsCrit && applied > 0);
        Announce(entity, target, modificator, new() { AppliedDamage = applied, RawDamage = raw, IsHeal = applied < 0, IsLastDamage = isLast });
    }

    private float GetDamage(in NcDamageValue damage, DamageModificator modificator)
    {
        if (IgnoreArmor) modificator.PhysicalArmor = modificator.ElementalArmor = 0;
        return (ApplyPhysicalDamage ? PropsModificator.GetPhysicalDamage(damage.PhysicalDamage, modificator) : 0)
            + (ApplyElementalDamage ? PropsModificator.GetElementalDamage(damage.ElementalDamage, modificator) : 0);
    }

    private static void PlaySound(Entity hit, Entity target, bool isLast, bool isCrit)
    {
        if (isCrit) target.PlayOwnSound(ESound.Battle_CritSlap);
        target.PlayOwnSound(
            isLast ? target.Has<Boss>() ? ESound.Battle_DestroyBoss : ESound.Battle_DestroyEnemy
            : hit.Has<HitVoice>() && hit.Get<HitVoice>().Sound is not ESound.None and var voice ? voice : ESound.Battle_HitEnemy);
    }

    private void Announce(Entity hit, Entity target, in DamageModificator modificator, HealthChangeEvent change)
    {
        ref var damage = ref hit.Get<NcDamageValue>();
        change.IsCritical = modificator.IsCrit && (damage.PhysicalDamage > 0 || damage.ElementalDamage > 0);

        var announced = _world.CreateEntity();
        announced.Set<ConstructorFlag>();
        announced.Set<ClearEntity>();
        announced.Set<WaitFrame>();
        announced.Set(new SourceEntity { Source = hit });
        announced.Set(new TargetEntity { Target = target });
        announced.SetComponentFromEntity<PositionComponent>(target);
        announced.Set(modificator);
        announced.Set(change);
        if (modificator.IsKill) announced.Set<InstantKillTag>();
        announced.SetComponentFromEntity<InTeam>(hit);
        announced.SetComponentFromEntity<TowerTypeId>(hit);
        if (change.IsCritical || ForceIgnoreDamageTextTimeout) announced.Set<IgnoreDamageTextTimeout>();
        if (TryMergeEvent) announced.Set<NcMergeRequest>();
    }
}
