/*
 * Carries out heal requests and runs down stuns. A heal request is an entity of its own that names
 * its target; it is used up on its first update and, if the target can be healed, leaves a health
 * change event behind. A stun sits on the stunned entity itself, and the timer of its effect is
 * overwritten from it.
 */
using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Heals units, even beyond the health that they started with. Dead units stay dead.</summary>
public sealed class ApplyHealSystem : EntitySystem
{
    private Filter _ends = null!;

    public override void Awake()
    {
        base.Awake();
        _ends = World.Filter.With<EndBattleState>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<HealRequest>().With<TargetEntity>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Marked before the checks, so that a refused request is used up too and the filter
        // doesn't match it again.
        entity.Set<ClearEntity>();
        if (!_ends.IsEmpty || entity.Get<TargetEntity>().Target is not { } unit || !unit.IsValid()) return;
        if (!unit.Has<HealthValue>() || unit.Get<HealthValue>().Value <= 0) return;

        var request = entity.Get<HealRequest>();
        unit.Get<HealthValue>().Value += request.Heal;
        var change = World.CreateEntity();
        // The healed amount goes into AppliedDamage as it is; IsHeal tells it from damage.
        change.Set(new HealthChangeEvent { AppliedDamage = request.Heal, IsCritical = request.IsCrit, IsHeal = true });
        change.Set(entity.Get<TargetEntity>());
        change.SetComponentFromEntity<PositionComponent>(unit);
        change.SetComponentFromEntity<IgnoreDamageTextTimeout>(entity);
        change.Set<ClearEntity>();
    }
}

/// <summary>Counts down the stuns of units and towers, and shows them exactly as long as they last.</summary>
public sealed class StunEffectSystem : EntitySystem
{
    private Filter _effects = null!;

    public override void Awake()
    {
        base.Awake();
        _effects = World.Filter.With<EntityChild>().With<Vfx>().With<ClearEntityTimer>().Build();
    }

    public override void Update(float deltaTime)
    {
        // The countdown comes first, so that the loop copies this frame's durations and notices
        // stuns that have just ended. Paused stuns aren't counted down but still copied, which
        // holds their effects.
        base.Update(deltaTime);
        foreach (var effect in _effects)
            if (effect.Get<Vfx>().Id == VfxIds.UnitStun && effect.Get<EntityChild>().Parent is var unit && unit.IsValid())
                KeepInStep(ref effect.Get<ClearEntityTimer>(), unit);
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<StunEffect>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var stun = ref entity.Get<StunEffect>();
        stun.Duration -= deltaTime;
        // A stun with exactly 0 left stays until the next update.
        if (stun.Duration < 0) entity.Remove<StunEffect>();
    }

    private static void KeepInStep(ref ClearEntityTimer shown, Entity unit)
    {
        // Without a stun, a remaining time of 0.5 drops to 0, while -0.1 stays.
        if (unit.Has<StunEffect>())
        {
            shown.LastTimeAlive = unit.Get<StunEffect>().Duration;
            unit.SetVfxTimeout(VfxIds.UnitStun, shown.LastTimeAlive);
        }
        // A stun with NcStunFlag is timed by the tree that has caused it.
        else if (!unit.Has<NcStunFlag>()) shown.LastTimeAlive = Math.Min(shown.LastTimeAlive, 0);
    }
}
