using Corvane.Data.Records;
using Corvane.Services.Ads;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Services;

public sealed class BreakTests
{
    [Fact]
    public void Only_a_whole_break_is_rewarded()
    {
        using var player = new Player();
        var ads = player.Get<IAds>();

        var left = player.Do(() => ads.ShowRewarded(AdPlacement.HelperChest));
        player.Wait(2);
        player.Picture("break");
        // One on top of the other would pay twice for the same five seconds.
        Assert.False(player.Do(() => ads.ShowRewarded(AdPlacement.HelperChest)).Result);
        player.Tap("Close");
        player.WaitUntil(() => left.IsCompleted);
        Assert.False(left.Result);

        var whole = player.Do(() => ads.ShowRewarded(AdPlacement.HelperChest));
        player.Wait(4);
        Assert.True(ads.VideoAdShowing);
        player.WaitUntil(() => whole.IsCompleted, 3);
        Assert.True(whole.Result);
        Assert.False(ads.VideoAdShowing);
        Assert.Equal(1, player.Get<PlayerAccountData>().AdsCount);
    }
}
