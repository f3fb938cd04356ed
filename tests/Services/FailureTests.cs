/*
 * Runs a whole battle, from the menu through the result and back, while analytics, reminders and
 * ads throw whenever they are asked to do something. One BrokenServices object stands behind all
 * three interfaces and notes who was asked before it throws. The test then checks that the player
 * still reaches the menu with more gold, and that each of the three did fail on the way.
 */
using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Breaks;
using Corvane.Services.Ads;
using Corvane.Services.Analytics;
using Corvane.Services.Notifications;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Services;

public sealed class FailureTests
{
    [Fact]
    public void Services_that_fail_stop_neither_the_start_nor_a_battles_end_nor_a_reward()
    {
        var broken = new BrokenServices();
        // With throwOnError the first failure would end the test instead of being survived by the
        // game.
        using var player = Playing.Player.InMenu(
            throwOnError: false, configure: builder => builder.RegisterInstance(broken).As<IAnalyticsSink, ILocalNotificator, IAds>());
        player.Get<LocalNotificationController>().SetStatus(ENotificationType.Global, true);
        player.Get<DevSettings>().PlayerAsBot = true;
        // A player on his first day gets no break between battles, and then the ads would not be
        // asked.
        player.Get<ApplicationLaunchData>().FirstLaunchDate -= TimeSpan.FromDays(8);
        player.Get<InterstitialFlowController>().SkipsPauses = true;
        var money = player.Get<PlayerCurrencyData>();
        var gold = money.SoftCurrency.Value;

        player.GoToBattle();
        player.Wait(5);
        // The battle's world is found through the services of the loaded scene, so the wait above
        // has to come first.
        var state = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World.First<GameState>()!;
        var user = state.World!.First<Player>()!;
        // Declares the battle won at once, without fighting it out.
        state.Set(new EndBattleState { PlayerWon = true, PlayerTeam = user, OpponentTeam = user.Get<InTeam>().OppositeTeamEntity });
        player.WaitUntil(() => player.Sees("CONTINUE"));
        // Taps through however many screens follow, for at most 20 × 3 = 60 seconds. If the menu
        // isn't reached by then, the assertion below fails.
        for (var i = 0; i < 20 && player.Get<SceneLoader>().Current != EScene.Menu; i++)
        {
            player.Wait(3);
            if (player.Sees("CONTINUE")) player.Tap("CONTINUE");
        }

        Assert.Equal(EScene.Menu, player.Get<SceneLoader>().Current);
        Assert.True(money.SoftCurrency.Value > gold);
        // Guards against a test that passes because nothing failed. The names are sorted, since a
        // set promises no order.
        Assert.Equal(["breaks", "events", "reminders"], broken.Asked.Order());
    }

    private sealed class BrokenServices : IAnalyticsSink, ILocalNotificator, IAds
    {
        public HashSet<string> Asked { get; } = [];

        public bool IsOpen => true;

        public bool VideoAdShowing => false;

        public bool CanShowInterstitial => true;

        public ENotificationType NotificationType => ENotificationType.Quests;

        public void Take(string eventName, IReadOnlyDictionary<string, object?> parameters) => throw Fail("events");

        public IEnumerable<LocalNotificationData> GetNotification() => throw Fail("reminders");

        public Task<bool> ShowRewarded(AdPlacement placement) => throw Fail("breaks");

        public Task<bool> ShowInterstitial(AdPlacement placement) => throw Fail("breaks");

        /// <summary>
        /// Returns the exception instead of throwing it, so that each member can be a single throw
        /// expression. The service is noted first, as nothing runs after the throw. The ad methods
        /// thus fail in the call itself and not through a task.
        /// </summary>
        private InvalidOperationException Fail(string service)
        {
            Asked.Add(service);
            return new($"No {service} today.");
        }
    }
}
