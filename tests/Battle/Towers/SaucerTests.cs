/*
 * Uses the saucer's skill twice in a headless battle, first with the tower as bought and then at
 * tier 3, to see whom it takes away and what it costs a boss. Use sets a request on the entity of
 * the tower type, and the following step carries it out. Between the two uses the tower is frozen
 * and thawed to show when the skill counts as ready.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

public sealed class SaucerTests
{
    [Fact]
    public void A_saucer_beams_up_one_enemy_for_each_tier_and_hurts_a_boss_with_the_rest()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Object51, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy]);
        var kind = battle.User.GetTowerType(TowerIds.Object51)!;
        battle.User.Get<Mana>().Value = 10_000;
        while (!battle.Towers().Any(tower => tower.Get<TowerTypeId>().Id == TowerIds.Object51)) battle.Buy();
        // Without timers the towers don't shoot, so the losses below come from the skill.
        foreach (var ability in battle.All<AttackTimer>()) ability.Remove<AttackTimer>();
        var (boss, unit) = (battle.Send("sumo"), battle.Send("rhino"));
        boss.Get<HealthValue>().Value = 1e5f;
        Use();
        Assert.True(unit.IsValid());

        var saucer = battle.Towers().First(tower => tower.Get<TowerTypeId>().Id == TowerIds.Object51);
        saucer.Get<TowerTier>().Tier = 3;
        saucer.Set<FrozenTowerState>();
        Assert.False(kind.IsSkillReady());
        saucer.Thaw();
        battle.Step(0.1f);
        Assert.Equal((true, 2), (kind.IsSkillReady(), kind.Get<TowerTypeCounter>().Counter));
        Use();
        Assert.False(unit.IsValid());
        var damage = Content.Config.TowersConfig.GetConfigByTowerId(TowerIds.Object51).CalculateAttributesForKey("ElementalDamageValue", 1, 3);
        // The loss is counted from the 1e5 set before the first use, so the 15 covers both uses.
        Assert.Equal(15 * damage, 1e5f - boss.Get<HealthValue>().Value, 1);

        void Use()
        {
            kind.Set<TowerSkillRequest>();
            battle.Step(0.5f);
        }
    }
}
