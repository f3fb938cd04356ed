using Autofac;
using Corvane.Data;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Ranks;
using Corvane.Meta.Rewards;
using Corvane.Meta.Settings;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class MenuFlowTests
{
    private readonly List<string> _shown = [];

    [Fact]
    public void News_come_one_after_the_other_and_one_that_fails_stops_nobody()
    {
        var isRead = new TaskCompletionSource();
        using var player = Player.InMenu(throwOnError: false, configure: builder =>
        {
            builder.RegisterInstance<IMenuNews>(new News(4, _shown, static () => Task.CompletedTask));
            builder.RegisterInstance<IMenuNews>(new News(3, _shown, () => isRead.Task));
            builder.RegisterInstance<IMenuNews>(new News(2, _shown, static () => throw new InvalidOperationException("On purpose")));
        });
        Assert.Equal(["2", "3"], _shown);
        Assert.Contains(player.Log.Lines, static line => line.Contains("On purpose"));

        // However often it is asked for, one more round follows, and none once the player has gone elsewhere.
        var flow = player.Get<SceneLoader>().Services!.Resolve<MenuFlow>();
        for (var i = 0; i < 3; i++) flow.Ask();
        isRead.SetResult();
        player.Wait(0.2f);
        Assert.Equal(["2", "3", "4", "2", "3", "4"], _shown);

        // Nothing comes over what the player has opened himself.
        player.Tap("Settings");
        player.Wait(1);
        flow.Ask();
        player.Wait(0.2f);
        Assert.Equal(6, _shown.Count);
        player.Loop.KeyDown(Key.Escape);
        player.Wait(1);

        player.Tap(nameof(ClanScreen));
        player.Wait(0.5f);
        flow.Ask();
        player.Wait(0.2f);
        Assert.Equal(6, _shown.Count);
        player.Tap(nameof(MainBattleScreen));
        player.Wait(0.5f);
        Assert.Equal(9, _shown.Count);
    }

    [Fact]
    public void Invitations_wait_for_another_visit_if_something_had_to_be_closed()
    {
        var hasLetter = true;
        using var player = Player.InMenu(configure: builder =>
        {
            builder.RegisterInstance<IMenuNews>(new News(3, _shown, () => { hasLetter = false; return Task.CompletedTask; }) { When = () => hasLetter });
            builder.RegisterInstance<IMenuNews>(new News(4, _shown, static () => Task.CompletedTask) { IsInvitation = true });
        });
        Assert.Equal(["3"], _shown);

        player.Tap(nameof(ClanScreen));
        player.Wait(1);
        player.Tap(nameof(MainBattleScreen));
        player.Wait(1);
        Assert.Equal(["3", "4"], _shown);
    }

    [Fact]
    public void A_widget_that_fails_takes_nothing_along()
    {
        using var player = Player.InMenu(throwOnError: false, configure: static builder => builder.RegisterType<Broken>().As<BattleTabWidget>().ExternallyOwned());
        Assert.True(player.CanTap("BATTLE"));
    }

    [Fact]
    public void Rewards_arrive_once()
    {
        var rewards = new ArrivingRewards();
        rewards.Add(EInventoryType.RatingPoints, -12);
        Assert.False(rewards.IsUnderWay);
        rewards.Add(EInventoryType.RatingPoints, 30);
        Assert.Equal((18, 0), (rewards.Take(EInventoryType.RatingPoints), rewards.Take(EInventoryType.RatingPoints)));
        Assert.True(rewards.IsUnderWay);
        rewards.Land();
        Assert.False(rewards.IsUnderWay);
    }

    [Fact]
    public void Whoever_is_led_to_a_tab_leaves_everything_else_behind()
    {
        using var player = Player.InMenu();
        player.Tap("Settings");
        player.Wait(1);
        player.Open.OfType<MainScreen>().Single().GoTo<ClanScreen>();
        player.Wait(1);
        Assert.Equal([nameof(ClanScreen), nameof(MainScreen)], player.Open.Select(static screen => screen.GetType().Name));
    }

    [Fact]
    public void Whoever_waits_for_a_popup_when_the_battle_begins_needs_no_menu_any_more()
    {
        using var player = Player.InMenu();
        var menu = player.Get<SceneLoader>().Services!;
        player.Loop.Do(() => player.Loop.Errors.Forget("Two popups", ShowTwo()));
        player.Loop.Do(() => player.Loop.Errors.Forget("Money", menu.Resolve<InventoryItemScreenService>().OpenRewardScreen([new(EInventoryType.SoftCurrency, 5)])));
        player.Wait(1);
        player.GoToBattle();
        player.Wait(1);

        async Task ShowTwo()
        {
            var screens = menu.Resolve<Screens>();
            await screens.ShowScreenOnMainLayer<RatingScreen>();
            await screens.ShowScreenOnMainLayer<SettingsScreen>();
        }
    }

    private sealed class Broken : BattleTabWidget
    {
        public override Rect Place => Rect.Fill();

        public override bool IsShown => throw new InvalidOperationException("On purpose");
    }

    private sealed class News(int order, List<string> shown, Func<Task> show) : IMenuNews
    {
        public int Order => order;

        public Func<bool> When { get; init; } = static () => true;

        public bool IsInvitation { get; init; }

        public bool IsDue => When();

        public Task Show()
        {
            shown.Add($"{order}");
            return show();
        }
    }
}
