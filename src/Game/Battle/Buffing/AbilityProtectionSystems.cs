using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Buffing;

/// <summary>Lets a protection run out, if it has a time and nothing has used it up. It stands still once the battle is decided.</summary>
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

/// <summary>Takes away protections that were used up or ran out.</summary>
public sealed class AbilityProtectionSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AbilityProtection>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Has<AbilityProtectionAvailableTag>() && !entity.Has<AbilityProtectionExpiredTag>()) return;
        entity.Remove<AbilityProtection>();
        entity.Remove<AbilityProtectionAvailableTag>();
        entity.Remove<AbilityProtectionTimer>();
        entity.Remove<AbilityProtectionExpiredTag>();
    }
}
