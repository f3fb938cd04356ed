/*
 * Fills a season's card with its title, the badge and name of the rank that the points reach, and
 * the points themselves. Initialize just stores the values and OnAwake builds the parts from them
 * once, so Initialize has to come first.
 */
using Corvane.Config.Ranks;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Ranks;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Profile;

/// <summary>A widget with the best rank that the player reached in a season.</summary>
public sealed class SeasonItemUi(RatingConfig ranks, ClockPill clock, LocalizationManager texts) : Behaviour
{
    private string _title = "";
    private int _rating;
    private DateTime? _end;

    /// <param name="end">When the season ends. Null for a past season.</param>
    public void Initialize(string title, int rating, DateTime? end = null) => (_title, _rating, _end) = (title, rating, end);

    protected override void OnAwake()
    {
        // Having an end date is what makes a season the present one.
        var (rank, isNow, width) = (ranks.GetRatingDataByPoints(_rating), _end is not null, Rect.Width);
        // The sizes set the rows below one another. For the present season the badge spans 62 to
        // 226, and the points start at 62 + 164 + 42 * 1.3 + 4 = 284.6 and end 50.4 lower, at 335.
        var (size, name, points) = isNow ? (164f, 42f, 36f) : (132f, 34f, 32f);
        const float top = 62;
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new SeasonCardLook(isNow)),
            Parts.Text(Rect.At(12, 6, width - 24, 42), _title.ToUpper(texts), Lettering.Loud(28, isNow ? SkiaSharp.SKColors.White : Palette.SoftText)),
            Parts.Show(Rect.At((width - size * 0.8f) / 2, top, size * 0.8f, size), RankBadgeLook.Of(ranks, rank) with { HasNumber = true }),
            Parts.Text(Rect.At(12, top + size + 2, width - 24, name * 1.3f), texts.GetLocalization(rank.NameRating).ToUpper(texts), Lettering.Loud(name)),
            Parts.Picture(Rect.At(width / 2 - 84, top + size + name * 1.3f + 4, points * 1.4f, points * 1.4f), "items/rating-points"),
            Parts.Text(
                Rect.At(width / 2 - 82 + points * 1.4f, top + size + name * 1.3f + 4, 120, points * 1.4f),
                _rating.ToString("N0", texts),
                Lettering.Loud(points, Palette.YellowText),
                TextAlign.Left),
        ]);
        if (_end is not { } end) return;
        clock.Until = () => end;
        // The clock straddles the lower edge: it starts 28 above it and is 54 high, so 26 hang
        // below the card.
        Object.Add(new SceneObject("Ends", Rect.At(width / 2 - 110, Rect.Height - 28, 220, 54)) { clock });
    }
}
