/*
 * Checks the faction of the week: when it changes, when its draw is shown, and in which battles
 * its rule applies. Start gives the game the same clock that the tests hold, so moving the clock
 * moves the game's time while it runs. The expected values come from two parallel tables in the
 * config, indexed by the number of the week.
 */
using Autofac;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Factions;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class FactionRotationTests
{
    /// <summary>
    /// A Sunday, one minute before midnight, so a single minute leads into the next week.
    /// </summary>
    private readonly TestClock _clock = new(new(2026, 12, 20, 23, 59, 0));

    [Fact]
    public void The_week_turns_on_Monday_at_midnight_in_a_running_game_too()
    {
        using var player = Start();
        var (factions, weeks) = (player.Get<FactionController>(), player.Get<FactionsConfig>());
        // The cast cuts off the part of a day before the division by 7, which drops the rest of
        // the week: 13.9 days become 13 and then week 1.
        var week = (int)(_clock.Now - weeks.SourceDateTime).TotalDays / 7;
        Assert.Equal((weeks.FakeRandomFaction[week], weeks.FakeRandomFactionModification[week], TimeSpan.FromMinutes(1)), Now());

        _clock.Now += TimeSpan.FromMinutes(1);
        Assert.Equal((weeks.FakeRandomFaction[week + 1], weeks.FakeRandomFactionModification[week + 1], TimeSpan.FromDays(7)), Now());

        // Years after the table's end, there is still one faction a week.
        _clock.Now = new(2040, 1, 4, 12, 0, 0);
        // Two reads at the same moment must agree, so beyond the table the faction may not be
        // drawn afresh with each call.
        Assert.Equal(Now(), Now());
        Assert.NotEqual(EFactionType.None, factions.CurrentFactionType);

        factions.MarkSeen();
        Assert.False(factions.IsReadyForceOpenScreen);
        // The clock goes back from 2040 to 2027. The draw counts as unseen again, so any other
        // week opens it and not just a later one.
        _clock.Now = new(2027, 1, 4, 12, 0, 0);
        Assert.True(factions.IsReadyForceOpenScreen);

        (EFactionType, EFactionModificatorType, TimeSpan) Now() =>
            (factions.CurrentFactionType, factions.CurrentFactionModificatorType, factions.End - _clock.Now);
    }

    [Fact]
    public void The_draw_opens_once_a_week_and_filters_the_collection()
    {
        using var player = Start();
        Assert.False(player.Get<FactionController>().IsAccessible);
        player.Get<UIData>().FactionFakeGenerationOpenedTime.Value = -1;
        // The current and the highest rating rise to 300 together. Before that, the factions
        // weren't accessible at all.
        player.Get<PlayerRatingData>().RatingPoints.Value = player.Get<PlayerRatingData>().MaxRatingPoints.Value = 300;

        OpenCollection();
        player.WaitUntil(() => player.Sees("LET'S GO"));
        player.Wait(0.5f);
        player.Tap("LET'S GO");
        player.Wait(1);
        player.Tap($"{EFactionType.Cult}");
        player.Wait(1);
        Assert.True(player.Sees("2/12"));

        player.Tap("MainBattleScreen");
        player.Wait(1);
        OpenCollection();
        Assert.False(player.Sees("LET'S GO"));

        // From 23:59 on Sunday to 00:01 on Monday: the new week brings the draw back, though it
        // had stayed away when the collection was reopened in the old one.
        _clock.Now += TimeSpan.FromMinutes(2);
        player.Tap("MainBattleScreen");
        player.Wait(1);
        OpenCollection();
        player.WaitUntil(() => player.Sees("LET'S GO"));

        void OpenCollection()
        {
            player.Tap("CardsScreen");
            player.Wait(1.5f);
        }
    }

    /// <summary>The rule raises towers again and again. With their first deck, beginners would win without doing anything.</summary>
    [Fact]
    public void Fresh_wind_never_helps_the_first_deck()
    {
        var (weeks, towers) = (Content.Config.Get<FactionsConfig>(), Content.Config.TowersConfig);
        // The set holds the factions of the towers in the first deck of a fresh record. Zip then
        // pairs each week's faction with its rule, and no pair may join Upping with one of them.
        var first = new DeckStateData().Decks[0].TowerIds.Select(tower => towers.GetConfigByTowerId(tower).FactionType).ToHashSet();
        Assert.DoesNotContain(
            weeks.FakeRandomFaction.Zip(weeks.FakeRandomFactionModification),
            week => week.Second == EFactionModificatorType.Upping && first.Contains(week.First));
    }

    [Fact]
    public void Nobody_plays_a_dirty_trick_on_his_partner()
    {
        using var player = Start();
        player.Get<PlayerRatingData>().RatingPoints.Value = 300;
        // Forces the rule, so the result doesn't depend on the week of the clock. The same rule
        // must then apply in Pvp and be missing in Coop.
        player.Get<DevSettings>().FactionModificator = EFactionModificatorType.DirtyTrick;
        var factions = player.Get<FactionController>();
        Assert.Equal(EFactionModificatorType.DirtyTrick, factions.ForBattle(EBattleMode.Pvp)?.Modificator);
        Assert.Null(factions.ForBattle(EBattleMode.Coop));
    }

    /// <summary>
    /// Registered as the TimeProvider by instance, so that the game and the test share one clock.
    /// </summary>
    private Player Start() => Player.InMenu(configure: builder => builder.RegisterInstance(_clock).As<TimeProvider>());
}
