using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Sounds;

// An ability may have a sound that is played some time after its use. If it is used again before that, there is no second sound.

/// <summary>Starts the delay of an ability's sound when the ability is used.</summary>
public sealed class SoundOnAbilityTriggerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<SoundOnAbility>().With<PerformAbilityTrigger>().With<InTeam>().Without<SoundOnAbilityProcess>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var sound = ref entity.Get<SoundOnAbility>();
        entity.Set(new SoundOnAbilityProcess { Sound = sound.Sound, TimeLeft = sound.Delay });
    }
}

/// <summary>Plays the sound of an ability when its delay is over.</summary>
public sealed class SoundOnAbilityProcessSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SoundOnAbilityProcess>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var process = ref entity.Get<SoundOnAbilityProcess>();
        process.TimeLeft -= deltaTime;
        if (process.TimeLeft >= 0) return;
        World.CreateEntity().Set(new PlaySoundRequest { Sound = process.Sound });
        entity.Remove<SoundOnAbilityProcess>();
    }
}
