/*
 * Checks how rewards and cards are labelled, by reading the texts on the stage or asking ItemCards
 * for its sign.
 */
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Tests.Playing;
using Corvane.Ui.Items;
using Xunit;

namespace Corvane.Tests.Ui;

public sealed class ItemsTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_line_of_the_result_shows_what_a_reason_brings()
    {
        var line = _player.Get<UIResultRewardItem>();
        _player.Loop.Stage.Root.Add(line.Compose(Rect.At(77, 100, 926, 92)));

        // Rating comes before gold whatever the order given, and amounts of zero are left out.
        line.SetupEnable(new(EBattleRewardType.Victory)
        {
            RewardItems = { new(EInventoryType.SoftCurrency, 120), new(EInventoryType.RatingPoints, 24), new(EInventoryType.BPPoint, 0) },
        });
        Assert.Equal(["Victory", "+24", "+120"], _player.Texts);

        // The same line is filled again, so nothing of the victory may remain. The sign is a true
        // minus, not a hyphen.
        line.SetupEnable(new(EBattleRewardType.Defeat) { RewardItems = { new(EInventoryType.RatingPoints, -12), new(EInventoryType.SoftCurrency, 0) } });
        Assert.Equal(["Defeat", "−12"], _player.Texts);
    }

    /// <summary>
    /// New is set in both cases, so Found alone decides: a card that was already found gets no
    /// sign.
    /// </summary>
    [Theory]
    [InlineData(true, null)]
    [InlineData(false, "NEW")]
    public void Only_what_the_player_lacks_is_offered_as_new(bool isFound, string? sign) => Assert.Equal(
        sign, _player.Get<ItemCards>().SignOf(Content.Config.TowersConfig.GetConfigByTowerId(1), new CharacterState { Id = 1, Found = isFound, New = true }));
}
