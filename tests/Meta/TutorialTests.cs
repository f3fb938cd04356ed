/*
 * Plays the tutorial through the screen, from the first battle to the second, and checks that
 * interruptions, defeats, stray taps and resizing don't leave the player stuck. Begin starts a
 * newcomer on the test's folder, and starting again on that folder goes on from what was saved.
 * Follow is the motor of nearly all tests: each round it samples the tutorial's step, reports a
 * new one, lets the player blunder if asked, does what leads on and waits. IsOver, the current
 * step or the current scene tells it when to stop.
 */
using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Data.Records;
using Corvane.Engine.Platform;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.Tutorial;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;
using Player = Corvane.Tests.Playing.Player;

namespace Corvane.Tests.Meta;

/// <summary>Plays the tutorial, mostly as a newcomer who does just what the coach asks him for.</summary>
public sealed class TutorialTests
{
    private readonly string _folder = TestFolder.Create();

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void A_newcomer_wins_raises_a_card_and_goes_into_his_second_battle(float readingSeconds)
    {
        using var player = Begin();
        var seen = new List<ETutorialStep>();
        // The callback runs before Follow does what leads on, so the reading time and the reversed
        // merge come first in their step.
        var seconds = Follow(player, () => IsOver(player), step =>
        {
            seen.Add(step);
            player.Wait(readingSeconds);
            if (step == ETutorialStep.S2Step9ShowMerge2) MergeTheOtherWay(player);
        });

        // Steps must come in rising order and once each, except MetaStep11RunBattle, which may
        // come earlier than its value says. Seen as 1, 2, 11, 3, they sort to 1, 2, 3, 11, and
        // moving 11 to the end gives the same. Except also drops repeats, so a step seen twice
        // makes the lengths differ.
        Assert.Equal(seen.Order(), seen.Except([ETutorialStep.MetaStep11RunBattle]).Append(ETutorialStep.MetaStep11RunBattle));
        Assert.Equal(29, seen.Count);
        // Follow counts only its own pauses of 0.25 seconds, not the reading time, so one range
        // fits both cases. 60 seconds are 240 rounds.
        Assert.InRange(seconds, 60, 240);
        Assert.Contains(TutorialController.TutorialCardId, player.Get<DeckStateData>().CurrentDeck.TowerIds);
        Assert.Equal(2, player.Get<CharactersStateData>().FindById(TutorialController.TutorialCardId).Level);
        player.WaitUntil(() => player.Sees("Buy"), most: 60);

        // As soon as there are towers to help, the battle waits for his hero, once.
        player.Wait(50);
        // Fifty seconds without a tower must pass without guidance; buying one is what lets the
        // hero's help appear.
        Assert.Null(player.FindGuidance());
        player.Tap("Buy");
        player.WaitUntil(() => player.FindGuidance() is not null, most: 90);
        player.Wait(1);
        if (readingSeconds > 0) player.LongPress("Skill");
        else player.Tap("Skill");
        player.WaitUntil(() => player.FindGuidance() is null);
        // The world belongs to the scene that is loaded, so it is resolved only now, in the second
        // battle.
        var world = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        player.WaitUntil(() => !world.First<GameState>()!.Has<Pause>());
        Assert.False(player.Get<TutorialData>().ShowHeroSkillHelp.Value);
    }

    [Fact]
    public void Whoever_closes_the_game_at_any_step_goes_on_where_he_can()
    {
        // A player who closes the game in the first battle begins it anew.
        using (var player = Begin()) Follow(player, () => player.Get<TutorialController>().Step == ETutorialStep.S2Step2CallTowers);
        using (var player = Begin()) Follow(player, () => player.Get<SceneLoader>().Current == EScene.Menu);

        // GetValues returns the steps in rising order, so each start goes on from the progress
        // that the one before left behind.
        foreach (var step in Enum.GetValues<ETutorialStep>().Where(static step => step is > ETutorialStep.MetaStep2OpenRating
            and not ETutorialStep.MetaStep12FinishMeta))
        {
            using var player = Begin();
            // A restart may already stand beyond this step. Follow then stops at once instead of
            // waiting for a step that won't come back.
            Follow(player, () => player.Get<TutorialController>().Step == step || player.Get<TutorialController>().Step > step);
            player.Wait(0.5f);
        }
        using (var player = Begin()) Follow(player, () => IsOver(player));
    }

    [Fact]
    public void Whoever_buys_in_a_hurry_still_hears_what_the_coach_says_next()
    {
        using var player = Begin();
        player.WaitUntil(() => player.FindGuidance() is not null);
        // Four taps within 0.6 seconds are quicker than the coach talks. The step must still be
        // the one that shows the towers, not a later one.
        for (var taps = 0; taps < 4; taps++)
        {
            player.Tap(540, 1566);
            player.Wait(0.15f);
        }
        Assert.Equal(ETutorialStep.S1Step3ShowTowers, player.Get<TutorialController>().Step);
    }

    [Fact]
    public void Any_tap_leads_on_from_his_first_result()
    {
        using var player = Begin(developer: true);
        Follow(player, () => player.Open.OfType<ResultScreen>().Any());
        player.Wait(1);
        // Taps near the left edge instead of on a button. The first tap has to bring up CONTINUE,
        // the second has to lead to the menu.
        player.Tap(40, 900);
        player.Wait(1);
        Assert.True(player.CanTap("CONTINUE"));
        player.Tap(40, 900);
        player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu);
        player.Wait(1);
        Assert.Contains(File.ReadAllLines(Path.Combine(_folder, "analytics.jsonl")), static line => line.Contains("S2Step13_menu_loaded"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whoever_taps_everywhere_else_gets_through_too(int seed)
    {
        using var player = Begin();
        // A fixed seed repeats the same taps on each run, so a failure can be played again.
        var random = new Random(seed);
        Follow(player, () => IsOver(player), clumsiness: () =>
        {
            player.Tap(random.Next(1080), random.Next(1920));
            if (random.Next(10) == 0) player.Loop.KeyDown(Key.Escape);
            player.Wait(0.2f);
        });
    }

    [Fact]
    public void Whoever_pulls_at_his_window_gets_through_too()
    {
        using var player = Begin();
        var random = new Random(1);
        // Widths from 300 to 1399 and heights from 500 to 1399 give upright as well as wide
        // windows.
        Follow(player, () => IsOver(player), clumsiness: () => player.Resize(random.Next(300, 1400), random.Next(500, 1400)));
    }

    [Fact]
    public void A_lost_lesson_begins_anew_and_costs_nothing()
    {
        using var player = Begin();
        Follow(player, () => player.Get<TutorialController>().Step == ETutorialStep.S1Step4FirstBattle);
        player.Wait(1);
        player.Tap("Give up");
        player.Wait(1);
        player.Tap("OK");
        player.WaitUntil(() => player.Sees("Close one! Let's try that again."), most: 30);
        player.Wait(3);
        // Even if the player closes the game here, the lesson doesn't count as finished.
        player.Loop.Close();
        player.Tap(540, 960);
        player.WaitUntil(() => player.Get<TutorialController>().Step == ETutorialStep.S1Step2CallTower);
        player.WaitUntil(() => player.Sees("Enemies are coming! Tap Buy twice."));
        Assert.False(player.Sees("Your rival has left"));

        // The defeat must count neither as a completed battle nor in the rating. This is read
        // before the lesson is won below.
        Assert.Equal((0, 0), (player.Get<BattleResultsData>().CommonCompletedBattles.Value, player.Get<PlayerRatingData>().RatingPoints.Value));
        Follow(player, () => player.Get<SceneLoader>().Current == EScene.Menu);
    }

    [Fact]
    public void Whoever_came_to_the_menu_after_a_defeat_gets_through_too()
    {
        // Must be written before Begin, which loads it. The value of tutorial_data is itself JSON
        // in an escaped string, not a nested object.
        File.WriteAllText(Path.Combine(_folder, "save.json"), """{"tutorial_data":"{\"FinishedGameTutorial\":true}"}""");
        using var player = Begin();
        Follow(player, () => IsOver(player));
    }

    /// <summary>Merges the two towers by dragging the other one than the coach's finger does.</summary>
    private static void MergeTheOtherWay(Player player)
    {
        // The holes are read only once the guidance shows a drag, since earlier guidance may point
        // at something else. Dragging from the second hole to the first reverses the finger's way.
        player.WaitUntil(() => player.FindGuidance() is { ShowsDrag: true });
        var holes = player.FindGuidance()!.Holes;
        player.Drag(Player.PlaceOf(holes[1].Target), Player.PlaceOf(holes[0].Target));
        player.WaitUntil(() => player.Get<TutorialController>().Step > ETutorialStep.S2Step9ShowMerge2, most: 5);
    }

    private static bool IsOver(Player player) => player.Get<TutorialData>().FinishedTutorial.Value;

    private Player Begin(bool developer = false)
    {
        var player = new Player(folder: _folder, developer: developer, isNewcomer: true);
        player.Start();
        // A dialog with OK may come before any scene is loaded, so waiting for the scene alone
        // could hang. After another second the dialog is looked for again, and tapped only if it
        // is there.
        player.WaitUntil(() => player.Sees("OK") || player.Get<SceneLoader>().Current is not null);
        player.Wait(1);
        if (player.Sees("OK")) player.Tap("OK");
        return player;
    }

    /// <summary>Lets the player do what leads on in the tutorial, until a condition is true. Returns how many seconds that took.</summary>
    /// <param name="onStep">Called with each new step of the tutorial.</param>
    /// <param name="clumsiness">What the player does wrong before each thing that leads on.</param>
    private static float Follow(Player player, Func<bool> isDone, Action<ETutorialStep>? onStep = null, Action? clumsiness = null)
    {
        const float pause = 0.25f;
        // Starting from None means that None isn't reported as a first step.
        var (seconds, last) = (0f, ETutorialStep.None);
        for (; !isDone(); seconds += pause)
        {
            // Sampled once a round, so a step that begins and ends between two samples never
            // reaches onStep. A longer pause could therefore change which steps a test sees.
            var step = player.Get<TutorialController>().Step;
            // Ends a stuck run after 1200 rounds and tells the step and the texts on screen.
            Assert.True(seconds < 300, $"He stands at {step}. Seen: {string.Join(" | ", player.Texts)}");
            if (step != last) onStep?.Invoke(last = step);
            clumsiness?.Invoke();
            // Asked again because onStep or a clumsy tap may just have fulfilled the condition,
            // and then there may be nothing left to do.
            if (!isDone()) player.GoOn();
            player.Wait(pause);
        }
        return seconds;
    }
}
