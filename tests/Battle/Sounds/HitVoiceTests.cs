/*
 * Checks that towers with beams or lasting damage ask for the sound of their own kind of hit and
 * not for the common one. A battle with a single tower and a single enemy runs for eight seconds,
 * while Ear, a system added to its world, collects the requested sounds.
 */
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Services.Sound;
using Xunit;

namespace Corvane.Tests.Battle.Sounds;

public sealed class HitVoiceTests
{
    /// <summary>Records which sounds the battle asks for.</summary>
    private sealed class Ear : EntitySystem
    {
        /// <summary>
        /// A set is enough, since the test asks only whether a sound was requested, not how often.
        /// </summary>
        public HashSet<ESound> Heard { get; } = [];

        protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PlaySoundRequest>();

        protected override void Update(Entity entity, float deltaTime) => Heard.Add(entity.Get<PlaySoundRequest>().Sound);
    }

    [Theory]
    [InlineData(TowerIds.Welder, ESound.Battle_HitBlast)]
    [InlineData(TowerIds.GreenSnake, ESound.Battle_HitPoison)]
    [InlineData(TowerIds.Molotov, ESound.Battle_HitBlast)]
    [InlineData(TowerIds.Blizzard, ESound.Battle_HitIce)]
    [InlineData(TowerIds.Mutactus, ESound.Battle_HitPoison)]
    public void Beams_and_lasting_damage_sound_like_what_they_are(int tower, ESound voice)
    {
        using var battle = new HeadlessBattle(deck: [tower, tower, tower, tower, tower]);
        battle.Place(tower, 2, 1);
        // With this much health the walker should outlast the eight seconds and go on being hit.
        battle.Send("walker").Get<HealthValue>().Value = 100_000;
        var ear = new Ear();
        // Ear must be in the world before the step, as it notices only requests that exist while
        // it updates.
        battle.World.Systems.Add(ear);
        battle.Step(8);
        Assert.Contains(voice, ear.Heard);
        Assert.DoesNotContain(ESound.Battle_HitEnemy, ear.Heard);
    }
}
