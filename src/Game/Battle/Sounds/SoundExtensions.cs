using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Sounds;

public static class SoundExtensions
{
    /// <summary>The player hears his own side only: two boards at once would be noise.</summary>
    /// <param name="tier">Of the tower that a merge has made.</param>
    public static void PlayOwnSound(this Entity entity, ESound sound, int tier = 0)
    {
        if (entity.GetTeam().Has<Player>()) entity.World!.CreateEntity().Set(new PlaySoundRequest { Sound = sound, Tier = tier });
    }
}
