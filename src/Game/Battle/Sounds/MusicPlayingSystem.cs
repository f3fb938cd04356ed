using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Sounds;

/// <summary>Plays the music that a <see cref="PlayMusicRequest"/> asks for. If it is already playing, it isn't started again.</summary>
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
