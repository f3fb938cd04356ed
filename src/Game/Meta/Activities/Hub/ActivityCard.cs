/*
 * Builds the two kinds of cards from which the events tab is made, one for open activities and one
 * for those still to come. Both compose themselves once in OnAwake, from the activity's config and
 * state, and only their clocks go on reading the controller. A change of state therefore shows
 * when the tab creates the cards again. Taps lead to the activity's own screen or to its
 * explanation.
 */
using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities.Looks;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Activities.Hub;

/// <summary>The card of an open activity on the events tab: its scene, its name and the time left. A tap opens the activity's screen.</summary>
public sealed class ActivityCard(
    IMetaGameActivityController activity,
    Func<IEnumerable<ActivityCardFoot>> createFeet,
    ClockPill clock,
    DateTimeService dateTime,
    Screens screens,
    LocalizationManager texts) : Behaviour
{
    private readonly PointerArea _area = new();

    protected override void OnAwake()
    {
        var (config, size) = (activity.Config, Rect.Size);
        // Creates the feet and keeps the first that names this very activity. A completed activity
        // gets none, so its card has the full height for the scene.
        var foot = activity.IsCompleted ? null : createFeet().FirstOrDefault(foot => foot.Activity == activity);
        // The tab makes its large card 404 high and the others 316, so this limit has to stay
        // between the two.
        var isLarge = size.Y > 350;
        _area.Clicked += Open;
        // The tab finds a card by this name when it scrolls to an activity, so it has to be the
        // config's id.
        Object.Name = config.Id;
        Object.Add(_area);
        Object.Add(new Visual(new ActivityCardLook(config.Id, texts.GetLocalization(config.NameLocalizationKey).ToUpper(texts))
        {
            IsOver = activity.IsCompleted,
            Foot = isLarge ? 0 : foot?.Height ?? 0,
        }));
        // On a small card the foot takes its height from the picture: at a height of 316, the
        // picture measures about 202 without a foot, and about 164 with a foot of 60. A large card
        // ignores the foot and gives the picture about 137.
        var picture = isLarge ? size.Y * 0.34f : (size.Y - (foot?.Height ?? 0)) * 0.64f;
        // The factor for x places the picture's centre, in the middle of a large card and right of
        // it on a small one. The factor for y places its top edge.
        Object.Add(new SceneObject("Picture", Rect.At(size.X * (isLarge ? 0.5f : 0.72f) - picture / 2, size.Y * (isLarge ? 0.28f : 0.08f), picture, picture))
        {
            new Picture(activity.Picture) { Floats = !activity.IsCompleted },
        });
        Object.Add(new SceneObject("Info", Rect.At(22, 20, 64, 58))
        {
            new Button(ButtonLook.Info with { Lip = 7, Radius = 18 }, Explain),
        });
        AddClock();
        if (activity.IsCompleted) Object.Add(Parts.Picture(Rect.At(336, 12, 72, 72), "ui/check"));
        if (foot is not null) Object.Add(new SceneObject("Foot", Rect.Bottom(foot.Height, y: 18, sides: 22)) { foot });
        Object.Add(new SceneObject("News", Rect.Fill(6, 6, 6, 6)) { new NewsMarker(activity) });
    }

    private void AddClock()
    {
        // The delegate chooses anew at each reading, so the clock changes to the player's own time
        // once he takes part.
        clock.Until = () => dateTime.Now + (activity.IsParticipates ? activity.BeforeParticipatesEndTime : activity.BeforeActivityEndTime);
        Object.Add(new SceneObject("Time left", Rect.At(98, 23, 228, 50)) { clock });
    }

    /// <summary>Opens the activity's screen, or only the explanation if the player has completed the activity.</summary>
    private void Open()
    {
        if (activity.IsCompleted) Explain();
        else Forget(activity.Open(screens));
    }

    private void Explain() => screens.Open<ImageInfoScreen>(screen => screen.Initialize(activity));
}

/// <summary>The card of an activity that starts later, or for which the player's rank is too low.</summary>
public sealed class ComingActivityCard(
    IMetaGameActivityController activity, Countdown countdown, DateTimeService dateTime, Screens screens, LocalizationManager texts) : Behaviour
{
    private readonly PointerArea _area = new();

    protected override void OnAwake()
    {
        var config = activity.Config;
        _area.Clicked += Explain;
        // The tab scrolls to an activity that isn't open yet by looking for this name.
        Object.Name = config.Id;
        Object.Add(_area);
        Object.Add(new Visual(new ComingCardLook(activity.Picture, texts.GetLocalization(config.NameLocalizationKey).ToUpper(texts), activity.IsAccessible)));
        // Chosen once: the countdown is used only if the rank is high enough, otherwise the card
        // names the rank it needs. The tab builds the card again when IsAccessible changes.
        if (activity.IsAccessible)
        {
            countdown.Until = () => dateTime.Now + activity.BeforeActivityStartTime;
            Object.Add(Parts.Sentence(
                Rect.At(4, 227, 132, 50),
                texts.GetLocalization("STARTS_IN", "Ui"),
                Lettering.Plain(28, Palette.SoftText) with { LineHeight = 0.9f },
                TextAlign.Right));
            Object.Add(new SceneObject("Countdown", Rect.At(144, 232, 178, 40)) { countdown });
        }
        else Object.Add(Parts.Sentence(
            Rect.At(14, 214, 300, 66), texts.OpensAtRank(config.RankAccess), Lettering.Loud(28, Palette.YellowText) with { LineHeight = 1 }));
    }

    private void Explain() => screens.Open<ImageInfoScreen>(screen => screen.Initialize(activity));
}
