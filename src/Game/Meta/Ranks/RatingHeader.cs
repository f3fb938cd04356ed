/*
 * Fills the top of the rating screen from the rank that the player has been shown and from his
 * present points. OnAwake builds the scene once and then calls Show, which changes only looks,
 * texts and bar values, so the screen can call it again at each refresh. A tap on the badge is
 * passed on through RankTapped, while a tap on the season area opens a notice here.
 */
using Corvane.Config.Ranks;
using Corvane.Data.Records;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Passes;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Ranks;

/// <summary>The top of the rating screen: the player's league and rank, his way to the next rank, and the time left in the season.</summary>
public sealed class RatingHeader(
    PlayerRatingData rating,
    RatingConfig config,
    PlayerRank controller,
    IKnownRank known,
    BattlePassController season,
    ClockPill clock,
    Screens screens,
    LocalizationManager texts) : Behaviour
{
    /// <summary>
    /// RatingScreen starts its track 8 units above this edge and puts its note 30 below it, so a
    /// change here moves both.
    /// </summary>
    public const float Height = 314;

    private readonly Visual _badge = new(new RankBadgeLook(0, 1, false)), _next = new(new RankBadgeLook(0, 1, false));
    private readonly Label _league = new("", Lettering.Loud(62)) { Align = TextAlign.Left },
        _rank = new("", Lettering.Plain(40, Palette.SoftText)) { Align = TextAlign.Left };
    private readonly Bar _bar = new(Palette.Yellow);

    /// <summary>Raised when the player taps the badge of his own rank.</summary>
    public event Action? RankTapped;

    /// <summary>Shows the rank and the rating as they are now. Called again after a new rank was celebrated, or a season has begun.</summary>
    public void Show()
    {
        // The known rank can lag behind the points until a new rank is announced, so the points
        // may already lie beyond the rank drawn here.
        var (rank, points) = (known.KnownRank, rating.RatingPoints.Value);
        _badge.Look = RankBadgeLook.Of(config, rank) with { HasNumber = true };
        (_league.Text, _rank.Text) = (texts.GetLocalization(config.GetLeague(rank).NameKey).ToUpper(texts), texts.GetLocalization(rank.NameRating));
        (_bar.Value, _bar.Trail) = (config.GetShareOfRank(rank, points), config.GetShareOfRank(rank, rating.MaxRatingPoints.Value));
        _bar.Text = config.DescribeWay(rank, points, texts);
        // In the last rank there is no next one, so its badge is hidden.
        _next.Object.Active = config.GetNextRank(rank) is not null;
        if (config.GetNextRank(rank) is { } next) _next.Look = RankBadgeLook.Of(config, next) with { HasNumber = true };
    }

    protected override void OnAwake()
    {
        // Catches taps on the header, which would otherwise reach the track running under its
        // lower edge. It comes first so that the badge and season areas lie above it.
        Object.Add(new PointerArea());
        Object.Add(
        [
            Parts.Show(Rect.At(0, 0, 1080, 290), new FlatLook(Palette.Panel)),
            new("Rays", Rect.At(-40, -40, 380, 330)) { new Rays(SKColors.White.Fade(0.27f), 14) { Radius = 190 } },
            Parts.Show(Rect.At(0, 290, 1080, 18), new StripesLook { HasEdges = true }),
            new("Badge", Rect.At(55, 42, 196, 196)) { _badge, new PointerArea(() => RankTapped?.Invoke()) },
            new("Name", Rect.At(286, 62, 640, 76)) { _league },
            new("Rank", Rect.At(288, 134, 300, 52)) { _rank },
            new("Season", Rect.At(604, 134, 246, 54)) { new PointerArea(Explain), clock },
            new("Bar", Rect.At(290, 204, 560, 44)) { _bar },
            new("Next", Rect.At(870, 166, 100, 100)) { _next },
        ]);
        // A delegate, so that the clock reads the end of a new season without being set up again.
        clock.Until = () => season.EndTime;
        Show();
    }

    private void Explain() => screens.Open<NoticeScreen>(ExplainSeason);

    /// <summary>
    /// The number is the floor that RatingSeason keeps when it lowers a rating, grouped as the
    /// language does: 5000 becomes 5,000 in English.
    /// </summary>
    private void ExplainSeason(NoticeScreen notice) => notice.Initialize(
        texts.GetLocalization("INFO_POPUP_TITLE_KEY"),
        texts.GetLocalization("NOT_DOWN_ALWAYS_RATING_KEY").With(controller.AlwaysIrreducibleRating.ToString("N0", texts)),
        "chests/25-league-season");
}
