/*
 * Checks when a sound request appears, in a small world that holds only the sound systems and
 * those that clear up. Each test puts components or an event on one team entity, lets Play run
 * some frames and looks at the number of requests that exist afterwards.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Rewards;
using Corvane.Battle.Sounds;
using Corvane.Ecs;
using Corvane.Services.Sound;
using Xunit;

namespace Corvane.Tests.Battle.Sounds;

public sealed class SoundRequestTests : IDisposable
{
    private readonly World _world = new();
    private readonly Entity _team;
    private readonly Filter _sounds;

    public SoundRequestTests()
    {
        _world.Systems.Add(new ClearWaitFrameEventSystem()).Add(new SoundOnAbilityTriggerSystem()).Add(new SoundOnAbilityProcessSystem())
            .Add(new SoundGetMutagenSystem()).Add(new ClearEntitySystem());
        _sounds = _world.Filter.With<PlaySoundRequest>().Build();
        _team = _world.CreateEntity();
        // The entity is its own team, so it can serve both as the ability and as the side that it
        // belongs to.
        _team.Set(new InTeam { TeamEntity = _team });
    }

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Runs frames of 0.1 seconds and returns how many requests exist after the last one, not how
    /// many were made on the way.
    /// </summary>
    private int Play(int frames)
    {
        for (; frames > 0; frames--)
        {
            _world.Update(0.1f);
            _world.Cleanup();
        }
        return _sounds.Count;
    }

    [Fact]
    public void An_ability_that_is_used_again_before_it_has_sounded_sounds_once()
    {
        _team.Set(new SoundOnAbility { Sound = ESound.Battle_RoarEnemy, Delay = 0.45f });
        _team.Set<PerformAbilityTrigger>();
        // Four frames are 0.4 seconds, just short of the delay of 0.45. The trigger stays on
        // during all of them, and still only one sound may follow.
        Assert.Equal(0, Play(4));
        _team.Remove<PerformAbilityTrigger>();
        Assert.Equal(1, Play(10));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Only_the_players_own_mana_is_heard(bool isPlayer, int expected)
    {
        if (isPlayer) _team.Set<Player>();
        // The event carries the team, so the Player mark on that team is all that differs between
        // the two cases.
        _world.RaiseEvent(new SoundGetMutagenRequest()).Set(_team.Get<InTeam>());
        Assert.Equal(expected, Play(3));
    }
}
