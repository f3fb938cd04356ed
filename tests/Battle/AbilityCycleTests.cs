/*
 * Runs the systems for boss abilities in a small world with one boss, without a game around them.
 * Each test gives the boss the components that set its timing, and Watch() updates the world
 * second by second and notes when a PerformAbilityTrigger appears.
 */
using Corvane.Battle.Bosses;
using Corvane.Battle.Components;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

/// <summary>Tests when a boss uses its abilities. Each frame lasts a whole second.</summary>
public sealed class AbilityCycleTests : IDisposable
{
    private readonly World _world = new();
    private readonly Entity _boss;

    public AbilityCycleTests()
    {
        _world.Systems.Add(new AbilityCooldownSystem()).Add(new TimeFromStartAbilitySystem()).Add(new AbilitySwitcherSystem())
            .Add(new ProcessBossAbilitySystem()).Add(new ProcessBossAbilityWithDelayCastingSystem());
        _boss = _world.CreateEntity();
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void The_first_cast_has_a_wait_of_its_own()
    {
        _boss.Set(new TimeFromStartAbility { Time = 2 });
        _boss.Set(new BossAbilityCooldown { CooldownTime = 4 });
        // Each wait is followed by the frame that casts: a first wait of 2 gives second 3, and a
        // cooldown of 4 gives a cast every 5 seconds after that.
        Assert.Equal("3 8 13", Watch(15));
    }

    [Fact]
    public void A_stun_holds_the_cast_up()
    {
        _boss.Set(new TimeFromStartAbility { Time = 2 });
        _boss.Set(new DelaysCasting { DelayBeforeTrigger = 3 });
        Assert.Equal("", Watch(5));
        _boss.Set<StunEffect>();
        Assert.Equal("", Watch(10));
        _boss.Remove<StunEffect>();
        // The ten stunned seconds don't count. The cast comes 2 seconds after the stun, the
        // seventh second without one.
        Assert.Equal("2", Watch(10));
    }

    [Theory]
    [InlineData(2, "First Second First Second")]
    [InlineData(3, "First Second Third First")]
    public void Several_abilities_take_turns(int count, string expected)
    {
        // The list has three delays in both cases, so it is AbilitiesCount that decides when the
        // turns begin again.
        _boss.Set(new AbilitySwitcher { DelaysAfterAbility = [1, 1, 1], AbilitiesCount = count });
        _boss.Set<FirstAbility>();
        _boss.Set<TimeFromStartAbility>();
        _boss.Set<DelaysCasting>();
        var turns = new List<string>();
        while (turns.Count < 4)
            if (Watch(1) != "") turns.Add(_boss.Has<FirstAbility>() ? "First" : _boss.Has<SecondAbility>() ? "Second" : "Third");
        Assert.Equal(expected, string.Join(' ', turns));
    }

    /// <summary>Lets time pass. Returns the seconds in which the boss has used an ability, counted from this call.</summary>
    private string Watch(int seconds)
    {
        var casts = new List<int>();
        for (var second = 1; second <= seconds; second++)
        {
            _world.Update(1);
            // Removing the trigger makes each cast count once.
            if (_boss.Remove<PerformAbilityTrigger>()) casts.Add(second);
        }
        return string.Join(' ', casts);
    }
}
