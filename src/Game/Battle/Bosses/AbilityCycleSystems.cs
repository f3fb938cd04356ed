using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Bosses;

/// <summary>Starts the cast of a boss's or unit's ability whenever its cooldown is over.</summary>
public sealed class AbilityCooldownSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<BossAbilityCooldown>()
        .Without<ProcessAbility>().Without<TimeFromStartAbility>().Without<Pause>().Without<StunEffect>().Without<NcStunFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var cooldown = ref entity.Get<BossAbilityCooldown>();
        if (cooldown.CurrentProgress >= cooldown.CooldownTime)
        {
            cooldown.CurrentProgress = 0;
            entity.Set<ProcessAbility>();
        }
        else cooldown.CurrentProgress += deltaTime;
    }
}

/// <summary>Starts a single cast of a boss's or unit's ability after a delay.</summary>
public sealed class TimeFromStartAbilitySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<TimeFromStartAbility>().Without<ProcessAbility>().Without<Pause>().Without<StunEffect>().Without<NcStunFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var wait = ref entity.Get<TimeFromStartAbility>();
        wait.Time -= deltaTime;
        if (wait.Time >= 0) return;
        entity.Set<ProcessAbility>();
        entity.Remove<TimeFromStartAbility>();
    }
}

/// <summary>Triggers abilities whose cast takes no time, in the frame in which the cast starts.</summary>
public sealed class ProcessBossAbilitySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ProcessAbility>().Without<DelaysCasting>().Without<Pause>().Without<StunEffect>().Without<NcStunFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<ProcessAbility>();
        entity.Set<PerformAbilityTrigger>();
    }
}

/// <summary>Runs the casts that take time: triggers the ability after the first delay, and ends the cast after the second.</summary>
public sealed class ProcessBossAbilityWithDelayCastingSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ProcessAbility>().With<DelaysCasting>().Without<Pause>().Without<StunEffect>().Without<NcStunFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var cast = ref entity.Get<ProcessAbility>();
        var delays = entity.Get<DelaysCasting>();
        if (cast.TimeSinceBeforeTrigger > delays.DelayBeforeTrigger && !cast.CalledTrigger)
        {
            cast.CalledTrigger = true;
            entity.Set<PerformAbilityTrigger>();
        }
        if (cast.TimeSinceAfterTrigger > delays.DelayAfterTrigger)
        {
            entity.Remove<ProcessAbility>();
            if (entity.Has<AbilitySwitcher>()) entity.Set<AbilitySwitchTrigger>();
        }
        else if (cast.CalledTrigger) cast.TimeSinceAfterTrigger += deltaTime;
        else cast.TimeSinceBeforeTrigger += deltaTime;
    }
}

/// <summary>Makes a boss with several abilities use them in turn. After each one it waits for a time of its own.</summary>
public sealed class AbilitySwitcherSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AbilitySwitcher>().With<AbilitySwitchTrigger>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<AbilitySwitchTrigger>();
        var switcher = entity.Get<AbilitySwitcher>();
        var used = 0;
        if (entity.Remove<FirstAbility>()) entity.Set<SecondAbility>();
        else if (entity.Remove<SecondAbility>())
        {
            used = 1;
            if (switcher.AbilitiesCount == 2) entity.Set<FirstAbility>();
            else entity.Set<ThirdAbility>();
        }
        else if (entity.Remove<ThirdAbility>())
        {
            used = 2;
            entity.Set<FirstAbility>();
        }
        entity.Set(new TimeFromStartAbility { Time = switcher.DelaysAfterAbility[used] });
    }
}
