using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>The entrance of a popup: it drops in from above and bounces, while the background behind it darkens.</summary>
public sealed class ScreenAppearanceAnimation(SceneObject popup, SceneObject background)
{
    private readonly Vector2 _rest = popup.Rect!.Position;
    private Tween? _drop;

    public bool IsPlaying => _drop is { IsPlaying: true };

    /// <summary>Stops the entrance and puts the popup in its final place at once.</summary>
    public void Stop()
    {
        if (!IsPlaying) return;
        _drop!.Stop();
        popup.Rect!.Position = _rest;
    }

    /// <summary>Plays the entrance. The task ends when the popup stands; the background may still be getting darker.</summary>
    /// <param name="onStarted">Called when the popup is above the canvas and begins to drop.</param>
    public async Task Animate(Action? onStarted = null)
    {
        var drop = new Sequence()
            .Then(popup.MoveTo(new(0, 2500), 0), popup.ScaleTo(new Vector2(0.9f, 1.1f), 0))
            .Then(() => onStarted?.Invoke())
            .Then(popup.MoveTo(_rest - new Vector2(0, 45), 0.25f), popup.ScaleTo(new Vector2(1.078935f, 0.860495f), 0.25f))
            .Then(popup.MoveTo(_rest + new Vector2(0, 17), 0.1166667f), popup.ScaleTo(new Vector2(0.9762726f, 0.9936393f), 0.1166667f))
            .Then(popup.MoveTo(_rest - new Vector2(0, 7.8f), 0.1166667f), popup.ScaleTo(new Vector2(1.017225f, 0.9884773f), 0.1166667f))
            .Then(popup.MoveTo(_rest, 0.2333333f), popup.ScaleTo(1, 0.2333333f));

        background.Play(background.FadeTo(Backdrop.Full, 0.3f, Ease.OutQuad));
        await (_drop = popup.Play(drop)).WhenDone();
    }
}
