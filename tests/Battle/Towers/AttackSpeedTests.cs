/*
 * Fights a unit with a very large amount of health and works out from its lost health how many
 * hits a tower landed in a given time. CountHits sets up the board, buffs the tower's ability and
 * plays the time; the theories supply the buffs and the expected counts.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Config;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

public sealed class AttackSpeedTests : TowerTests
{
    private struct Haste : IBuff, IAttackTimeModificator
    {
        public float Additive, Multiplicative;

        public readonly void Apply(ref AttackTimeModificator modificator)
        {
            modificator.Additive += Additive;
            modificator.Multiplicative *= Multiplicative;
        }
    }

    [Theory]
    [InlineData(0, 1, 5)]
    [InlineData(1, 1, 9)]
    // No tower attacks more than once in a frame.
    [InlineData(1000, 1, 49)]
    public void Speed_means_more_attacks_in_the_same_time(float additive, float multiplicative, int hits) =>
        Assert.Equal(hits, CountHits(additive, multiplicative, seconds: 2.5f), 1.0);

    /// <summary>
    /// Two hits within seconds + 1 show that even a factor of 0 leaves a finite wait, under 51
    /// seconds in the last case.
    /// </summary>
    [Theory]
    [InlineData(-5, 1, 5)]
    [InlineData(0, 0, 5)]
    [InlineData(-5, 0, 50)]
    public void However_slow_a_tower_is_its_next_attack_comes(float additive, float multiplicative, float seconds) =>
        Assert.Equal(2, CountHits(additive, multiplicative, seconds + 1), 0.1);

    private float CountHits(float additive, float multiplicative, float seconds)
    {
        var unit = Board.Unit(1, health: 1e6f);
        var tower = Board.Tower(TowerIds.Boy);
        Ability(tower).AddBuff(new Haste { Additive = additive, Multiplicative = multiplicative });
        Board.Play(seconds);
        return Lost(unit) / Stat(TowerIds.Boy, "PhysicalDamageValue");
    }
}
