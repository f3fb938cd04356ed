/*
 * Checks co-op from its menu through battles to the chests, mostly by tapping as a player would,
 * with records set directly to skip what isn't under test. InMenu prepares a save in the test's
 * folder with one player and then starts a second one from it. Play takes that player from the
 * co-op screen through one battle and back to the same screen, so calls to it can follow one
 * another. The test of the separate chests works on the rules alone and taps nothing.
 */
using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Meta.Coop;
using Corvane.Meta.Coop.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.Ranks;
using Corvane.Meta.Rewards;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;
using Player = Corvane.Tests.Playing.Player;

namespace Corvane.Tests.Meta;

/// <summary>Plays a chapter of co-op by mouse, from the invitation to the chest of the chapter.</summary>
public sealed class CoopModeTests
{
    /// <summary>
    /// xUnit creates the class anew for each test, so this is requested once per test. Both players
    /// of InMenu must use the same folder, since the second one reads what the first one saved.
    /// </summary>
    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void A_chapter_is_played_through_a_battle_lost_and_one_won_to_its_chests()
    {
        // The player has confirmed the invitation to co-op, which leads to the first stage.
        using var player = InMenu();
        var (coop, gold) = (player.Get<CoopPlayerData>(), player.Get<PlayerCurrencyData>().SoftCurrency);
        Assert.True(coop.ShowedCoopInvite);
        // No real player gets here before he has claimed the first reward of his career.
        player.Get<QuestsData>().LastCompletedCareerId = 1001;
        // Stages 1 to 7 are completed and their chests taken, which leaves stage 8 to be played.
        // Winning it also ends the chapter, so exactly two chests become ready.
        for (var stage = 1; stage < 8; stage++)
            (coop.GetOrAddStage(1, stage).IsCompleted, coop.GetOrAddStage(1, stage).HasRewardClaimed) = (true, true);

        Play(player, won: false);
        // There are 2 silver tickets after the defeat and 1 after the victory below, so the
        // victory costs one ticket. The defeat leaves stage 8 open and brings no chest.
        Assert.Equal((2, false), (coop.SilverTickets, coop.GetOrAddStage(1, 8).IsCompleted));
        Assert.False(player.Sees("CLAIM"));

        Play(player, won: true);
        Assert.Equal((1, true), (coop.SilverTickets, coop.GetOrAddStage(1, 8).IsCompleted));
        player.Picture("coop-won");
        // Both chests are taken through the same button, one after the other. The names serve only
        // the failure message.
        foreach (var chest in new[] { "Stage 8", "Chapter 1" })
        {
            // Gold is compared right after the tap, so it has to be credited when the chest is
            // claimed and not when its show ends.
            var before = gold.Value;
            player.Tap("Claim");
            Assert.True(gold.Value > before, $"The chest of {chest} is empty.");
            player.WaitUntil(() => player.Sees("SKIP"));
            player.Wait(1.5f);
            player.Tap("SKIP");
            player.Wait(1.5f);
            player.Tap(540, 1850);
            player.Wait(1);
        }
        Assert.False(player.Sees("Claim"));
        Assert.Equal(0, player.Get<CoopProgress>().Ready);
        player.Picture("coop-done");
    }

    [Fact]
    public void A_stage_and_its_chapter_have_chests_of_their_own()
    {
        using var game = new StartedGame(_folder);
        Veteran.Play(game);
        var (coop, stages) = (game.Get<CoopProgress>(), game.Get<CoopProgress>().GetStages(1).ToArray());
        // TakeChest is called with a stage for the chest of that stage, and with a number for the
        // chest of the chapter, whose type stands in the chapter's last stage.
        Assert.Equal(stages[0].ClearStageChest, coop.TakeChest(stages[0]).Chests[0].TypeID);
        Assert.Equal(stages[^1].ClearChapterChest, coop.TakeChest(1).Chests[0].TypeID);
    }

    [Fact]
    public void While_the_next_chapter_needs_more_crit_co_op_opens_at_the_last_stage_that_can_be_played()
    {
        using var player = InMenu();
        var coop = player.Get<CoopPlayerData>();
        // Everything in chapter 1 is completed and claimed, the chapter's own chest included, so
        // only the crit can keep the player from chapter 2.
        for (var stage = 1; stage <= 8; stage++)
            (coop.GetOrAddStage(1, stage).IsCompleted, coop.GetOrAddStage(1, stage).HasRewardClaimed) = (true, true);
        coop.GetChapter(1)!.HasRewardClaimed = true;
        // InMenu has raised towers to level 8 until the crit was high enough for the next chapter.
        // Two of them drop back to level 1, and the total must be synced before CurrentChapter is
        // read.
        foreach (var tower in player.Get<CharactersStateData>().CharacterStates.Where(static tower => tower.Level == 8).Take(2)) tower.Level = 1;
        player.Get<GlobalCrit>().SyncGlobalCrit();
        Assert.Equal(1, player.Get<CoopProgress>().CurrentChapter);
        // The co-op screen is already open from the start. It is closed and opened again so that
        // it chooses its stage by the changed records.
        player.Open.OfType<CoopScreen>().Single().Close();
        player.Wait(1);
        player.Get<Screens>().Open<CoopScreen>();
        player.Wait(1);
        Assert.True(player.CanTap("PLAY"));
    }

    [Fact]
    public void Each_stage_begins_with_the_best_ticket_whatever_was_chosen_before()
    {
        using var player = InMenu();
        player.Get<QuestsData>().LastCompletedCareerId = 1001;
        var coop = player.Get<CoopPlayerData>();
        (coop.GoldenTickets, coop.SilverTickets) = (2, 3);
        // Each pair is a tap and the beginning of a text that must then be visible. "Play" starts
        // with the golden ticket (four times), a tap on that ticket drops it, and the silver one
        // gives twice. After closing and "Play", it is four times again, so the silver choice
        // wasn't kept.
        foreach (var (tap, effect) in new[]
        {
            ("Play", "Four times"), ("Golden ticket", "No ticket"), ("Silver ticket", "Twice"), ("Close", ""), ("Play", "Four times"),
            // The note that explains the reward follows the choice.
            ("Why so much", "Golden ticket:"), ("Silver ticket", "Silver ticket:"),
        })
        {
            player.Tap(tap);
            player.Wait(1);
            Assert.Contains(player.Texts, text => text.StartsWith(effect, StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Before_a_battle_the_cards_of_the_deck_can_be_upgraded()
    {
        using var player = InMenu();
        player.Get<QuestsData>().LastCompletedCareerId = 1001;
        var (items, decks) = (player.Get<InventoryItemsService>(), player.Get<DeckStateData>());
        var (tower, hero) = (decks.CurrentDeck.TowerIds[0], decks.CurrentHeroId);
        ICardState[] cards = [player.Get<CharactersStateData>().FindById(tower), player.Get<HeroesStateData>().FindById(hero)];
        // With 200 cards each, the tower and the hero lack only gold, which is why the first
        // "Upgrade" leads to the shop.
        items.ApplyReward([new(EInventoryType.CharacterCard, 200, tower), new(EInventoryType.HeroCard, 200, hero)], "test");
        Tap("Play");
        Tap("Slot 1");
        // The way to the gold leads back to the card, and from there to co-op.
        Tap("Upgrade");
        Tap("TO THE SHOP");
        items.ApplyReward([new(EInventoryType.SoftCurrency, 100_000)], "test");
        Tap("BACK");
        // The tower comes first because its card is open already. The tap on "Hero" at the end of
        // the round opens the card for the next one, so the order of the array matters.
        foreach (var card in cards)
        {
            var level = card.Level;
            Tap("Upgrade");
            Assert.Equal(level + 1, card.Level);
            // Only the tower is offered one more level.
            if (player.Sees("Enough")) player.Tap("Enough");
            else
            {
                player.Tap(540, 1850);
                player.Tap(540, 1850);
            }
            player.Wait(1);
            Tap("Close");
            // Closing the card must uncover the popup of the stage, or the player would have lost
            // his way to the battle.
            Assert.IsType<StagePopup>(player.Open.Last());
            Tap("Hero");
        }

        void Tap(string what)
        {
            player.Tap(what);
            player.Wait(1.5f);
        }
    }

    /// <summary>
    /// Expects the co-op screen to be open and a stage ready to play. The outcome is forced, and
    /// the method returns only when the co-op screen is open again.
    /// </summary>
    private static void Play(Player player, bool won)
    {
        player.Tap("Play");
        player.Wait(1);
        player.Picture("coop-stage");
        // The first "Play" opened the stage, this one starts the search for a partner.
        player.Tap("Play");
        player.Wait(1);
        player.Picture("coop-search");
        player.WaitUntil(() => player.Sees("Buy"), most: 20);
        // Resolved only now that "Buy" is visible, because the services of the scene must be those
        // of the battle and no longer those of the menu.
        var world = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        player.Wait(2);
        var team = world.First<Corvane.Battle.Components.Player>()!;
        world.First<GameState>()!.Get<CommonWavesData>().WaveNumber = won ? 12 : 6;
        // A victory is declared by setting the final state directly, while a defeat comes from the
        // team's health falling to 0, which the running battle has to notice by itself.
        if (won) world.First<GameState>()!.Set(new EndBattleState { PlayerWon = true, PlayerTeam = team, OpponentTeam = team.GetTeam(opposite: true) });
        else team.Get<PlayerHealthValue>().Value = 0;
        for (var screen = 0; screen < 2; screen++)
        {
            player.WaitUntil(() => player.Sees("CONTINUE"), most: 20);
            player.Wait(3);
            player.Picture($"coop-result-{screen}");
            player.Tap("CONTINUE");
        }
        // After the battle, more gold is offered once for a short break.
        var gold = player.Get<PlayerCurrencyData>().SoftCurrency;
        // Read after both result screens, so that the difference below holds only the bonus: 100
        // after a victory, where it is accepted, and 0 after a defeat, where it is declined.
        var before = gold.Value;
        player.Wait(1);
        player.Picture("coop-bonus");
        player.Tap(won ? "GET MORE" : "CONTINUE");
        if (won)
        {
            player.WaitUntil(() => player.Open.OfType<GotRewardScreen>().Any(), most: 20);
            player.Wait(2);
            player.Tap(540, 1850);
        }
        Assert.Equal(won ? 100 : 0, gold.Value - before);
        player.WaitUntil(() => player.Open.OfType<CoopScreen>().Any(), most: 20);
        player.Wait(1);
    }

    /// <summary>
    /// Returns a player whose co-op screen is open, with the seventh entry of the rating table
    /// reached and enough crit for the second chapter.
    /// </summary>
    private Player InMenu()
    {
        // The block ends the first player before the second one starts on the same folder.
        using (var before = Player.InMenu(_folder))
        {
            var (rating, towers) = (before.Get<PlayerRatingData>(), before.Get<CharactersStateData>());
            // The current and the highest rating are raised together, so the record looks as if
            // this rank had really been reached.
            rating.RatingPoints.Value = rating.MaxRatingPoints.Value = before.Get<RatingConfig>().RatingData[6].LowRatingPoints;
            // Otherwise, the new rank would be celebrated first.
            before.Get<NewRanks>().MarkSeen();
            foreach (var tower in towers.CharacterStates)
            {
                // From here on, the next chapter is open, which must not hide the chests of this one.
                if (before.Get<GlobalCrit>().Value >= 970) break;
                (tower.Found, tower.Level) = (true, 8);
                // The crit is synced after each tower, since the check at the top of the loop
                // reads it. The loop thus stops at the first tower that brings it to 970 or more.
                before.Get<GlobalCrit>().SyncGlobalCrit();
            }
            // Both records were changed directly, so they are saved explicitly for the second
            // player to find.
            before.Get<LocalStorage>().Save(rating);
            before.Get<LocalStorage>().Save(towers);
            before.Wait(0.1f);
        }
        return Player.InMenu(_folder);
    }
}
