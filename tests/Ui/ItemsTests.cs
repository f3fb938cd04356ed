using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Tests.Playing;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Xunit;

namespace Corvane.Tests.Ui;

public sealed class ItemsTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_card_counts_up_to_what_was_received()
    {
        var config = _player.Get<GameConfig>();
        var card = _player.Get<UiBaseCharacterCard>();
        _player.Loop.Stage.Root.Add(new SceneObject("Card", Rect.At(400, 100, 243, 318)) { card });
        card.Init(new CharacterModel(config.TowersConfig.GetConfigByTowerId(TowerIds.Cop), new CharacterState { Id = TowerIds.Cop, Found = true, Level = 2, Cards = 13 }));
        Assert.Equal(("13/8", true), Shown());

        card.RunAnimationGrowingCards(9);
        Assert.Equal(("4/8", false), Shown());
        _player.Wait(3.1f);
        Assert.Equal(("13/8", true), Shown());

        (string?, bool?) Shown() => card.Object.Get<Card>()!.Progress is { } progress ? (progress.Text, progress.IsReady) : default;
    }

    [Fact]
    public void A_line_of_the_result_shows_what_a_reason_brings()
    {
        var line = _player.Get<UIResultRewardItem>();
        _player.Loop.Stage.Root.Add(line.Compose(Rect.At(77, 100, 926, 92)));

        line.SetupEnable(new(EBattleRewardType.Victory)
        {
            RewardItems = { new(EInventoryType.SoftCurrency, 120), new(EInventoryType.RatingPoints, 24), new(EInventoryType.BPPoint, 0) },
        });
        Assert.Equal(["Victory", "+24", "+120"], _player.Texts);

        line.SetupEnable(new(EBattleRewardType.Defeat) { RewardItems = { new(EInventoryType.RatingPoints, -12), new(EInventoryType.SoftCurrency, 0) } });
        Assert.Equal(["Defeat", "-12"], _player.Texts);
    }
}
