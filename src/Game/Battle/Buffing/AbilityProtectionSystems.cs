/*
 * Ends protections in two steps that are linked only by components on the entity. The timer system
 * turns a timer that has run out into an expired tag, and the second system then strips the
 * protection, its timer and both tags together. A protection without a timer is passed over by the
 * first system and lasts until its available tag is gone.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Buffing;

/// <summary>Counts down the protection of towers that are protected only for a time. It stops when the battle is decided.</summary>
public sealed class AbilityProtectionTimerSystem : EntitySystem
{
    private Filter _ended = null!;

    public override void Awake()
    {
        base.Awake();
        _ended = World.Filter.With<EndBattleState>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<AbilityProtection>().With<AbilityProtectionAvailableTag>().With<AbilityProtectionTimer>().Without<AbilityProtectionExpiredTag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!_ended.IsEmpty) return;
        ref var timer = ref entity.Get<AbilityProtectionTimer>();
        timer.Duration -= deltaTime;
        if (timer.Duration > 0) return;

        entity.Remove<AbilityProtectionTimer>();
        entity.Set<AbilityProtectionExpiredTag>();
    }
}

/// <summary>Removes protections that were used up or have run out.</summary>
public sealed class AbilityProtectionSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AbilityProtection>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // A protection has to carry the available tag from the start, since without it the
        // protection is removed here even if time is left.
        if (entity.Has<AbilityProtectionAvailableTag>() && !entity.Has<AbilityProtectionExpiredTag>()) return;
        entity.Remove<AbilityProtection>();
        entity.Remove<AbilityProtectionAvailableTag>();
        entity.Remove<AbilityProtectionTimer>();
        entity.Remove<AbilityProtectionExpiredTag>();
    }
}
