/*
 * Lets five towers load one unit with effects, cures it through DispelEntityTag, and checks that a
 * buff which did not come from them is all that remains.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Config;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class CureTests : IDisposable
{
    private readonly TestBoard _board = new();

    public void Dispose() => _board.Dispose();

    [Fact]
    public void A_cured_unit_is_free_of_all_that_towers_did_to_it()
    {
        var unit = _board.Unit(1, health: 1e6f);
        foreach (var tower in new[] { TowerIds.GreenSnake, TowerIds.Iceman, TowerIds.Photographer, TowerIds.Ratcatcher, TowerIds.Mutactus })
            _board.Tower(tower);
        while (!unit.Has<NcPlagueLink>() || !unit.Has<NcStunFlag>())
        {
            _board.Play(0.1f);
            // Plague needs contact, so the unit is put where the rat is.
            if (_board.World.First<ColliderEffect>() is { } rat) unit.Get<PositionComponent>() = rat.Get<PositionComponent>();
        }
        unit.Get<PositionComponent>().Position = default;
        // Without timers the abilities start no new attacks, and the short play after it lets
        // those under way land before the cure.
        foreach (var ability in _board.Abilities) ability.Remove<AttackTimer>();
        _board.Play(0.3f);
        unit.AddBuff(new NcSpeedAttackBuff { Value = 1, Timer = 100 });
        _board.World.Systems.Add(new DispelEntitySystem(_board.Context));

        unit.Set<DispelEntityTag>();
        _board.Play(0.1f);
        // Taken after the cure: any poison left over would lower it during the next two seconds.
        var health = unit.Get<HealthValue>().Value;
        _board.Play(2);

        Assert.False(unit.Has<NcStunFlag>() || unit.Has<DispelEntityTag>());
        Assert.Equal([typeof(NcSpeedAttackBuff)], unit.GetBuffs().ToArray().Select(buff => buff.GetType()));
        Assert.Equal(health, unit.Get<HealthValue>().Value);
    }
}
