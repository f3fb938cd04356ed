/*
 * Checks what quests count when game events are raised. One test plays a whole battle without a
 * screen and compares the counts with the battle's own result, while the others raise a few events
 * by hand, with numbers that can be added up on paper. Quests are opened through Begin before the
 * events, because they count only what happens while they listen. Some counts are lost when
 * OnEndBattle is raised, so the order of events and assertions matters.
 */
using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Quests;
using Corvane.Tests.Battle;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class QuestKindTests
{
    /// <summary>
    /// Far more than a test can reach, so that no quest is completed and stops at its target. Begin
    /// multiplies it by 100, which still fits into an int.
    /// </summary>
    private const int Endless = 1_000_000;

    /// <summary>Compares what the quests have counted with the result of the battle.</summary>
    [Theory]
    [InlineData(EBattleMode.Pvp)]
    [InlineData(EBattleMode.Coop)]
    public void A_whole_battle_counts_exactly_and_only_for_the_player(EBattleMode mode)
    {
        // A bot plays the player's side too, so that he summons and merges without input. The
        // fixed seed is there to make the battle repeatable.
        using var battle = new HeadlessBattle(
            seed: 3,
            rank: 5,
            stage: mode == EBattleMode.Coop ? new() { CoopChapter = 1, CoopStage = 1 } : null,
            bots: static settings => settings.PlayerAsBot = true);
        var events = battle.Get<GameEventsController>();
        var quests = new[]
        {
            EQuestType.SummonTower, EQuestType.AnyMerge, EQuestType.CompleteWaves, EQuestType.SpendMutagen, EQuestType.CollectMutagen,
            EQuestType.SumDamage, EQuestType.Win, EQuestType.FragBoss,
        }.ToDictionary(static type => type, type => Begin(battle.Get<QuestEngine>(), type, mobId: "Any"));
        // Asks for the other mode than the one being played, so it has to stay at zero through the
        // same events.
        var elsewhere = Begin(battle.Get<QuestEngine>(), EQuestType.SummonTower, mode: mode == EBattleMode.Pvp ? EQuestBattleMode.Coop : EQuestBattleMode.Pvp);
        var (gained, spent) = (0, 0);
        // Splits each change by its sign: +10 and then -4 give 10 gained and 4 spent, not 6
        // gained.
        events.OnChangeDeltaUserMutagen.Listen(change => (gained, spent) = (gained + Math.Max(change.Value, 0), spent + Math.Max(-change.Value, 0)));
        // Stops at the result, or after 900 steps if there is none, so that a battle without an
        // end can't hang the test.
        for (var time = 0; battle.Result is null && time < 900; time++) battle.Step(1);

        var (result, user) = (battle.Result!, battle.Result!.GetUserResult());
        Assert.Equal(result.PawnsInstalled.Sum(), quests[EQuestType.SummonTower].Count);
        Assert.Equal(result.PawnsMerged.Sum(), quests[EQuestType.AnyMerge].Count);
        Assert.Equal(result.WavesCount, quests[EQuestType.CompleteWaves].Count);
        Assert.Equal((gained, spent), (quests[EQuestType.CollectMutagen].Count, quests[EQuestType.SpendMutagen].Count));
        // The player still has the mana that he hasn't spent, and what he began with. Quests don't count fractions.
        Assert.InRange(battle.User.Get<Mana>().Value - (gained - spent), 0, 0.2f * gained + 101);
        // Equal counts would prove nothing if both were zero, so the battle must really have had
        // summons and merges.
        Assert.True(quests[EQuestType.SummonTower].Count > 0 && quests[EQuestType.AnyMerge].Count > 0);
        Assert.Equal(0, elsewhere.Count);

        // The end of the battle is announced by hand, and only after the counts above are checked,
        // since it sets the collected mutagen back to zero.
        events.OnEndBattle.Raise(result.Summarize(mode));
        // The damage is summed first and cut to a whole number once. Cutting each tower's share
        // could give a smaller sum.
        Assert.Equal((int)user.TowerDamages.Values.Sum(), quests[EQuestType.SumDamage].Count);
        Assert.Equal(user.Result == EBattleResultType.WON ? 1 : 0, quests[EQuestType.Win].Count);
        Assert.Equal(0, quests[EQuestType.CollectMutagen].Count);
    }

    [Fact]
    public void A_quest_of_one_battle_begins_anew_after_as_many_as_it_may_take()
    {
        using var game = new Playing.Player();
        var (engine, events) = (game.Get<QuestEngine>(), game.Get<GameEventsController>());
        // With two spares the first quest keeps its count through two ends of battle and loses it
        // at the third: 10, 20, 30, then 0. The other has none and starts again after each battle.
        var (patient, hasty) = (Begin(engine, EQuestType.CollectMutagen, spares: 2), Begin(engine, EQuestType.ResetMerge, value2: 3));
        for (var battle = 1; battle <= 3; battle++)
        {
            events.OnChangeDeltaUserMutagen.Raise(new(10, EBattleMode.Pvp));
            events.OnMergedTower.Raise(new(3, EBattleMode.Pvp));
            events.OnMergedTower.Raise(new(4, EBattleMode.Pvp));
            // Two merges are raised in each battle, with 3 and 4, but only one of them counts for
            // a quest that asks for 3.
            Assert.Equal((battle * 10, 1), (patient.Count, hasty.Count));
            events.OnEndBattle.Raise(new(EBattleResultType.LOSE, EBattleMode.Pvp, [], 0, 1, 0));
            Assert.Equal((battle < 3 ? battle * 10 : 0, 0), (patient.Count, hasty.Count));
        }
    }

    [Fact]
    public void A_balance_counts_its_rises_or_its_falls()
    {
        using var game = new Playing.Player();
        var (engine, events, gold) = (game.Get<QuestEngine>(), game.Get<GameEventsController>(), game.Get<PlayerCurrencyData>().SoftCurrency);
        // Set before the quests begin, as the balance from which they measure the first change.
        gold.Value = 100;
        var (collect, spend) = (Begin(engine, EQuestType.CollectSoft), Begin(engine, EQuestType.SpendSoft));
        // The event carries the new balance, not the change. From 100 the steps are +50, -30 and
        // +30, so 80 is collected and 30 spent.
        foreach (var balance in new[] { 150, 120, 150 }) events.ChangedSoftCurrency.Raise(balance);
        Assert.Equal((80, 30), (collect.Count, spend.Count));
    }

    [Fact]
    public void Only_what_is_asked_for_counts()
    {
        using var game = new Playing.Player();
        var (engine, events) = (game.Get<QuestEngine>(), game.Get<GameEventsController>());
        var (win, level, gems) = (
            Begin(engine, EQuestType.Win, mode: EQuestBattleMode.Coop),
            Begin(engine, EQuestType.UpgradeCharactersByLevel, value2: 5),
            Begin(engine, EQuestType.CollectHard));
        foreach (var mode in new[] { EBattleMode.Pvp, EBattleMode.Coop }) events.OnEndBattle.Raise(new(EBattleResultType.WON, mode, [], 0, 1, 3));
        // Levels 4 to 7 are reached one after another, but the quest for level 5 counts only one
        // of them.
        for (var reached = 4; reached < 8; reached++) events.OnUpgradeCharacter.Raise(new() { Id = 21, Level = reached, Found = true });
        // A change of gold, which the quest for gems must ignore. Only the rise of 7 in the next
        // event may count.
        events.ChangedSoftCurrency.Raise(500);
        events.ChangedHardCurrency.Raise(game.Get<PlayerCurrencyData>().HardCurrency.Value + 7);
        Assert.Equal((1, 1, 7), (win.Count, level.Count, gems.Count));
    }

    /// <summary>
    /// Opens a quest with a fresh record each time, so two quests of one type count separately
    /// although they share a config id. What value2 means depends on the type, as with the merge or
    /// level asked for, and spares is the number of battle ends a count survives.
    /// </summary>
    private static Quest Begin(
        QuestEngine engine, EQuestType type, float value2 = 0, float spares = 0, string mobId = "", EQuestBattleMode mode = EQuestBattleMode.None)
    {
        var config = new QuestConfig
        {
            Id = (int)type, Type = type, SectionType = EQuestSectionType.Day, Header = "", Description = "", IconID = "", Rewards = [], MobID = mobId,
            Value1 = [Endless * 100], Value2 = [value2], Value4 = [spares],
        };
        var quest = engine.Open(config, new() { ConfigId = config.Id, InitRank = 1, BattleMode = mode });
        // A quest that listens twice still has to count each event once.
        quest.Listen();
        quest.Listen();
        return quest;
    }
}
