using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Sounds;

public static class SoundExtensions
{
    /// <summary>Plays a sound if the entity belongs to the player's side. The sounds of both boards at once would be noise.</summary>
    /// <param name="tier">The tier of the tower that a merge has made, for sounds that depend on it.</param>
    public static void PlayOwnSound(this Entity entity, ESound sound, int tier = 0)
    {
        if (entity.GetTeam().Has<Player>()) entity.World!.CreateEntity().Set(new PlaySoundRequest { Sound = sound, Tier = tier });
    }
}
