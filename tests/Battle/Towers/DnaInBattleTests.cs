/*
 * Gives one team two kinds of research, lets both teams buy a tower and compares the buffs of
 * their abilities. The opponent has no research, so his tower shows that the bonus stays within
 * the team. After that the battle runs until the bonus for a kill has come and gone.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests what the DNA that a player has researched in the lab does in a battle.</summary>
public sealed class DnaInBattleTests
{
    [Fact]
    public void Research_strengthens_new_towers_and_those_who_have_killed()
    {
        using var battle = new HeadlessBattle();
        battle.User.Set(new DnaAddDamage { Value = 0.1f });
        battle.User.Set(new DnaMoreDamageAfterKill { Value = 0.2f });
        battle.Buy();
        battle.Buy(battle.Opponent);
        var (own, other) = (battle.Towers()[0], battle.Towers(battle.Opponent)[0]);
        Assert.Equal(0.1f, Ability(own).GetBuff<DnaMoreDamageBuff>()!.Value.Value);
        Assert.False(Ability(other).HasBuff<DnaMoreDamageBuff>());

        battle.StepUntil(() => Ability(own).HasBuff<DnaMoreDamageAfterKillBuff>());
        battle.StepUntil(() => !Ability(own).HasBuff<DnaMoreDamageAfterKillBuff>());

        static Entity Ability(Entity tower) => tower.Get<AbilityList>().AbilitiesEntities[0];
    }
}
