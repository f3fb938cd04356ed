/*
 * Builds the page once, in OnAwake: a head with the mode's scene, title, clock and progress, and
 * below it the track. Clock, track and progress all show the same pass. A tap on the progress
 * rolls the track, the button opens the battle's settings, and the track's premium event opens the
 * offer for the pass.
 */
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.TestSite.Popups;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.TestSite.Views;

/// <summary>The first tab of the test site: the week's mode, its track, and the button that leads to a battle.</summary>
public sealed class TestSiteTrackPage(
    TestSiteActivityController activity,
    TestSiteConfig config,
    TestSitePass pass,
    Func<PassTrack, PassTrackView> createTrack,
    PassProgress progress,
    ClockPill clock,
    Screens screens,
    LocalizationManager texts) : Behaviour
{
    /// <summary>
    /// The scene ends 8 units above this height and the stripes span 468 to 486, so they straddle
    /// the upper edge of the track at 476.
    /// </summary>
    private const float HeadHeight = 476;

    private PassTrackView _track = null!;

    protected override void OnAwake()
    {
        _track = createTrack(pass);
        _track.ClaimAllPlace = new() { AnchorMin = default, AnchorMax = default, Pivot = default, Position = new(28, 44), SizeDelta = new(326, 122) };
        _track.OnPremium += () => Forget(OfferPass());
        // Read once, so scene and title keep the mode that was current when the page awoke.
        var mode = activity.CurrentMode;
        clock.Until = () => pass.EndTime;
        Object.Add(
        [
            new("Track", Rect.Fill(top: HeadHeight)) { _track },
            Parts.Show(Rect.At(0, 0, 1080, HeadHeight - 8), new TestSiteSceneLook(mode)),
            Parts.Show(Rect.At(0, HeadHeight - 8, 1080, 18), new StripesLook { HasEdges = true }),
            Parts.Text(
                Rect.At(32, 132, 640, 92),
                texts.GetLocalization(config.GetVariant(mode).NameKey).ToUpper(texts),
                Lettering.Loud(78, Palette.Gold),
                TextAlign.Left),
            new("Ends", Rect.At(32, 248, 240, 60)) { clock },
            new("Progress", Rect.At(32, 352, 440, 88)) { new PointerArea(() => Forget(_track.Roll())), progress },
            new("Battle", new() { AnchorMin = new(1, 0), AnchorMax = new(1, 0), Pivot = new(1, 0), Position = new(-28, 44), SizeDelta = new(660, 148) })
            {
                new Button(
                    new(texts.GetLocalization("BATTLE", "TestSite").ToUpper(texts))
                    {
                        Tones = Palette.Yellow, Lip = 16, Radius = 44, TextSize = 88, IsStriped = true,
                    }, Battle)
                {
                    Breathes = true,
                },
            },
        ]);
        progress.Show(pass);
    }

    private void Battle() => screens.Open<TestSiteBattleSettingsPopup>();

    private async Task OfferPass()
    {
        // The page can be destroyed while the offer is open, so IsAlive is checked after the wait
        // and before the track is touched. Closing the offer without buying changes nothing here.
        if (await screens.ShowScreenOnMainLayer<TestSitePassOfferPopup>() == ClosingResult.Buy && IsAlive) await _track.Roll();
    }
}
