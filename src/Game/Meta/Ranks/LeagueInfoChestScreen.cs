/*
 * Lists the final season chest of each seasonal rank in a popup that fits its height to the rows.
 * ComposeContent sets up the scrolling view and the text below it, while Show fills in the rows
 * and sets all heights. Both Show and each appearance of the popup end with a scroll to the last
 * row, which is the player's own once he has reached a seasonal rank.
 */
using Corvane.Config.Chests;
using Corvane.Config.Ranks;
using Corvane.Data.Records;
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

/// <summary>
/// The popup that shows the chest at the season's end for each rank of the seasonal leagues, from the highest down to the best one that the player
/// has reached this season.
/// </summary>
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
    /// <summary>
    /// Top is where the list starts in the popup, and MostHeight is the limit above which the list
    /// scrolls instead of growing. Gap and Edge are used twice, by the column's layout and by the
    /// height worked out in Show, so both must keep using the same values.
    /// </summary>
    private const float RowWidth = 900, Heading = 96, LineHeight = 72, Margin = 12, Top = 70, MostHeight = 1290, Gap = 22, Edge = 30;
    private const int Columns = 3;

    private readonly ScrollView _scroll = new();
    private readonly SceneObject _rows = new("Rows", Rect.Top(0))
    {
        new Column { FitsContent = true, Spacing = Gap, Padding = new(Margin, Edge, Margin, Edge) },
    };

    private readonly SceneObject _view = new("Ranks", new()), _info = new("Info", new());

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Texts.GetLocalization(chests.GetChestConfig(ChestsConfig.FinalSeason).NameKey);
        _view.Add(_scroll);
        _view.Add(_rows);
        var info = Texts.GetLocalization("LEAGUE_CHEST_INFO", "Ranks").With(Texts.Exact(controller.AlwaysIrreducibleRating));
        _info.Add(new Label(info, Lettering.Plain(38)) { Wraps = true });
        return [_view, _info];
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Show is called from nowhere else, so the rows depend on this line. The two values stand
        // for what changes them: the best rank reached, and whether there is a season to end.
        KeepTrue(Show, () => (controller.MaxRank, controller.HasSeasonToEnd));
    }

    protected override void OnAppearing()
    {
        base.OnAppearing();
        LookUp();
    }

    private void Show()
    {
        _rows.Clear();
        // Goes from the highest rank down, which relies on RatingData being in ascending order.
        // Ranks with league number 0 are left out.
        foreach (var rank in ranks.RatingData.Reverse().Where(static rank => rank.LeagueNumber > 0))
        {
            var isReached = rating.MaxRatingPoints.Value >= rank.LowRatingPoints;
            _rows.Add(ComposeRank(rank, isReached && controller.HasSeasonToEnd));
            // The break comes after the row is added, so the best rank reached is the last row. If
            // no seasonal rank is reached, all of them are listed and none is highlighted.
            if (isReached) break;
        }
        // For a player of the highest rank, there is only one row, and the popup is lower.
        var height = Math.Min(MostHeight, _rows.Children.Where(static row => row.IsAlive).Sum(static row => row.Rect!.Height + Gap) - Gap + 2 * Edge);
        // The view is wider than the rows by Margin on both sides, and the column's padding takes
        // this up again, so the rows still start at 40. For a single row with two lines of
        // rewards, the row is 96 + 2 * 72 + 20 = 260 high, the view 260 + 60 = 320, and the popup
        // 70 + 320 + 200 = 590.
        _view.Rect!.Put(new(40 - Margin, Top), new(RowWidth + 2 * Margin, height));
        _info.Rect!.Put(new(60, Top + height + 20), new(860, 140));
        Height = Top + height + 200;
        LookUp();
    }

    /// <summary>Scrolls down to the player's own rank, which is the last row.</summary>
    private void LookUp() => Forget(ScrollToOwn());

    private async Task ScrollToOwn()
    {
        // Waits a frame, so that the position is set after the new rows have been laid out. If
        // NextFrame returns true, the scroll is left alone.
        if (!await Stage.Waits.NextFrame(this)) _scroll.NormalizedPosition = 0;
    }

    private SceneObject ComposeRank(RatingPositionData rank, bool isOwn)
    {
        // The chest is generated only to describe what is in it, so the reward pool is passed as
        // read-only.
        var rewards = content.GenerateChest(ChestsConfig.FinalSeason, rank.RatingNumber, rewardsPoolReadOnly: true).Describe(cards, Texts).ToArray();
        // Rounds up: four rewards need (4 + 2) / 3 = 2 lines, and none need 0.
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
