/*
 * Passes each sound request on to the sound controller once its entity carries no Delay.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Sounds;

public sealed class SoundPlayingSystem(SoundController sounds) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<PlaySoundRequest>().Without<ClearEntity>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var request = entity.Get<PlaySoundRequest>();
        sounds.PlaySound(request.Sound, tier: request.Tier);
        // The filter leaves out entities with this mark, so a request isn't played again.
        entity.Set<ClearEntity>();
    }
}
