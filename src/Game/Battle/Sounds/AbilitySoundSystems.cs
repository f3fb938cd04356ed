using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Sounds;

// An ability may sound some time after it has been used. It makes no second sound until the first is heard.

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
