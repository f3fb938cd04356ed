/*
 * Checks how letters with rewards are stored, merged, paid, shown and removed. Some tests start
 * bare games on a shared folder and clock, so that a later game reads what an earlier one saved;
 * the others drive a player through the menu, where letters open as popups. Rewards are judged by
 * the difference in wealth before and after a claim, which also shows if something is paid twice.
 */
using Autofac;
using Corvane.Data.Records;
using Corvane.Data.Records.Mail;
using Corvane.Meta.Mail;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Ranks;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;
using static Corvane.Data.EInventoryType;

namespace Corvane.Tests.Meta;

public sealed class MailTests
{
    /// <summary>
    /// The games that Start creates in one test use the same folder and clock. Each must be
    /// disposed before the next starts, which is why they stand in using blocks.
    /// </summary>
    private readonly string _folder = TestFolder.Create();
    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));

    [Fact]
    public void What_waits_grows_and_is_paid_once()
    {
        using (var game = Start())
        {
            var mail = game.Get<MailController>();
            // Two letters of one sender become one with 150 gold and 3 gems. Ready is 2 then,
            // although there is only one letter.
            mail.AddMail("heart", [new(SoftCurrency, 100)]);
            mail.AddMail("heart", [new(SoftCurrency, 50), new(HardCurrency, 3)]);
            Assert.Equal(2, mail.Ready);

            var before = Wealth.Of(game);
            // The factor applies to the merged sums: 150 gold becomes 300 and 3 gems become 6. The
            // second claim has to come back empty, and the letter then shows what was paid, not
            // what was sent.
            Assert.NotEmpty(mail.Claim(Letter(game, "heart"), factor: 2));
            Assert.Empty(mail.Claim(Letter(game, "heart")));
            Assert.Equal("gold +300, gems +6", Wealth.Difference(before, Wealth.Of(game)));
            Assert.Equal([300, 6], Letter(game, "heart").Rewards.Select(static item => item.Count));
        }

        using var next = Start();
        Assert.Equal(0, next.Get<MailController>().Ready);
        Assert.Empty(next.Get<MailController>().Claim(Letter(next, "heart")));

        // The same sender writes again: a new letter, without what was taken.
        next.Get<MailController>().AddMail("heart", [new(HardCurrency, 5)]);
        Assert.Equal("HardCurrency/0 x5", Assert.Single(Letter(next, "heart").Rewards).ToString());
    }

    [Fact]
    public void A_letter_that_grows_while_it_is_open_shows_it_and_is_paid_once()
    {
        using var player = Player.InMenu();
        var mail = player.Get<MailController>();
        mail.AddMail("heart", [new(SoftCurrency, 100)]);
        // The test keeps the record that the popup shows, so it can see below whether the popup
        // marks it as viewed and can claim it a second time.
        var open = (MailRecordExtended)player.Get<MailBoxData>().GetMailRecord("heart")!;
        player.Loop.Do(() => player.Loop.Stage.Errors.Forget("A letter", player.Get<Screens>().ShowScreenOnMainLayer<MailReadPopup>(
            letter => letter.Initialize(open))));
        player.Wait(1.5f);
        // The letter grows while its popup is open, so the popup has to show 150 gold instead of
        // 100, and the new gems too.
        player.Loop.Do(() => mail.AddMail("heart", [new(SoftCurrency, 50), new(HardCurrency, 3)]));
        player.Wait(0.5f);
        Assert.Equal((true, true, true), (player.Sees("SoftCurrency/0 x150"), player.Sees("HardCurrency/0 x3"), open.Viewed));

        var before = Wealth.Of(player);
        // The button pays the letter, and the direct claim of the same record after it must add
        // nothing.
        player.Tap("Claim");
        mail.Claim(open);
        Assert.Equal("gold +150, gems +3", Wealth.Difference(before, Wealth.Of(player)));
    }

    [Fact]
    public void Whoever_misses_two_finales_finds_two_looks_in_his_letter()
    {
        using var game = Start();
        // Each round ends a season with a high rating, and both go into the same letter. The looks
        // must stay two rewards of 1 each and not merge into one with a count of 2, as gold would.
        for (var season = 0; season < 2; season++)
        {
            game.Get<PlayerRatingData>().GoneSeasonMaxRating.Value = 3000;
            game.Get<Leftovers>().Send(game.Get<RatingSeason>());
        }
        var looks = Letter(game, "rating").Rewards.Where(static item => item.InventoryType is Avatar or AvatarFrame);
        Assert.Equal([1, 1], looks.Select(static item => item.Count));
    }

    [Fact]
    public void Rewards_wait_for_ever_and_a_taken_letter_goes_after_half_a_day()
    {
        using (var game = Start())
        {
            game.Get<MailController>().AddMail("hill", [new(SoftCurrency, 1)]);
            game.Get<MailController>().AddMail("heart", [new(SoftCurrency, 1)]);
            game.Get<MailController>().Claim(Letter(game, "heart"));
        }
        // Half a day is 720 minutes: after 719 the claimed letter is still there, and with one
        // more it is gone at the next start. The unclaimed one still waits 400 days later.
        _clock.Now += TimeSpan.FromMinutes(719);
        using (var game = Start()) Assert.True(game.Get<MailBoxData>().HasMail("heart"));
        _clock.Now += TimeSpan.FromMinutes(1);
        using (var game = Start()) Assert.False(game.Get<MailBoxData>().HasMail("heart"));
        _clock.Now += TimeSpan.FromDays(400);
        using (var game = Start()) Assert.Equal(1, game.Get<MailController>().Ready);
    }

    [Fact]
    public void A_letter_of_an_unknown_sender_changes_nothing()
    {
        using var game = Start();

        // An unknown sender must lead to a line in the log and not to an exception or a stored
        // letter.
        game.Get<MailController>().AddMail("nobody", [new(SoftCurrency, 100)]);

        Assert.Contains("error: Don't found config mail box. Id: nobody", game.Log.Lines);
        Assert.False(game.Get<MailBoxData>().HasMail("nobody"));
    }

    [Fact]
    public void Letters_that_nobody_has_read_end_with_the_menu()
    {
        using var player = Player.InMenu();
        // Of three letters, one is open when the battle starts. Two unread ones must be left,
        // which shows that leaving the menu ends the series instead of opening the next letter.
        foreach (var id in new[] { "hill", "heart", "horizon" }) player.Get<MailController>().AddMail(id, [new(SoftCurrency, 1)]);
        player.Get<SceneLoader>().Services!.Resolve<MenuFlow>().Ask();
        player.WaitUntil(() => player.Open.LastOrDefault() is MailReadPopup);

        player.GoToBattle();
        Assert.Equal(2, player.Get<MailBoxData>().MailRecords.Count(static letter => letter is MailRecordExtended { Viewed: false }));
    }

    [Fact]
    public void A_letter_that_cannot_be_opened_keeps_nobody_from_the_menu()
    {
        // Replaces the factory of screens by one that gives null for the letter's popup and
        // resolves all others as usual. It is registered per lifetime scope, so it resolves
        // screens from the scope in which it is used.
        using var player = Player.InMenu(configure: static builder => builder.Register<Func<Type, Screen?>>(static context =>
        {
            var scope = context.Resolve<ILifetimeScope>();
            return type => type == typeof(MailReadPopup) ? null : scope.ResolveOptional(type) as Screen;
        }).InstancePerLifetimeScope());
        player.Get<MailController>().AddMail("hill", [new(SoftCurrency, 1)]);
        player.Get<MenuFlow>().Ask();
        // Although the letter can't be shown, the flow has to end with the main screen on top.
        player.Wait(2);
        Assert.IsType<MainScreen>(player.Open.Last());
    }

    private static MailRecordExtended Letter(StartedGame game, string id) => (MailRecordExtended)game.Get<MailBoxData>().GetMailRecord(id)!;

    private StartedGame Start() => new(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
}
