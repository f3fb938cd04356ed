/*
 * Plays from the menu into a battle and watches which texts are on the screen at the same time.
 * Ratings, coop data and the number of completed battles are set in the menu, before GoToBattle,
 * because they decide what the battle shows.
 */
using Corvane.Battle;
using Corvane.Battle.End;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Battle.View;

public sealed class AnnouncementTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_is_written_across_the_rule_of_the_week(bool isCoop)
    {
        using var player = Player.InMenu();
        var rating = player.Get<PlayerRatingData>();
        rating.RatingPoints.Value = rating.MaxRatingPoints.Value = player.Get<RatingConfig>().RatingData[6].LowRatingPoints;
        if (isCoop) player.Get<SceneDataTransfer>().SetupCoopData(1, 1, ECoopTicketKind.None, ELocationType.CoopAirport);
        player.GoToBattle();
        var (rule, call) = (false, false);
        // Looks every 0.1 s for at most 15 s and stops early once both texts have been seen. The
        // flags remember a text that has gone again, so the final check also fails if one did not
        // appear.
        for (var time = 0f; time < 15 && !(rule && call); time += 0.1f)
        {
            player.Wait(0.1f);
            var (isRule, isCall) = (player.Sees("Faction"), player.Sees("Here they come!"));
            Assert.False(isRule && (isCall || player.Sees("Machine")), $"After {time:0.0} s");
            (rule, call) = (rule || isRule, call || isCall);
        }
        Assert.True(rule && call);
    }

    [Fact]
    public void An_open_question_ends_with_the_battle()
    {
        using var player = Player.InMenu();
        player.Get<BattleResultsData>().CommonCompletedBattles.Value = 2;
        player.GoToBattle();
        player.WaitUntil(() => player.Sees("Speaker"));
        player.Get<ScopeWorld>().World.GiveUp();
        player.Wait(0.5f);
        Assert.False(player.Sees("Speaker"));
    }
}
