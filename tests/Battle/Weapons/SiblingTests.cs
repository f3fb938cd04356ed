/*
 * Checks how one ability of a tower acts on another through the tower they share. The constructor
 * builds a tower with two tagged abilities, Gun and Storm, which link to the tower and are listed
 * by it. A test then gives components to one of them, plays a moment on the TestBoard and reads
 * what the systems wrote to the other.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Weapons;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Weapons;

/// <summary>Tests two abilities of one tower that attack together.</summary>
public sealed class SiblingTests : IDisposable
{
    private readonly TestBoard _board = new();
    private readonly Entity _tower, _gun, _storm;

    public SiblingTests()
    {
        // The tower has to exist before Ability runs, because that method puts a link to it into
        // each ability.
        _tower = _board.World.CreateEntity();
        (_gun, _storm) = (Ability("Gun"), Ability("Storm"));
        _tower.Set(new AbilityList { AbilitiesEntities = [_gun, _storm] });
        _board.World.Systems
            .Add(new CopyAttackTriggerOnAnotherAbilitySystem()).Add(new ThundererTierUpdaterSystem())
            .Add(new CopyHitListOnAnotherAbilitySystem()).Add(new FillingTargetChainDamageSystem());
    }

    public void Dispose() => _board.Dispose();

    private Entity Ability(string tag)
    {
        var ability = _board.World.CreateEntity();
        ability.Set(new AbilityTag { Tag = tag });
        ability.Set(new TowerEntityLink { TowerEntity = _tower });
        ability.Set(_board.Team.Get<InTeam>());
        return ability;
    }

    [Fact]
    public void One_attacks_when_the_other_does()
    {
        _gun.Set(new CopyAttackTriggerOnAnotherAbility { AbilityTag = "Storm" });
        // A first run without a trigger shows that the copying component does not cause an attack
        // by itself.
        _board.Play(0.1f);
        Assert.False(_storm.Has<AttackTrigger>());
        _gun.Set<AttackTrigger>();
        _board.Play(0.1f);
        Assert.True(_storm.Has<AttackTrigger>());
    }

    [Theory]
    [InlineData(2, "2 1")]
    [InlineData(1, "1")]
    public void A_chain_strikes_the_hit_of_the_other_and_those_behind_it(int place, string expected)
    {
        var units = new Dictionary<Entity, int>();
        // The units are created out of road order, so the expected chain can only come from the
        // passed distance and not from the order of creation.
        foreach (var step in new[] { 1, 3, 2 })
        {
            var unit = _board.Unit(step);
            unit.Set(new PassedDistance { Distance = step });
            units[unit] = step;
        }
        var hit = _board.World.CreateEntity();
        hit.Set(new TargetEntity { Target = units.Single(unit => unit.Value == place).Key });
        _gun.Set(new CopyHitListOnAnotherAbility { AbilityTag = "Storm" });
        _gun.Set(new HitList { HitsList = [hit] });
        // Three multipliers would allow three strikes. A hit at 2 still gives "2 1", since the
        // unit at 3 is ahead of it, and a hit at 1 has nobody behind.
        _storm.Set(new ChainDamageAbility { MultiplyChainDamage = [1, 0.5f, 0.2f] });
        _board.Play(0.1f);
        Assert.Equal(expected, string.Join(" ", _storm.Get<ChainDamageAbility>().HitsList.Select(unit => units[unit])));
    }

    [Fact]
    public void Thunder_strikes_as_many_as_the_tower_has_tiers()
    {
        _storm.Set<Thunderer>();
        _tower.Set(new TowerTier { Tier = 4 });
        _tower.Set<UpdateStatsEvent>();
        _board.Play(0.1f);
        Assert.Equal(4, _storm.Get<Thunderer>().TargetCount);
    }
}
