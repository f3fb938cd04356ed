using Autofac;
using Corvane.Config.Ranks;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Dev.Methods;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Rewards.Chests;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta;

/// <summary>Taps again and again where the next button will appear, and never waits to see it.</summary>
public sealed class EagerHandTests
{
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.3f)]
    [InlineData(0.5f)]
    public void Gets_into_one_battle_after_the_other(float pause)
    {
        var folder = TestFolder.Create();
        // Gets two things out of the way: the notice at the first start, and the first career reward, before which nothing else can be tapped.
        using (var before = Player.InMenu(folder))
        {
            before.Get<QuestsData>().LastCompletedCareerId = 1001;
            before.Get<LocalStorage>().Save(before.Get<QuestsData>());
        }
        using var player = new Player(folder: folder, developer: true);
        player.Start();
        for (var battles = 0; battles < 2; battles++)
        {
            TapOn(540, 1577, () => player.Open.Any(static screen => screen is LoadingBattleScreen));
            player.WaitUntil(() => player.Sees("Buy"), 30);
            player.Get<SceneLoader>().Services!.Resolve<DebugMethodsGame>().Lose();
            TapOn(740, 1790, () => player.Get<SceneLoader>().Current == EScene.Menu);
        }

        // A victory at the second rank offers a chest for the last time. Whoever taps on doesn't lose it.
        var rating = player.Get<PlayerRatingData>();
        rating.RatingPoints.Value = rating.MaxRatingPoints.Value = player.Get<RatingConfig>().RatingData[1].LowRatingPoints;
        TapOn(540, 1577, () => player.Open.Any(static screen => screen is LoadingBattleScreen));
        player.WaitUntil(() => player.Sees("Buy"), 30);
        player.Get<SceneLoader>().Services!.Resolve<DebugMethodsGame>().Win();
        TapOn(740, 1790, () => player.Open.Any(static screen => screen is InfoChestScreen));
        for (var seconds = 0f; seconds < 4; seconds += pause)
        {
            player.Tap(740, 1790);
            player.Wait(pause);
        }
        Assert.IsType<InfoChestScreen>(player.Open.Last());

        void TapOn(float x, float y, Func<bool> isThere)
        {
            for (var seconds = 0f; !isThere(); seconds += pause)
            {
                Assert.True(seconds < 10, $"Nothing answers: {string.Join(" > ", player.Open)}");
                player.Tap(x, y);
                player.Wait(pause);
            }
        }
    }
}
