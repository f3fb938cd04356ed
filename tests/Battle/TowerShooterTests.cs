/*
 * Checks the harm that special units do to towers and how those units react to being hit, in a
 * full headless battle. The constructor waits for the first walking unit and buys one tower, which
 * the tests reach through Tower and Ability. Each test calls Send to have a single sturdy unit on
 * the road, and then WaitUntil or a fixed step lets the battle run until the effect shows.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

/// <summary>Tests units that do something to the towers they walk past.</summary>
public sealed class TowerShooterTests : IDisposable
{
    /// <summary>
    /// All five cards are the same, so the tower that is bought has id 1 whichever card is drawn.
    /// </summary>
    private readonly HeadlessBattle _battle = new(deck: [1, 1, 1, 1, 1]);

    public TowerShooterTests()
    {
        _battle.StepUntil(() => _battle.All<PassedDistance>().Any());
        _battle.Buy();
    }

    public void Dispose() => _battle.Dispose();

    /// <summary>
    /// Looked up anew at each use, so it fails once the tower has been taken and no other stands.
    /// </summary>
    private Entity Tower => _battle.Towers()[0];

    private Entity Ability => Tower.Get<AbilityList>().AbilitiesEntities[0];

    [Fact]
    public void Slime_slows_a_tower_and_splashes_once_more_at_death()
    {
        var slime = Send("slime");
        WaitUntil(() => Ability.HasBuff<SlimeSpeedAttackBuff>(), most: 8);
        // The buff is there already, but the modificator that follows from it may need another
        // update.
        _battle.Step(0.1f);
        Assert.Equal(0.6f, Ability.Get<AttackTimeModificator>().Multiplicative, 0.001f);

        // The first slime effect is taken away and its absence checked, so that the one found at
        // the end can come only from the death.
        Tower.RemoveMarks();
        Ability.RemoveBuffs(static buff => buff.IsNegative);
        _battle.Step(1);
        Assert.Equal(1, Ability.Get<AttackTimeModificator>().Multiplicative, 0.001f);
        slime.Get<HealthValue>().Value = 0;
        WaitUntil(() => Tower.Has<SlimeEffect>(), most: 2);
    }

    [Fact]
    public void A_sick_tower_heals_whom_it_hits()
    {
        var virus = Send("virus");
        WaitUntil(() => Tower.Has<ZombieVirusEffect>(), most: 8);
        // Health is read only once the tower is sick, because earlier hits may have taken some.
        var health = virus.Get<HealthValue>().Value;
        _battle.Step(3);
        Assert.True(virus.Get<HealthValue>().Value > health);
    }

    [Fact]
    public void The_toad_takes_a_tier_or_the_whole_tower()
    {
        Tower.Get<TowerTier>().Tier = 2;
        // The first toad lowers tier 2 to 1, and the second takes the tower itself. The 0 stands
        // for a board without exactly one tower.
        foreach (var tier in new[] { 1, 0 })
        {
            var toad = Send("toad");
            WaitUntil(() => (_battle.Towers() is [var tower] ? tower.Get<TowerTier>().Tier : 0) == tier, most: 12);
            // Each toad is killed and given time to go before the next is sent, so that it takes
            // nothing more.
            toad.Get<HealthValue>().Value = 0;
            _battle.Step(0.2f);
        }
    }

    [Fact]
    public void A_caster_stops_for_each_spell_and_then_hurries()
    {
        var caster = Send("caster");
        var speed = caster.Get<MoveSpeed>().Speed;
        // Below a tenth of the starting speed counts as stopped and above one and a half times as
        // hurrying. Two seconds later the speed must be exactly the old one again, before the next
        // spell begins.
        WaitUntil(() => caster.Get<MoveSpeed>().Speed < speed * 0.1f, most: 5);
        WaitUntil(() => caster.Get<MoveSpeed>().Speed > speed * 1.5f, most: 2);
        _battle.Step(2);
        Assert.Equal(speed, caster.Get<MoveSpeed>().Speed);
        WaitUntil(() => caster.Has<ProcessAbility>(), most: 7);
    }

    [Fact]
    public void Every_third_hit_goes_through_a_hollow_head()
    {
        var pumpkin = Send("pumpkin");
        var (hits, health) = (0, pumpkin.Get<HealthValue>().Value);
        while (pumpkin.Get<HollowHead>().Hits < 9)
        {
            // The steps are short so that two hits do not fall into one, where they would be
            // counted once.
            _battle.Step(1 / 60f);
            if (pumpkin.Get<HealthValue>().Value < health) hits++;
            health = pumpkin.Get<HealthValue>().Value;
        }
        // Of nine hits, the third, sixth and ninth take no health, which leaves six.
        Assert.Equal(6, hits);
    }

    /// <summary>
    /// Lets the battle go on until something has happened. Meanwhile the wave stays at its beginning, since at its end all units would die to
    /// strengthen the boss.
    /// </summary>
    private void WaitUntil(Func<bool> happened, float most) => _battle.StepUntil(
        () =>
        {
            _battle.World.First<GameState>()!.Get<CommonWavesData>().TimeSinceStartWave = 0;
            return happened();
        },
        most);

    /// <summary>Sends a unit with enough health for a test, and removes all others.</summary>
    private Entity Send(string name)
    {
        // The others are marked before the new unit is sent, so that it is not marked with them.
        foreach (var other in _battle.All<Unit>()) other.Set<ClearEntity>();
        var unit = _battle.Send(name);
        unit.Set(new HealthValue { StartValue = 100_000, Value = 100_000 });
        return unit;
    }
}
