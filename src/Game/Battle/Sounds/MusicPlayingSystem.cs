using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Sounds;

/// <summary>Music that is under way is never started anew: each wave asks for it again.</summary>
public sealed class MusicPlayingSystem(SoundController sounds) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<PlayMusicRequest>().Without<ClearEntity>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var request = entity.Get<PlayMusicRequest>();
        sounds.PlayMusic(request.Group, request.Music, false);
        entity.Set<ClearEntity>();
    }
}
