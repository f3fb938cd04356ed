/*
 * Composes the header once on waking, from the rank that belongs to the current rating points.
 * That rank feeds the badge, the names and the bar, and the rank after it gives the small badge at
 * the bar's end. The season's clock doubles as a button that opens a notice about the rating that
 * can't be lost.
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

/// <summary>The player's league and rank, how far the next rank is, and how long the season lasts.</summary>
public sealed class LeagueHeader(
    PlayerRatingData rating, RatingConfig config, PlayerRank controller, BattlePassController season, ClockPill clock, Screens screens, LocalizationManager texts) : Behaviour
{
    /// <summary>
    /// The lowest part, the stripes, ends at 290 + 18 = 308, so 6 units stay free below it.
    /// </summary>
    public const float Height = 314;

    protected override void OnAwake()
    {
        var rank = config.GetRatingDataByPoints(rating.RatingPoints.Value);
        var next = config.GetNextRank(rank);
        // Value and Trail are both measured within the current rank, but Trail uses the highest
        // points reached. After a loss it therefore runs ahead of Value.
        var bar = new Bar(Palette.Yellow)
        {
            Value = config.GetShareOfRank(rank, rating.RatingPoints.Value),
            Trail = config.GetShareOfRank(rank, rating.MaxRatingPoints.Value),
            Text = config.DescribeWay(rank, rating.RatingPoints.Value, texts),
        };
        var explanation = new PointerArea();
        // A click handler can't await the screen, so its task is handed to Errors together with
        // the screen's name.
        explanation.Clicked += () => Stage.Errors.Forget(nameof(NoticeScreen), screens.ShowScreenOnMainLayer<NoticeScreen>(ExplainSeason));
        clock.Until = season.SeasonEndTime;
        Object.Add(new PointerArea());
        Object.Add(
        [
            Parts.Show(Rect.At(0, 0, 1080, 290), new FlatLook(Palette.Panel)),
            new("Rays", Rect.At(-40, -40, 380, 330)) { new Rays(SKColors.White.Fade(0.27f), 14) { Radius = 190 } },
            Parts.Show(Rect.At(0, 290, 1080, 18), new StripesLook { HasEdges = true }),
            Parts.Show(Rect.At(55, 42, 196, 196), RankBadgeLook.Of(config, rank) with { HasNumber = true }),
            Parts.Text(Rect.At(286, 62, 640, 76), texts.GetLocalization(config.GetLeague(rank).NameKey).ToUpper(texts), Lettering.Loud(62), TextAlign.Left),
            Parts.Text(Rect.At(288, 134, 300, 52), texts.GetLocalization(rank.NameRating), Lettering.Plain(40, Palette.SoftText), TextAlign.Left),
            new("Season", Rect.At(604, 134, 246, 54)) { explanation, clock },
            new("Bar", Rect.At(290, 204, 560, 44)) { bar },
        ]);
        // The highest rank has no next one, and then the place at the end of the bar stays empty.
        if (next is not null) Object.Add(Parts.Show(Rect.At(870, 166, 100, 100), RankBadgeLook.Of(config, next) with { HasNumber = true }));
    }

    /// <summary>
    /// Passed as a callback, so the texts are looked up when the notice is being opened, not when
    /// the header is built.
    /// </summary>
    private void ExplainSeason(NoticeScreen notice) => notice.Initialize(
        texts.GetLocalization("INFO_POPUP_TITLE_KEY"),
        texts.GetLocalization("NOT_DOWN_ALWAYS_RATING_KEY").With(controller.AlwaysIrreducibleRating.ToString("N0", texts)),
        "chests/25-league-season");
}
