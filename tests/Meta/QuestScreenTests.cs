/*
 * Plays the way of a quest through the real screens, from progress to reward, with a simulated
 * player who taps, waits and looks. DoCareer brings the career to the state a test needs by
 * completing and claiming quests directly, without the screens. The test then fills the quest in
 * question with Add and leaves the claiming to a tap. Most waits give animations and screen
 * changes time to finish, so a tap placed too early would miss its button.
 */
using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Engine.Platform;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.Menu;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Meta.Rewards;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class QuestScreenTests
{
    [Fact]
    public void A_quest_grows_in_battle_is_seen_on_the_result_and_pays_in_the_list()
    {
        using var player = Playing.Player.InMenu();
        player.Get<DevSettings>().PlayerAsBot = true;
        var days = player.Get<QuestController>();
        DoCareer(player, () => days.IsAccess);
        // One more battle completes the quest for the chest.
        var chest = days.DayQuests.Single(static quest => quest.Config.Id == QuestLoader.ChestQuest);
        // One short of the target, so the battle that follows has to supply the last step itself.
        chest.Add(chest.Target - 1);
        chest.MarkShown();

        player.GoToBattle();
        player.Wait(5);
        var state = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World.First<GameState>()!;
        // The battle is cut short after a few seconds, so the wave is raised to the first one that
        // pays.
        state.Get<CommonWavesData>().WaveNumber = BattleResultData.GetFirstPaidWave(EBattleMode.Pvp);
        var user = state.World!.First<Corvane.Battle.Components.Player>()!;
        // Ends the battle at once as a defeat of the player. The chest quest has to count a lost
        // battle too.
        state.Set(new EndBattleState { PlayerWon = false, PlayerTeam = user, OpponentTeam = user.Get<InTeam>().OppositeTeamEntity });
        player.Continue<StatisticScreen>();
        player.WaitUntil(() => player.Open.OfType<ResultScreen>().Any());
        Assert.True(chest.IsReady);
        player.Wait(4);
        // Turns the pages of the result until the quest appears. The assertion inside gives up
        // after six taps, so a missing quest fails the test instead of looping.
        for (var page = 0; !player.Sees($"Quest {QuestLoader.ChestQuest}"); page++)
        {
            Assert.True(page < 6);
            player.Tap(">");
            player.Wait(2.5f);
        }
        player.Picture("result-quest");
        player.Tap("CONTINUE");
        // Another page with CONTINUE may or may not come before the menu, so both outcomes are
        // accepted and the button is tapped again only if it is there.
        player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu || player.Sees("CONTINUE"));
        player.Wait(1);
        if (player.Sees("CONTINUE")) player.Tap("CONTINUE");
        player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu && player.Sees("QUESTS"));
        player.Wait(8);

        player.Tap("QUESTS");
        player.Wait(1);
        player.Tap("Claim chest");
        player.Wait(2);
        // A claimed quest leaves the day's list, which proves that the tap paid it and didn't just
        // close something.
        Assert.DoesNotContain(chest, days.DayQuests);
        player.Picture("quest-chest");
    }

    [Fact]
    public void The_pass_opens_without_being_sold_and_a_single_reward_is_shown()
    {
        using var player = Playing.Player.InMenu();
        // The season that began before he had the pass is no news any more.
        player.Get<DateTimeService>().ChangeDateTimeDiff(TimeSpan.FromDays(40));
        DoCareer(player, () => player.Get<QuestController>().IsAccess);
        player.Wait(1);
        Assert.DoesNotContain(player.Open, static screen => screen is GoldenPassPopup or NewSeasonScreen);

        var career = player.Get<CareerQuestController>();
        // Stops at a quest whose only reward is a card of some rarity. The pattern matches a list
        // of exactly one element, so quests with several rewards are passed over.
        DoCareer(player, () => career.ActiveSubQuest is { Config.Rewards: [{ InventoryType: EInventoryType.CharacterCardRarity }] });
        // Completed but not claimed, because the CLAIM button on the screen has to do that.
        career.ActiveSubQuest!.Add(career.ActiveSubQuest.Target);
        player.Wait(12);
        player.Tap("QUESTS");
        player.Wait(1);
        player.Tap("Tab MainCareer");
        player.Wait(1);
        player.Tap("CLAIM");
        player.WaitUntil(() => player.Open.Any(static screen => screen is GotRewardScreen));
    }

    [Theory]
    [InlineData(EQuestSectionType.Day)]
    [InlineData(EQuestSectionType.MainCareer)]
    [InlineData(EQuestSectionType.ChallengeQuest)]
    public void A_completed_quest_pays_wherever_it_is_tapped(EQuestSectionType section)
    {
        using var player = Playing.Player.InMenu();
        player.Get<PlayerRatingData>().MaxRatingPoints.Value = 3000;
        var career = player.Get<CareerQuestController>();
        DoCareer(player, () => career.IsCompleted(CareerQuestController.EndsGuidance));
        var challenge = player.Get<ChallengeQuestController>();
        // The challenge must be up to date and accepted before its quest is read below.
        challenge.BringUpToDate();
        challenge.Accept();
        var quest = section switch
        {
            EQuestSectionType.Day => player.Get<QuestController>().DayQuests.First(static quest => quest.Config.Id != QuestLoader.ChestQuest),
            EQuestSectionType.MainCareer => career.ActiveSubQuest!,
            _ => challenge.Quest!,
        };
        quest.Add(quest.Target);
        // A challenge is shown in the events tab of the menu, the other two kinds in the quest
        // screen, which is opened at the quest itself.
        if (section == EQuestSectionType.ChallengeQuest) player.Open.OfType<MainScreen>().First().GoTo(EMenuTab.Events);
        else player.Get<Screens>().Open<QuestsScreen>(screen => screen.Initialize(quest));
        player.Wait(2);
        // Several rows may be on the stage, so the right one is found by its quest and not by a
        // name.
        var row = player.Loop.Stage.Root.GetInChildren<QuestCell>().First(cell => cell.Quest == quest).Object;
        var middle = Playing.Player.PlaceOf(row);
        // A third of the height away from the middle, to show that the row reacts to a tap outside
        // its centre.
        player.Tap(middle.X, middle.Y - QuestCell.Height / 3);
        Assert.Equal(EGiftState.Got, quest.Record.RewardState);
    }

    [Fact]
    public void The_chest_of_a_chapter_leads_on_to_the_next()
    {
        using var player = Playing.Player.InMenu();
        var career = player.Get<CareerQuestController>();
        // A chapter without an active sub-quest has only its chest left. DoCareer checks this
        // before it claims anything more, so the chest remains for the tap.
        DoCareer(player, () => career.ActiveChapter is not null && career.ActiveSubQuest is null);
        player.Wait(2);
        player.Tap("QUESTS");
        player.Wait(1);
        player.Tap("Tab MainCareer");
        player.Wait(1);
        player.Tap("Claim chest");
        // Closes whatever lies on top, such as the screens that show the reward, until the quest
        // screen is the last one again.
        for (player.Wait(1); player.Open.Last() is not QuestsScreen; player.Wait(1)) player.Open.Last().Close();
        Assert.Equal(2, career.ActiveChapter!.Number);
        Assert.True(player.Sees($"Quest {career.ActiveSubQuest!.Config.Id}"));
    }

    [Fact]
    public void The_chest_of_a_chapter_does_not_follow_into_battle()
    {
        using var player = Playing.Player.InMenu();
        var career = player.Get<CareerQuestController>();
        // Stops at the last sub-quest of the chapter. Claiming it makes the chest ready, which is
        // the moment this test is about.
        DoCareer(player, () => career.ActiveSubQuest is { } quest && quest.Config.Id == career.ActiveChapter!.Subs[^1].Id);
        player.Get<GameEventsController>().OnClickCancelLoadBattleScene.Raise();
        career.ActiveSubQuest!.Add(career.ActiveSubQuest.Target);
        player.Tap("Settings");
        player.Wait(1);
        player.Loop.KeyDown(Key.Escape);
        player.Wait(5);
        player.Tap("CLAIM");
        player.Wait(3);
        player.Tap(540, 300);
        player.WaitUntil(() => player.CanTap("BATTLE"));
        player.Tap("BATTLE");
        player.Wait(3);
        // The chest is ready and still unclaimed, so there was a reason to open the quest screen.
        // Without this check its absence below would prove little.
        Assert.True(career.ActiveMainQuest!.IsReady);
        Assert.DoesNotContain(player.Open, static screen => screen is QuestsScreen);
    }

    [Fact]
    public void A_finger_leads_to_the_first_better_card_and_back_into_battle()
    {
        using var player = Playing.Player.InMenu();
        player.Get<BattleResultsData>().CommonCompletedBattles.Value = 1;
        player.Wait(1);
        player.TakeFirstReward();
        // The steps in the order in which the finger must show them: the tab, the card of tower
        // 21, its upgrade. Each is tapped only once it is pointed at, so a wrong order can't pass.
        foreach (var place in (string[])["CardsScreen", player.Get<TowersConfig>().GetConfigByTowerId(21).Key, "Upgrade"])
        {
            player.WaitUntil(() => IsPointedAt(place));
            player.Wait(1);
            player.Tap(place);
        }
        player.Wait(4);
        player.Tap("CONTINUE");
        player.Wait(1);
        player.Tap("Close");
        player.WaitUntil(() => IsPointedAt("MainBattleScreen"));
        player.Tap("MainBattleScreen");
        player.WaitUntil(() => IsPointedAt("Battle"));

        // False as well while the finger points at nothing.
        bool IsPointedAt(string place) => player.PointedAt?.Name == place;
    }

    /// <summary>
    /// Completes and claims quest after quest, sub-quests first and the main quest once none is
    /// active. The condition is checked before each one, so the quest that fulfils it is left
    /// untouched for the test. Nothing else ends the loop, so it has to be a state that the career
    /// reaches.
    /// </summary>
    private static void DoCareer(Playing.Player player, Func<bool> isThere)
    {
        var career = player.Get<CareerQuestController>();
        player.Get<BattleResultsData>().ProcessBattleFinish(EBattleMode.Pvp, default, EBattleResultType.LOSE);
        while (!isThere())
        {
            var quest = career.ActiveSubQuest ?? career.ActiveMainQuest!;
            quest.Add(quest.Target);
            career.Claim(quest);
        }
    }
}
