using Corvane.Config.Chests;
using Corvane.Config.Ranks;
using Corvane.Data.Records;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Chests;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Ranks;

/// <summary>The season's chests of all league ranks, down to the one that the player has now.</summary>
public sealed class LeagueInfoChestScreen(
    PlayerRank controller,
    RatingConfig ranks,
    PlayerRatingData rating,
    ChestsConfig chests,
    ChestGenerationService content,
    InventoryItemScreenService itemScreens,
    ItemCards cards,
    ItemPictures pictures) : FramedPopup(980, 1560)
{
    private const float RowWidth = 900, Heading = 96, LineHeight = 72, Margin = 12;
    private const int Columns = 3;

    private readonly ScrollView _scroll = new();
    private readonly SceneObject _rows = new("Rows", Rect.Top(0))
    {
        new Column { FitsContent = true, Spacing = 22, Padding = new(Margin, 30, Margin, 30) },
    };

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Texts.GetLocalization(chests.GetChestConfig(ChestsConfig.FinalSeason).NameKey);
        return
        [
            new("Ranks", Rect.At(40 - Margin, 70, RowWidth + 2 * Margin, 1290)) { _scroll, _rows },
            Parts.Sentence(
                Rect.At(60, 1380, 860, 140),
                Texts.GetLocalization("LEAGUE_CHEST_INFO", "Ranks").With(Texts.Exact(controller.AlwaysIrreducibleRating)),
                Lettering.Plain(38)),
        ];
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        KeepTrue(Show, () => (controller.MaxRank, controller.HasSeasonToEnd));
    }

    protected override void OnAppearing()
    {
        base.OnAppearing();
        LookUp();
    }

    private void Show()
    {
        foreach (var old in _rows.Children.ToArray()) old.Destroy();
        foreach (var rank in ranks.RatingData.Reverse().Where(static rank => rank.LeagueNumber > 0))
        {
            var isReached = rating.MaxRatingPoints.Value >= rank.LowRatingPoints;
            _rows.Add(ComposeRank(rank, isReached && controller.HasSeasonToEnd));
            if (isReached) break;
        }
        LookUp();
    }

    /// <summary>The player looks up from where he is.</summary>
    private void LookUp() => Stage.Errors.Forget(nameof(LeagueInfoChestScreen), ScrollToOwn());

    private async Task ScrollToOwn()
    {
        if (!await Stage.Waits.NextFrame(this)) _scroll.NormalizedPosition = 0;
    }

    private SceneObject ComposeRank(RatingPositionData rank, bool isOwn)
    {
        var rewards = content.GenerateChest(ChestsConfig.FinalSeason, rank.RatingNumber, rewardsPoolReadOnly: true).Describe(cards, Texts).ToArray();
        var lines = (rewards.Length + Columns - 1) / Columns;
        var row = Parts.Show(Rect.At(0, 0, RowWidth, Heading + lines * LineHeight + 20), new PanelLook(isOwn ? Palette.Yellow.Face : Palette.Panel)
        {
            HasShadow = false,
        },
            Parts.Picture(Rect.At(16, 8, 88, 88), rank.Icon),
            Parts.Text(Rect.At(118, 16, 600, 66), Texts.GetLocalization(rank.NameRating).ToUpper(Texts), Lettering.Loud(46), TextAlign.Left));
        foreach (var (i, (item, amount)) in rewards.Index())
        {
            var (line, column) = Math.DivRem(i, Columns);
            var (x, y) = (24 + column * 290, Heading + line * LineHeight);
            row.Add(new SceneObject($"{rank.RatingNumber} {item}", Rect.At(x, y, 278, 66))
            {
                new ItemArea(item, itemScreens),
                Parts.Picture(Rect.At(0, 0, 66, 66), pictures.Of(item)),
                Parts.Text(Rect.At(72, 8, 206, 50), amount, Lettering.Loud(34), TextAlign.Left),
            });
        }
        return row;
    }
}
