/*
 * Runs a popup in two stages on the same labels and badge: first the past season's best rating
 * with its rank, then the count to the current rating and the new rank. Initialize fills the first
 * stage and sets the entrance that the base class plays. After that, taps reach GoOn, which uses
 * _change and _isTaken to decide what a tap does. Closing is left to TakeChest, once the chest has
 * been dealt with.
 */
using Corvane.Config.Chests;
using Corvane.Config.Ranks;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Ranks;

/// <summary>Looks back at the last season, shows with which rating the new one begins, and opens the chest of the best rank.</summary>
public sealed class SeasonFinaleScreen(
    PlayerRatingData rating,
    RatingConfig ranks,
    RatingSeason season,
    ChestsConfig chestsConfig,
    InventoryItemScreenService itemScreens) : CelebrationScreen
{
    private const float CountSeconds = 3, TickSeconds = 0.15f, StepSeconds = 0.5f;

    private readonly Label _season = new("", Lettering.Loud(72, Palette.Gold)), _points = new("", Lettering.Loud(130));
    private readonly Visual _name = new(new RibbonLook("", Palette.Purple));
    private readonly Visual _icon = new(new RankBadgeLook(0, 1, false));
    private readonly SceneObject _shield = new("Shield", Rect.At(270, 360, 540, 540));
    private RatingPositionData _best = null!;
    /// <summary>
    /// Null until the first tap after the entrance, which is how GoOn knows that the season change
    /// hasn't started.
    /// </summary>
    private Sequence? _change;
    private bool _isTaken;

    public void Initialize()
    {
        OpenSound = ESound.UX_NewRank;
        var gone = rating.GoneSeasonMaxRating.Value;
        _best = ranks.GetRatingDataByPoints(gone);
        ShowSeason("PREVIOUS_SEASON_KEY");
        ShowRank(_best);
        ShowPoints(gone);
        // Starts small, so that the entrance has something to grow from.
        _shield.Transform.Scale = 0.2f;
        Enter(new Sequence().Then(_shield.ScaleTo(1, 0.5f, Ease.Back)));
    }

    protected override IEnumerable<SceneObject> ComposeNews()
    {
        // The badge is a child of the shield, so scaling the shield scales the badge with it.
        _shield.Add(_icon);
        return
        [
            new("Season", Rect.At(140, 190, 800, 90)) { _season },
            _shield,
            new("Name", Rect.At(210, 950, 660, 116)) { _name },
            Parts.Picture(Rect.At(270, 1140, 150, 150), "items/rating-points"),
            new("Points", Rect.At(430, 1130, 400, 170)) { _points },
            new("Chest", Rect.At(385, 1340, 310, 310)) { new Picture(chestsConfig.GetChestConfig(ChestsConfig.FinalSeason).IconPreview) { Floats = true } },
        ];
    }

    /// <summary>The first tap begins the new season, the next one skips that animation, and the last one opens the chest.</summary>
    protected override void GoOn()
    {
        if (_change is null) _change = Object.Play(ChangeSeason());
        else if (_change.IsPlaying) _change.Finish();
        else if (!_isTaken) Forget(TakeChest());
    }

    /// <summary>
    /// The number counts to the current rating, but the new rank comes from MaxRatingPoints. The
    /// rank is swapped while the shield is at a fifth of its size, which hides the change.
    /// </summary>
    private Sequence ChangeSeason()
    {
        // Kept as a float so that the count can move by fractions; the label drops them, so 1234.9
        // shows as 1234.
        var shown = (float)rating.GoneSeasonMaxRating.Value;
        return new Sequence()
            .Then(Moves.Number(() => shown, value => ShowPoints((int)(shown = value)), rating.RatingPoints.Value, CountSeconds), Tick())
            .Then(() => ShowSeason("CURRENT_SEASON_KEY"))
            .Wait(StepSeconds)
            .Then(_shield.ScaleTo(0.2f, 0.15f))
            .Then(() => ShowRank(ranks.GetRatingDataByPoints(rating.MaxRatingPoints.Value)))
            .Then(_shield.ScaleTo(1, 0.4f, Ease.Back));
    }

    /// <summary>
    /// Spaces the sounds 0.15 seconds apart from 0 until just before the count's 3 seconds are
    /// over.
    /// </summary>
    private Sequence Tick()
    {
        var ticks = new Sequence();
        for (var time = 0f; time < CountSeconds; time += TickSeconds) ticks.At(time, () => Sounds.PlaySound(ESound.UX_ValueTick));
        return ticks;
    }

    private async Task TakeChest()
    {
        // Set before the first await, so a further tap can't take the chest again while the
        // rewards are on show.
        _isTaken = true;
        try
        {
            if (season.TakeChest() is { IsDone: true } taken) await itemScreens.OpenRewardScreen(taken.Received, chests: taken.Chests);
        }
        finally
        {
            // Runs after the reward screen's task ends, and also if no chest was taken or
            // something threw, so the player isn't left on this popup.
            Close(ClosingResult.ClosePopup);
        }
    }

    private void ShowSeason(string key) => _season.Text = Texts.GetLocalization(key).ToUpper(Texts);

    private void ShowPoints(int points) => _points.Text = points.ToString("N0", Texts);

    private void ShowRank(RatingPositionData rank)
    {
        var badge = RankBadgeLook.Of(ranks, rank);
        // Recolours the background too, so that it matches the ribbon.
        Mood = badge.Mood;
        (_icon.Look, _name.Look) = (badge, new RibbonLook(Texts.GetLocalization(rank.NameRating).ToUpper(Texts), badge.Mood));
    }
}
