/*
 * Offers the rating popup as a piece of menu news and handles the answer. RateUsNews is due when
 * the controller allows it, and its Show opens the screen. The screen reports itself as shown when
 * it starts, and passes the chosen stars to the controller when the button is pressed.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu.Flow;
using Corvane.Services;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Profile;

/// <summary>Opens the popup that asks the player to rate the game.</summary>
public sealed class RateUsNews(RateUsController rating, Screens screens) : IMenuNews
{
    public int Order => 98;

    public bool IsInvitation => true;

    public bool IsDue => rating.CanShow;

    public Task Show() => screens.ShowScreenOnMainLayer<RateUsScreen>();
}

/// <summary>
/// A popup in which the player rates the game with one to five stars. With five, it opens the web page where ratings are published.
/// </summary>
public sealed class RateUsScreen(RateUsController rating, ServiceSettings settings) : FramedPopup(860, 960)
{
    private const int Stars = 5;

    private readonly Picture[] _stars = new Picture[Stars];
    /// <summary>
    /// The stars start without a filter, so all look chosen, and pressing the button without
    /// touching them answers 5.
    /// </summary>
    private int _chosen = Stars;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("RATE_TITLE"), Palette.Orange);
        yield return new("Friends", Rect.At(20, 20, 820, 440))
        {
            new Visual(new FlatLook(new(Palette.Rgb(0x8FE0FF), Palette.Rgb(0x2F7BE8))) { Radius = 44 }),
            Parts.Picture(Rect.At(60, 150, 250, 250), "towers/24-cop"),
            Parts.Picture(Rect.At(500, 150, 250, 250), "towers/43-clown"),
            new SceneObject("Hero", Rect.At(240, 70, 340, 340)) { new Picture("towers/21-electrician") { Floats = true } },
        };
        for (var i = 0; i < Stars; i++) yield return Star(i);
        yield return Parts.Button(Rect.At(50, 760, 760, 140), new(Text("RATE_BUTTON").ToUpper(Texts)) { Lip = 14 }, Rate);
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Noted at the start and not with the answer, so the days until the next question also
        // count for a player who leaves without rating.
        rating.Showed();
    }

    private SceneObject Star(int index)
    {
        _stars[index] = new("ui/star");
        // The parameter gives each star's tap its own number. A lambda over the loop's variable i
        // would see its final value instead.
        return new($"Star {index + 1}", Rect.At(55 + index * 150, 520, 150, 150)) { new PointerArea(() => Choose(index + 1)), _stars[index] };
    }

    private void Choose(int stars)
    {
        _chosen = stars;
        // With 3 stars, the indexes 0 to 2 lose the filter and 3 and 4 get it.
        for (var i = 0; i < Stars; i++) _stars[i].Filter = i < stars ? null : Filters.NotFound;
        _stars[stars - 1].Object.Pop();
    }

    private void Rate()
    {
        // The answer is saved for any number of stars, before the page is opened.
        rating.Answered(_chosen);
        if (_chosen == Stars && settings.RateAddress is { } page) Window.OpenPage(page);
        Close();
        Screens.Open<NoticeScreen>(notice => notice.Initialize(Text("RATE_TITLE"), Text("RATE_THANKS")));
    }
}
