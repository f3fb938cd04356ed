/*
 * Fills a popup with the picture and localized texts of one timed event, and marks its
 * introduction as shown in the saved data. Initialize picks the picture and the join data by the
 * enum value, and writes into the same picture and label objects that ComposeContent lays out.
 * ComposeContent also spreads a button over the whole 860 by 900 area to catch the taps.
 */
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui;

/// <summary>The timed event that a picture introduces.</summary>
public enum EImageContainerType
{
    /// <summary>
    /// The numbers are part of the localization keys that Initialize builds, so renumbering a
    /// member would make it show the texts of another event.
    /// </summary>
    MetaGameQuestActivity = 0,
    MetaGameHeartActivity = 1,
    MetaGameHillActivity = 2,
    MetaGameChallengeQuestActivity = 3,
    MetaGameRaceOfChampionsActivity = 4,
    MetaGameHorizonActivity = 5,
    MetaGameTestSiteActivity = 6,
}

/// <summary>Introduces a timed event in three lines, and remembers that it did. Any tap closes it.</summary>
public sealed class ImageInfoScreen(MetaGameActivityData activities, LocalStorage storage) : FramedPopup(860, 900)
{
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _what = new("", Lettering.Plain(42)) { Wraps = true }, _aim = new("", Lettering.Plain(42)) { Wraps = true };

    /// <summary>
    /// A value outside the enum throws before the picture, the texts or the saved data change.
    /// Three of the types share one picture, so only their texts and join data tell them apart.
    /// </summary>
    public void Initialize(EImageContainerType type)
    {
        (_picture.Name, var join) = type switch
        {
            EImageContainerType.MetaGameQuestActivity => ("activities/2-meta-game-quest", activities.MetaGameQuestData.JoinData),
            EImageContainerType.MetaGameHeartActivity => ("activities/0-tournament", activities.TournamentSaveData.HeartJoinData),
            EImageContainerType.MetaGameHillActivity => ("activities/0-tournament", activities.TournamentSaveData.HillJoinData),
            EImageContainerType.MetaGameChallengeQuestActivity => ("activities/5-challenge-quest", activities.ChallengeQuestData.JoinData),
            EImageContainerType.MetaGameRaceOfChampionsActivity => ("activities/1-need-for-energy", activities.RaceOfChampionsSaveData.JoinData),
            EImageContainerType.MetaGameHorizonActivity => ("activities/0-tournament", activities.TournamentSaveData.HorizonJoinData),
            EImageContainerType.MetaGameTestSiteActivity => ("activities/3-test-site", activities.TestSiteData.JoinData),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
        (Title, _what.Text, _aim.Text) = (Line(1), Line(2), Line(3));
        // The mark is set and saved while the popup is being filled, so it doesn't wait for the
        // player to close it.
        join.ShowedTutorial = true;
        storage.Save(activities);

        string Line(int number) => Texts.GetLocalization($"INFO_{(int)type}_{number}", "Events");
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        BodyScreenButton = new();
        return
        [
            new("Stage", Rect.At(18, 18, 824, 506))
            {
                new Visual(new StageLook(Palette.Blue)),
                new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(Palette.YellowText.Fade(0.5f)) { Radius = 560 } },
                new SceneObject("Picture", Rect.At(242, 104, 340, 340)) { _picture },
            },
            new("What", Rect.At(60, 548, 740, 110)) { _what },
            new("Aim", Rect.At(60, 664, 740, 110)) { _aim },
            Parts.Text(Rect.At(60, 800, 740, 50), Texts.GetLocalization("PRESS_TO_CONTINUE_KEY"), Lettering.Plain(34, Palette.SecondaryText)),
            new("Tap", Rect.At(0, 0, 860, 900)) { BodyScreenButton },
        ];
    }
}
