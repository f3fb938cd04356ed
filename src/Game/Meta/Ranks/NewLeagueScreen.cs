/*
 * Plays the celebration of a new rank as one timed sequence. Initialize fills the parts that
 * ComposeNews places on the screen, and schedules their entrances around two moments: the badge
 * lands, then its wings spread. ShowBadge adds the change from the old badge to the new one,
 * RankWay and RankNews add their own steps, and the finished sequence goes to the base class. A
 * change of either moment shifts all steps that are counted from it.
 */
using Corvane.Config;
using Corvane.Config.Chests;
using Corvane.Config.Ranks;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities;
using Corvane.Meta.Coop;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Ranks;

/// <summary>Celebrates a new rank: its badge takes the place of the old one, and all that the rank opens is shown.</summary>
public sealed class NewLeagueScreen : CelebrationScreen
{
    /// <summary>The moments at which the badge lands and spreads its wings, in seconds. They fit the sound.</summary>
    private const float Lands = 0.5f, Spreads = 1.14f;

    private static Rect BadgePlace => Rect.At(300, 240, 480, 480);

    private readonly PlayerRank _controller;
    private readonly GameConfig _config;
    private readonly ChestsConfig _chests;
    private readonly IEnumerable<IMetaGameActivityController> _events;
    private readonly CoopProgress _coop;
    private readonly RatingScreenStateData _gifts;
    private readonly Visual _name = new(new RibbonLook("", Palette.Blue));
    private readonly Label _floor = new("", Lettering.Loud(40, Palette.YellowText));
    /// <summary>
    /// These objects exist from construction on, so Initialize can fill them without relying on
    /// ComposeNews having placed them.
    /// </summary>
    private readonly SceneObject _news = new("All", Rect.At(0, 0, 1080, 1920)), _confetti = new("Confetti", Rect.At(0, 0, 1080, 1920)) { new Confetti() };

    public NewLeagueScreen(
        PlayerRank controller,
        GameConfig config,
        ChestsConfig chests,
        IEnumerable<IMetaGameActivityController> events,
        CoopProgress coop,
        RatingScreenStateData gifts) =>
        (_controller, _config, _chests, _events, _coop, _gifts, OpenSound) = (controller, config, chests, events, coop, gifts, ESound.UX_NewRank);

    public void Initialize(SubRatingDataExtended rank)
    {
        var ranks = _config.RatingConfig;
        var badge = RankBadgeLook.Of(ranks, rank.Rank);
        Mood = badge.Mood;
        _name.Look = new RibbonLook(Texts.GetLocalization(rank.NameKey).ToUpper(Texts), badge.Mood);
        // Only a rank that can't be lost gets this line; for others the label stays empty. If its
        // points equal the floor that holds for good, the text says so, otherwise it speaks of the
        // season.
        if (rank.Irreducible)
            _floor.Text = Texts.GetLocalization(rank.Data.RatingPoints == _controller.AlwaysIrreducibleRating ? "FLOOR_ALWAYS" : "FLOOR_SEASON", "Ranks")
                .With(rank.Data.RatingPoints.ToString("N0", Texts));

        var entrance = new Sequence();
        // Takes the last rank with a lower number, which is the nearest one as long as RatingData
        // is in ascending order. The lowest rank has none, so its badge lands on an empty place.
        ShowBadge(entrance, badge, ranks.RatingData.LastOrDefault(old => old.RatingNumber < rank.RankNumber) is { } old ? RankBadgeLook.Of(ranks, old) : null);
        // Switched off until the wings spread, or the confetti would show from the start.
        _confetti.Active = false;
        entrance.At(Spreads, () => _confetti.Active = true);
        var way = new RankWay(ranks, rank.Rank);
        _news.Add(way.Compose(Rect.At(40, 900, 1000, 180)));
        way.Enter(entrance, Spreads);
        var news = new RankNews(_config, _chests, _events, _coop, _controller, _gifts, Texts);
        var panel = news.Compose(Rect.At(36, 1160, RankNews.Width, RankNews.Height), rank.Rank);
        (panel.Alpha, panel.Transform.Scale) = (0, 0.8f);
        _news.Add(panel);
        // The panel starts transparent and at 0.8 of its size. It fades in from 0.8 to 0.9
        // seconds, before its content enters at 1.14 - 0.1 = 1.04.
        entrance.At(Lands + 0.3f, panel.FadeTo(1, 0.1f)).At(Lands + 0.3f, panel.ScaleTo(1, 0.3f, Ease.Back));
        var name = _name.Object;
        (name.Alpha, name.Transform.Scale) = (0, 0.6f);
        entrance.At(Lands + 0.15f, name.FadeTo(1, 0.1f)).At(Lands + 0.15f, name.ScaleTo(1, 0.3f, Ease.Back));
        news.Enter(entrance, Spreads - 0.1f);
        // Comes last, since the calls above only put steps into the sequence.
        Enter(entrance);
    }

    protected override IEnumerable<SceneObject> ComposeNews() =>
    [
        Parts.Text(Rect.At(45, 76, 990, 130), Texts.GetLocalization("NEW_LEAGUE", "Ranks").ToUpper(Texts), Lettering.Loud(110, Palette.Gold)),
        _news,
        new("Name", Rect.At(215, 752, 650, 126)) { _name },
        new("Floor", Rect.At(60, 1726, 960, 50)) { _floor },
        _confetti,
    ];

    /// <summary>
    /// Expects an object tree in which the badge is drawn as two layers in one place, so that
    /// shield and wings can move at different times. All of it goes into _news, which is also what
    /// the shake moves.
    /// </summary>
    private void ShowBadge(Sequence entrance, RankBadgeLook look, RankBadgeLook? before)
    {
        var wings = Parts.Show(BadgePlace, look with { HasShield = false });
        var shield = Parts.Show(BadgePlace, look with { HasWings = false });
        // Covers everything even while it is transparent, so it must not take input, or it would
        // catch the taps.
        var flash = new SceneObject("Flash", Rect.Fill()) { new Visual(new FlatLook(SKColors.White)) };
        _news.Add([wings, shield, flash]);
        (wings.Transform.Scale, shield.Alpha, shield.Transform.Scale, flash.Alpha, flash.TakesInput) = (0.3f, 0, 1.6f, 0, false);
        if (before is not null)
        {
            var old = Parts.Show(BadgePlace, before);
            _news.Add(old);
            // Rocks the old badge to 3, -5, 7 and -9, a wider turn every 0.1 seconds. This ends at
            // 0.4, and the badge is hidden at 0.5, just when the new one lands.
            for (var i = 0; i < 4; i++) entrance.At(i * 0.1f, old.TurnTo(i % 2 == 0 ? 3 + 2 * i : -3 - 2 * i, 0.1f));
            entrance.At(Lands - 0.15f, old.ScaleTo(1.15f, 0.12f)).At(Lands, () => old.Active = false);
        }
        // The shield shrinks from 1.6 to its full size in 0.22 seconds, and the shake below starts
        // at that moment, 0.72. Its moves add up to -18 + 32 - 22 + 8 = 0, so _news ends where it
        // began; new values must keep that sum.
        entrance
            .At(Lands, () => flash.Alpha = 0.85f)
            .At(Lands + 0.02f, flash.FadeTo(0, 0.3f))
            .At(Lands, shield.FadeTo(1, 0.05f))
            .At(Lands, shield.ScaleTo(1, 0.22f, Ease.In));
        // Shakes the screen when the badge lands.
        foreach (var (i, way) in (ReadOnlySpan<(int, float)>)[(0, -18), (1, 32), (2, -22), (3, 8)])
            entrance.At(Lands + 0.22f + i * 0.05f, _news.MoveBy(new(0, way), 0.05f));
        entrance.At(Spreads, wings.ScaleTo(1, 0.35f, Ease.Back));
    }
}
