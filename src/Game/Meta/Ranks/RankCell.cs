/*
 * Shows one rank step of the rating track as a panel with badge, name, points and state, and below
 * them item cards and activity tiles. OnAwake builds the fixed objects once, and Show fills them
 * from a step, clearing the cards and tiles before it adds new ones. HeightOf works out the row's
 * height from the step alone, without a cell, so its constants and the layout in Show have to
 * change together.
 */
using Corvane.Config.Chests;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Ranks;

/// <summary>The row on the rating screen with which a rank begins. It shows the cards and activities that the rank opens.</summary>
public sealed class RankCell(
    ItemCards cards, ItemPictures pictures, RatingConfig ranks, PlayerRank player, LocalizationManager texts) : TrackCell
{
    private const float Bare = 224, WithCards = 284, TileHeight = 112, TileGap = 16;

    private readonly Visual _panel = new(new PanelLook()), _points = new(new PillLook("", Palette.Yellow.Face));
    private readonly Visual _icon = new(new RankBadgeLook(0, 1, false));
    private readonly Picture _state = new("ui/lock");
    private readonly Label _name = new("", Lettering.Loud(58)) { Align = TextAlign.Left };
    private readonly Label _floor = new("", Lettering.Plain(32, Palette.SoftText)) { Align = TextAlign.Left, Wraps = true };
    private readonly SceneObject _season = Parts.Picture(Rect.At(742, 52, 116, 116), "chests/25-league-season");
    /// <summary>
    /// Seven cells of 94 with six gaps of 12 take 730 of the 740 units, so an eighth card starts a
    /// second row.
    /// </summary>
    private readonly SceneObject _cards = new("Cards", Rect.At(206, 106, 740, 94))
    {
        new Grid { Cell = new(94, 94), Spacing = new(12, 0), Columns = 7, Align = 0 },
    };

    private readonly SceneObject _tiles = new("Activities", Rect.Bottom(0, y: 20, sides: 26));

    /// <summary>
    /// A step with a gift and two activities is 284 + 2 × 128 = 540 high. The gap is counted once
    /// per activity here, so one gap more than the tiles themselves take is left.
    /// </summary>
    public static float HeightOf(TrackStep step) => (step.Gift.Count > 0 ? WithCards : Bare) + step.Activities.Count * (TileHeight + TileGap);

    protected override void OnAwake()
    {
        base.OnAwake();
        // The chest isn't part of the step's gift, so its item is made here for the tap.
        _season.Add(new PointerArea(() => TapItem(new(EInventoryType.Chest, 1, ChestsConfig.FinalSeason))));
        Object.Add(new SceneObject("Rank", Rect.Fill(60, 30, 60, 30))
        {
            new PointerArea(TapStep),
            _panel,
            new SceneObject("Icon", Rect.At(34, 6, 140, 140)) { _icon },
            new SceneObject("Name", Rect.At(204, 20, 380, 70)) { _name },
            new SceneObject("Floor", Rect.At(206, 86, 530, 76)) { _floor },
            new SceneObject("Points", Rect.At(600, 32, 130, 50)) { _points },
            new SceneObject("State", Rect.At(858, 18, 76, 76)) { _state },
            _cards,
            _season,
            _tiles,
        });
    }

    protected override void Show(TrackStep step)
    {
        Object.Name = $"Rank {step.Step.RankNumber}";
        // A gift that is open but not claimed yet also counts as reached; only the closed state
        // doesn't.
        var isReached = step.State != EGiftState.Close;
        _panel.Look = new PanelLook(isReached ? new(Palette.Rgb(0x8A6BEA), Palette.Rgb(0x4B2FA8)) : Palette.Panel) { Radius = 44 };
        (_icon.Look, _name.Text) = (RankBadgeLook.Of(ranks, step.Step.Rank), texts.GetLocalization(step.Step.NameKey).ToUpper(texts));
        _season.Active = step.Step.LeagueNumber > 0;
        // The season chest takes the space from 742 to 858. A pill at 710 would end at 840 and
        // overlap it, so it moves to 600 and ends at 730.
        _points.Rect.Put(new(_season.Active ? 600 : 710, 32), new(130, 50));
        _points.Look = new PillLook(step.Points.ToString("N0", texts), isReached ? Palette.Yellow.Face : Palette.Navy.Face);
        _state.Name = isReached ? "ui/check" : "ui/lock";
        // Only a step below which the rating can't fall has this text. The key depends on whether
        // its points are exactly the player's permanent floor; any other such step gets the
        // seasonal wording.
        _floor.Text = !step.Step.Irreducible ? ""
            : texts.GetLocalization(step.Points == player.AlwaysIrreducibleRating ? "FLOOR_INFO" : "FLOOR_INFO_SEASON", "Ranks")
                .With(step.Points.ToString("N0", texts));
        ShowCards(step);
        ShowActivities(step, isReached);
    }

    private void ShowActivities(TrackStep step, bool isReached)
    {
        // The cell can be shown with another step later, and the tiles of the step before would
        // otherwise remain.
        _tiles.Clear();
        // The last tile has no gap below it: two activities give 2 × 128 − 16 = 240. The object
        // hangs from the bottom of the panel, so its height decides where the first tile starts.
        _tiles.Rect!.Height = step.Activities.Count * (TileHeight + TileGap) - TileGap;
        foreach (var (i, activity) in step.Activities.Index())
        {
            // Tiles are 128 apart from top to top. In a rank that isn't reached, they stay
            // tappable, but are dark and show a lock.
            _tiles.Add(new SceneObject($"{activity.Type}", Rect.Top(TileHeight, i * (TileHeight + TileGap)))
            {
                new PointerArea(() => TapActivity(activity)) { RefusesEarlyClicks = true },
                new Visual(new PanelLook(isReached ? Palette.Blue.Face : Palette.DarkPanel) { Radius = 30, Outline = 5, HasShadow = false }),
                Parts.Picture(Rect.At(22, 4, 104, 104), activity.Banner, isReached ? null : Filters.NotFound),
                Parts.Text(
                    Rect.At(152, 24, 600, 64),
                    texts.GetLocalization(activity.LocalizationKey),
                    Lettering.Loud(46, isReached ? SkiaSharp.SKColors.White : Palette.SoftText),
                    TextAlign.Left),
                Parts.Picture(Rect.At(790, 20, 72, 72), isReached ? "ui/search" : "ui/lock"),
            });
        }
    }

    private void ShowCards(TrackStep step)
    {
        _cards.Clear();
        foreach (var item in step.Gift)
        {
            // Items listed in the step's News also get a corner sign; for the others, the empty
            // list adds no child.
            _cards.Add(new SceneObject(item.ToString(), new())
            {
                new PointerArea(() => TapItem(item)),
                new Visual(new PanelLook(cards.TonesOf(item).Face) { Radius = 24, Outline = 5, HasShadow = false }),
                Parts.Picture(Rect.Fill(3, 3, 3, 3), pictures.Of(item)),
                step.News.Contains(item) ? [Parts.Show(Rect.Fill(), new CornerSignLook(texts.GetLocalization("NEW", "Ui").ToUpper(texts)))] : [],
            });
        }
    }
}
