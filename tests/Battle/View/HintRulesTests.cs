/*
 * Checks which hints the rules choose, and in what order, for given states of a battle. Each test
 * plays up to a phase of the boss, then sets mana, towers or time by hand and calls Choose again.
 * The same HintRules object is asked repeatedly, so it must read the battle afresh at each call.
 */
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.View.Hints;
using Xunit;

namespace Corvane.Tests.Battle.View;

public sealed class HintRulesTests
{
    private static readonly int[] Others = [3, 5, 6];

    [Fact]
    public void A_beginner_is_told_what_helps_most()
    {
        using var battle = new HeadlessBattle(deck: [21, 3, 5, 6, 1]);
        battle.StepUntil(() => battle.All<ComingBoss>().Any());
        var rules = new HintRules(battle.Get<ScopeWorld>(), Content.Config);
        Assert.Equal(EHint.BuyFirst, rules.Choose().First().Kind);

        battle.User.Get<Mana>().Value = 0;
        Assert.Equal(EHint.SaveMana, rules.Choose().First().Kind);

        // Two equal towers are kept, since they could still be needed. Of four, two are spare.
        for (var i = 0; i < 4; i++) battle.Place(1, i, 0);
        var hint = rules.Choose().First();
        Assert.Equal(EHint.MergeSpare, hint.Kind);
        Assert.NotEqual(hint.First, hint.Second);

        // With few towers, another one helps more than the hero.
        foreach (var tower in battle.Towers()) tower.RemoveFromBoard();
        battle.Place(1, 0, 0);
        // The skill is worth a hint here with three units of the user's side beyond a fifth of the
        // road, and with its button ready.
        battle.StepUntil(() => battle.All<Unit>()
            .Count(unit => unit.GetTeam() == battle.User && unit.Get<NormalizedPassedDistance>().NormalizedValue > 0.2f) > 2);
        battle.User.Get<HeroSkillLink>().HeroSkillEntity.Get<HeroSkillUi>().Interactable = true;
        battle.User.Get<Mana>().Value = 690;
        Assert.Equal([EHint.BuyFirst, EHint.FireSkill], rules.Choose().Take(2).Select(static hint => hint.Kind));

        // The skill would end while the boss is still being introduced.
        ref var wave = ref battle.All<CommonWavesData>().Single().Get<CommonWavesData>();
        // The component is held by reference, so this write moves the clock of the battle itself
        // and not that of a copy.
        wave.TimeSinceStartWave = wave.LastMobSpawnTimeForBossPhase - 3;
        Assert.DoesNotContain(rules.Choose(), static hint => hint.Kind == EHint.FireSkill);

        battle.User.Get<PlayerHealthValue>().Value = 0;
        battle.Step(0.1f);
        Assert.Empty(rules.Choose());
    }

    [Fact]
    public void In_the_fight_with_a_boss_only_the_first_towers_are_worth_a_word()
    {
        using var battle = new HeadlessBattle(deck: [21, 3, 5, 6, 1]);
        battle.StepUntil(() => battle.All<FightBossPhase>().Any());
        var rules = new HintRules(battle.Get<ScopeWorld>(), Content.Config);
        battle.User.Get<Mana>().Value = 1000;
        // The hint to buy comes with none, one, two and three towers on the board. With the fourth
        // there is nothing left to say.
        for (var i = 0; i < 4; i++)
        {
            Assert.Equal(EHint.BuyFirst, rules.Choose().Single().Kind);
            battle.Place(1, i, 0);
        }
        Assert.Empty(rules.Choose());
    }

    [Fact]
    public void On_a_full_board_higher_towers_are_spare_too()
    {
        using var battle = new HeadlessBattle(deck: [21, 3, 5, 6, 1]);
        battle.StepUntil(() => battle.All<ComingBoss>().Any());
        for (var i = 0; i < 4; i++) battle.Place(1, i, 0, tier: 2);
        // Fills the other 11 of the 5 * 3 cells. Tower 4 gets tier 1 + 4 / 3 = 2 and tower 14 gets
        // tier 5. Within a tier the kinds differ, so no two of these towers are equal, and only
        // the four placed before can be spare.
        for (var i = 4; i < 15; i++) battle.Place(Others[i % 3], i % 5, i / 5, tier: 1 + i / 3);

        Assert.Equal(EHint.MergeHigher, new HintRules(battle.Get<ScopeWorld>(), Content.Config).Choose().First().Kind);
    }
}
