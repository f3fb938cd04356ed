/*
 * Draws the rating widget of the battle tab along two paths. UpdateView runs on changes of the
 * gifts, the known rank or the rating, and settles the layout, the badge and the gift pictures.
 * LateUpdate fills the bar and its text, but only when the count of arrived points differs from
 * the one last drawn. UpdateView clears that count, so each change of layout also leads to a fresh
 * bar in the next LateUpdate.
 */
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;
using SkiaSharp;

namespace Corvane.Meta.Ranks;

/// <summary>
/// Shows the player's rank on the battle tab, his way to the next one, and the gift that he can claim now or next. A tap opens the rating screen.
/// </summary>
public sealed class RatingProgressBar(
    RatingGifts gifts,
    NewRanks newRanks,
    PlayerRatingData rating,
    RatingScreenStateData states,
    RatingConfig config,
    ArrivingRewards arriving,
    MenuFlow flow,
    ItemPictures pictures,
    LocalizationManager texts) : BattleTabWidget, ILateUpdate, ICounter
{
    /// <summary>
    /// The bar is 804 wide without a claimable gift and 664 with one, which leaves a gap of 10
    /// before the gift at 866.
    /// </summary>
    private const float BarStart = 192, BarEnd = 996, BarEndAtGift = 856, BarHeight = 44;

    private readonly Visual _icon = new(new RankBadgeLook(0, 1, false));
    private readonly Label _name = new("", Lettering.Loud(42)) { Align = TextAlign.Left };
    private readonly Label _points = new("", Lettering.Loud(34, Palette.SoftText)) { Align = TextAlign.Right };
    private readonly Bar _bar = new(Palette.Yellow);
    private readonly Picture _gift = new("") { Floats = true }, _nextGift = new("");
    private readonly Marker _count = new(new(Palette.Red, "", 24));
    private SceneObject _waiting = null!, _next = null!;

    /// <summary>
    /// The points last drawn by LateUpdate. Null forces it to draw again even if the points are the
    /// same.
    /// </summary>
    private int? _shown;

    public override Rect Place => Rect.At(24, 164, 1032, 150);

    public InventoryTypeData Kind => new(EInventoryType.RatingPoints);

    public SceneObject Target => _icon.Object;

    /// <summary>Shows how far the player is on the way to the next rank. In the last rank, the way ends at its last step.</summary>
    public void LateUpdate(float deltaTime)
    {
        // This count can differ from the saved rating while points are still arriving, so it is
        // polled here instead of being taken from the subscription.
        var points = arriving.CountArrived(Kind, rating.RatingPoints.Value);
        if (points == _shown) return;
        _shown = points;
        var rank = newRanks.KnownRank;
        _bar.Value = config.GetShareOfRank(rank, points);
        // The trail follows the best rating, so it stays ahead of the bar after the player has
        // lost points.
        _bar.Trail = config.GetShareOfRank(rank, rating.MaxRatingPoints.Value);
        _points.Text = config.DescribeWay(rank, points, texts);
    }

    protected override void OnAwake()
    {
        _waiting = new("Gift", Rect.At(866, 0, 150, 150))
        {
            new Rays(SKColors.White.Fade(0.45f), 12),
            new SceneObject("Picture", Rect.At(15, 15, 120, 120)) { _gift },
            new SceneObject("Count", Rect.At(130, 16, 1, 1)) { _count },
        };
        // Has no place yet: ShowNextGift sets it, just as UpdateView places the bar and the
        // points.
        _next = new("Next gift", new())
        {
            new Visual(new PanelLook(Palette.DarkPanel) { Outline = 5, HasShadow = false }),
            new SceneObject("Picture", Rect.Fill(5, 5, 5, 5)) { _nextGift },
        };
        Object.Add(
        [
            Parts.Panel(Rect.Fill()),
            new("Icon", Rect.At(24, -6, 140, 140)) { _icon },
            new("Name", Rect.At(BarStart, 12, 400, 58)) { _name },
            new("Points", new()) { _points },
            new("Bar", new()) { _bar },
            _next,
            _waiting,
        ]);

        Object.Add(new SinkingArea(() => Forget(Open())));
        Keep(states.Changed.Listen(UpdateView));
        Keep(newRanks.Announced.Listen(UpdateView));
        // Subscribing calls UpdateView at once with the present rating, so the scene objects must
        // exist by now.
        Keep(rating.RatingPoints.Subscribe(_ => UpdateView()));
        LateUpdate(0);
    }

    /// <summary>
    /// Asks the menu flow to go on only after the task of the rating screen has finished.
    /// </summary>
    private async Task Open()
    {
        await Object.GetInParents<Screen>()!.OpenSubScreen<RatingScreen>(static screen => screen.Initialize(openedByPlayer: true));
        flow.Ask();
    }

    private void UpdateView()
    {
        var rank = newRanks.KnownRank;
        (_icon.Look, _name.Text) = (RankBadgeLook.Of(config, rank), texts.GetLocalization(rank.NameRating).ToUpper(texts));

        // Open is evaluated lazily on each use, so it is read once into an array for both the
        // count and the first gift.
        var open = gifts.Open.ToArray();
        _waiting.Active = open.Length > 0;
        if (open.Length > 0)
        {
            // Open leaves out steps without items, so the first item exists. The gift shown is the
            // lowest one on the track.
            _gift.Name = pictures.Of(open[0].InventoryItems[0]);
            _count.Look = _count.Look with { Text = $"{open.Length}" };
        }
        var width = (open.Length > 0 ? BarEndAtGift : BarEnd) - BarStart;
        _bar.Rect.Put(new(BarStart, 80), new(width, BarHeight));
        _points.Rect.Put(new(BarStart + width - 300, 18), new(300, 50));
        _shown = null;
        // Must come after the bar is placed and the waiting gift is switched, because it reads the
        // bar's width and that gift's state.
        ShowNextGift(rank, gifts.Next);
    }

    /// <summary>Shows the next gift at its place on the bar. If the rank has none left, the next rank is shown at the bar's end.</summary>
    private void ShowNextGift(RatingPositionData rank, SubRatingData? gift)
    {
        const float size = 64;
        // Without a next gift, the next rank's icon goes to the end of the bar. In the last rank
        // there is no icon either, and nothing is shown.
        var (picture, share) = gift is { InventoryItems: [var first, ..] }
            ? (pictures.Of(first), config.GetShareOfRank(rank, gift.RatingPoints))
            : (config.GetNextRank(rank)?.Icon, 1f);
        _next.Active = picture is not null && !_waiting.Active;
        if (!_next.Active) return;
        _nextGift.Name = picture!;
        // Centres the picture on its share of the bar, but lets it stick out by 6 at most. With a
        // width of 804, a share of 0.5 gives an offset of 370, while a share of 1 gives 746
        // instead of 772.
        _next.Rect!.Put(new(BarStart + Math.Min(share * _bar.Rect.Width - size / 2, _bar.Rect.Width - size + 6), 80 + (BarHeight - size) / 2), new(size, size));
    }
}
