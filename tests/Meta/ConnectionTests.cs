/*
 * Switches the reported internet state on and off under a player driven by simulated taps, and
 * checks which waiting popup opens and whether the battle stands still. A test starts a player,
 * brings it to the menu or into a battle, and flips the state through Connect, which also lets
 * time pass so that the screens can react. IsPaused reads the pause from the world of the battle,
 * so it can be called only after a battle has loaded.
 */
using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.View.Hud;
using Corvane.Data.Records;
using Corvane.Meta.Connection;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Services;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class ConnectionTests
{
    [Fact]
    public void Without_a_connection_the_menu_waits()
    {
        using var player = Playing.Player.InMenu();
        Connect(player, false);
        player.Picture("offline-menu");
        player.Tap(100, 1800);
        player.Wait(1);
        Assert.Single(player.Open.OfType<NotInternetMenuScreen>());

        Connect(player, true);
        Assert.Empty(player.Open.OfType<NotInternetMenuScreen>());
        player.Tap("BATTLE");
        player.WaitUntil(() => player.Sees("Buy"));
    }

    [Fact]
    public void A_battle_stands_still_until_the_connection_is_back_or_the_player_leaves()
    {
        using var player = Playing.Player.InMenu();
        player.Get<BattleResultsData>().CommonCompletedBattles.Value = 2;
        player.Tap("BATTLE");
        player.WaitUntil(() => player.Sees("Buy"));
        player.Wait(12);

        // While the player is asked whether to give up, no other popup comes.
        player.Tap("Give up");
        player.Wait(1);
        Connect(player, false);
        Assert.Empty(player.Open.OfType<NotInternetBattleScreen>());
        player.Tap("×");
        player.Wait(1);
        Assert.Single(player.Open.OfType<NotInternetBattleScreen>());
        Connect(player, true);

        // Pause and popup must come and go together: this second loss pauses the battle, and the
        // return of the connection lifts the pause and closes the popup.
        Connect(player, false);
        Assert.True(IsPaused(player));
        Connect(player, true);
        Assert.False(IsPaused(player));
        Assert.Empty(player.Open.OfType<NotInternetBattleScreen>());

        Connect(player, false);
        Assert.False(player.Sees("GIVE UP"));
        player.Wait(5);
        player.Picture("offline-battle");
        // With the second inside Connect and the 5 above, the player has now been offline for 36
        // seconds.
        player.Wait(30);
        // The connection is back too late, since the rival has already left.
        Connect(player, true);
        player.Tap("END THE BATTLE");
        player.WaitUntil(() => player.Open.OfType<StatisticScreen>().Any());

        // The battle is over: nothing is left to wait for.
        Connect(player, false);
        Assert.Empty(player.Open.OfType<NotInternetBattleScreen>());
    }

    [Fact]
    public void A_newcomer_learns_the_game_without_a_connection()
    {
        using var player = new Playing.Player(isNewcomer: true);
        player.Start();
        // A newcomer gets from the start into a battle with a single OK, without tapping BATTLE,
        // and there the loss of the connection must open no popup.
        player.WaitUntil(() => player.Sees("OK"));
        player.Wait(1);
        player.Tap("OK");
        player.WaitUntil(() => player.Sees("Buy"));
        Connect(player, false);
        Assert.Empty(player.Open.OfType<NotInternetBattleScreen>());
    }

    [Fact]
    public void A_battle_that_waits_for_somebody_else_goes_on_waiting_when_the_connection_is_back()
    {
        using var player = Playing.Player.InMenu();
        player.Get<TutorialData>().ShowHeroSkillHelp.Value = true;
        player.GoToBattle();
        player.Tap("Buy");
        player.WaitUntil(() => player.FindGuidance() is not null, most: 90);
        // The returning connection may lift only the pause that its loss caused. The guidance
        // still waits for the skill to be used, so the battle has to stay paused until the tap on
        // "Skill" below.
        foreach (var isOnline in new[] { false, true }) Connect(player, isOnline);
        Assert.True(IsPaused(player));

        player.Tap("Skill");
        player.Wait(1);
        Assert.False(IsPaused(player));
    }

    [Fact]
    public void A_connection_that_flickers_leaves_no_popup_behind_and_no_battle_running()
    {
        using var player = Playing.Player.InMenu();
        // Four changes within 0.4 seconds, the last of them to online: a popup that has begun to
        // open must still be gone a second later.
        foreach (var isOnline in new[] { false, true, false, true }) Connect(player, isOnline, seconds: 0.1f);
        player.Wait(1);
        Assert.Empty(player.Open.OfType<NotInternetMenuScreen>());

        player.GoToBattle();
        player.Wait(1);
        // The same flicker, but it ends offline, so exactly one popup must remain and not one for
        // each loss.
        foreach (var isOnline in new[] { false, true, false }) Connect(player, isOnline, seconds: 0.1f);
        player.Wait(1);
        Assert.Single(player.Open.OfType<NotInternetBattleScreen>());
        Assert.True(IsPaused(player));
    }

    /// <summary>
    /// The pause is a component on the entity that carries GameState, in the world that the
    /// services of the current scene provide.
    /// </summary>
    private static bool IsPaused(Playing.Player player) =>
        player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World.First<GameState>()!.Has<Pause>();

    private static void Connect(Playing.Player player, bool isOnline, float seconds = 1)
    {
        // The state is set directly on the checker. Without the wait after it, a caller would look
        // at the screens before they had a chance to respond.
        player.Get<InternetChecker>().HasInternet = isOnline;
        player.Wait(seconds);
    }
}
