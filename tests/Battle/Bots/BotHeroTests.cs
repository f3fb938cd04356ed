/*
 * Checks when a bot decides to use its hero skill, which shows as a BotPerformDelay component on
 * the skill entity. The tests switch off the bot's other logic blocks and write waves, cooldowns
 * and enemy progress directly into components, so that the decision depends on the given
 * situation. The delay first marks the decision and disappears once the bot has acted on it or
 * given up.
 */
using System.Globalization;
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Data;
using Xunit;

namespace Corvane.Tests.Battle.Bots;

public sealed class BotHeroTests
{
    /// <param name="units">The enemies on the bot's road, each with the share of the road that it has walked. In co-op, the player shares them.</param>
    [Theory]
    [InlineData(HeroIds.Genius, 1, 1, 5, "", true)]
    [InlineData(HeroIds.Genius, 10, 3, 5, "walker:0.52 walker:0.4", true)]
    [InlineData(HeroIds.Genius, 10, 3, 5, "walker:0.52 walker:0.45", false)]
    [InlineData(HeroIds.Genius, 9, 3, 5, "walker:0.52 walker:0.4", false)]
    [InlineData(HeroIds.Doctor, 1, 3, 5, "walker:0.29", false)]
    [InlineData(HeroIds.Doctor, 1, 3, 5, "walker:0.3", true)]
    [InlineData(HeroIds.Juliet, 1, 3, 10, "walker:0.9", false)]
    [InlineData(HeroIds.Juliet, 1, 3, 9, "", true)]
    [InlineData(HeroIds.Nun, 1, 3, 5, "sumo:0.1", true)]
    [InlineData(HeroIds.Racketeer, 4, 3, 9, "sumo:0.3", false)]
    [InlineData(HeroIds.Racketeer, 5, 3, 9, "sumo:0.3", true)]
    [InlineData(HeroIds.Genius, 1, 4, 5, "", true, true)]
    [InlineData(HeroIds.Genius, 1, 5, 5, "", false, true)]
    [InlineData(HeroIds.Genius, 1, 5, 5, "walker:0.2", true, true)]
    [InlineData(HeroIds.Genius, 1, 14, 5, "walker:0.2", false, true)]
    [InlineData(HeroIds.Juliet, 1, 5, 5, "", false, true)]
    [InlineData(HeroIds.Juliet, 1, 23, 5, "", true, true)]
    [InlineData(HeroIds.Franklinstone, 1, 3, 5, "walker:0.1", true, true)]
    [InlineData(HeroIds.Pilot, 1, 3, 9, "", true, true)]
    [InlineData(HeroIds.Hail, 1, 3, 5, "walker:0.5 walker:0.5 walker:0.5 walker:0.5 walker:0.5", false, true)]
    public void A_bot_calls_its_hero_when_he_is_worth_it_but_never_to_an_empty_road(
        int hero, int level, int wave, float timeBeforeBoss, string units, bool isCalled, bool isCoop = false)
    {
        using var battle = new HeadlessBattle(
            stage: isCoop ? new() { CoopChapter = 1, CoopStage = 1 } : null,
            hero: hero,
            heroLevel: level,
            bots: static settings => settings.CustomBotLogicBlocks = EBotLogicBlock.None);
        var skill = battle.Opponent.Get<HeroSkillLink>().HeroSkillEntity;
        battle.Buy(battle.Opponent);
        // Turns "walker:0.52 walker:0.4" into two sent units with their progress. The list is
        // needed because the query sends units as it runs, so enumerating it twice would send them
        // twice. The invariant culture keeps the dot a decimal point on any machine.
        var sent = units.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static unit => unit.Split(':'))
            .Select(unit => (Unit: battle.Send(unit[0], battle.Opponent), Progress: float.Parse(unit[1], CultureInfo.InvariantCulture))).ToList();
        foreach (var (unit, progress) in sent)
        {
            // Written directly instead of waiting for the walk, so that rows on either side of a
            // limit, such as 0.29 and 0.3 for the Doctor, are met closely.
            unit.Get<NormalizedPassedDistance>().NormalizedValue = progress;
            if (!isCoop) continue;
            // In co-op the enemies are common, so each one is also entered in the player's list of
            // units.
            unit.Set<CommonUnit>();
            battle.User.Get<TeamUnits>().Units.Add(unit);
        }
        battle.World.Single<CommonWavesData>() = new() { WaveNumber = wave, LastMobSpawnTimeForBossPhase = timeBeforeBoss + 0.1f };
        // Makes the skill ready, so that a refusal can't come from a cooldown.
        skill.Get<HeroSkill>().LeftTime = 0;
        if (skill.Has<HeroSkillCooldown>()) skill.Get<HeroSkillCooldown>().RemainingTime = 0;

        // A single frame, so the decision has to be made at once.
        battle.Step(1 / 60f);

        Assert.Equal(isCalled, skill.Has<BotPerformDelay>());
        // On an empty road, a decision already made must still be waiting after three seconds.
        // Only when an enemy arrives may the delay run out, within three more seconds.
        if (sent.Count == 0)
        {
            battle.Step(3);
            Assert.Equal(isCalled, skill.Has<BotPerformDelay>());
            battle.Send("sumo", battle.Opponent);
        }
        battle.StepUntil(() => !skill.Has<BotPerformDelay>(), most: 3);
    }

    [Fact]
    public void The_monster_answers_a_hero_who_was_called_long_ago()
    {
        using var battle = new HeadlessBattle(
            hero: HeroIds.Franklinstone, heroLevel: 5, bots: static settings => settings.CustomBotLogicBlocks = EBotLogicBlock.None);
        battle.Step(10);
        // The 40 seconds are measured from this call, since StepUntil returns the time that passed
        // until its condition held.
        battle.UseHero();
        var skill = battle.Opponent.Get<HeroSkillLink>().HeroSkillEntity;
        var seconds = battle.StepUntil(() =>
        {
            // Enemies would be another reason for the bot to use the skill.
            foreach (var unit in battle.All<Unit>()) unit.Set<ClearEntity>();
            return skill.Has<BotPerformDelay>();
        });
        Assert.Equal(40, seconds, 0.2f);
    }

    [Fact]
    public void Who_gives_up_calls_nobody_any_more()
    {
        using var battle = new HeadlessBattle(hero: HeroIds.Pilot, bots: static settings => settings.CustomBotLogicBlocks = EBotLogicBlock.None);
        var skill = battle.Opponent.Get<HeroSkillLink>().HeroSkillEntity;
        // A decision about to be carried out is planted by hand. One second is far longer than its
        // 0.1, so without the surrender the skill would have had time to start.
        skill.Set(new BotPerformDelay { Value = 0.1f });
        battle.Opponent.Set<GiveUp>();
        battle.Step(1);
        // Both must be absent: the waiting decision is dropped, and the skill hasn't been started
        // by it.
        Assert.False(skill.Has<BotPerformDelay>() || skill.Has<IsHeroSkillActive>());
    }
}
