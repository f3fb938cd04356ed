/*
 * Plays a popup's exit as one sequence of moves and scales, beside an optional background fade.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>The exit of a popup: it falls out downwards, and the background behind it clears, if given.</summary>
public sealed class ScreenDisappearanceAnimation(SceneObject popup, SceneObject? background)
{
    public async Task Animate()
    {
        // All moves are offsets from this position, so an entrance must have ended or been stopped
        // before.
        var rest = popup.Rect!.Position;
        // Scales to 1 first, because a stopped entrance restores only the position.
        var fall = popup.Play(new Sequence()
            .Then(popup.ScaleTo(1, 0))
            .Then(popup.MoveTo(rest + new Vector2(0, 16.6554f), 0.1333333f), popup.ScaleTo(new Vector2(1.035f, 0.96021f), 0.1333333f))
            .Then(popup.MoveTo(rest - new Vector2(0, 112.6452f), 0.0333333f), popup.ScaleTo(1.025926f, 0.0333333f))
            .Then(popup.MoveTo(rest - new Vector2(0, 893.393f), 0.0666667f), popup.ScaleTo(new Vector2(1, 1.2f), 0.0666667f))
            .Then(popup.MoveTo(rest - new Vector2(0, 2500), 0.15f)));

        // The fade's 0.5 s outlasts the fall's 0.38 s, so awaiting it covers both.
        if (background is null) await fall.WhenDone();
        else await background.Play(background.FadeTo(0, 0.5f, Ease.OutQuad)).WhenDone();
    }
}
