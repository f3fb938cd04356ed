using Corvane.Engine.Frame;

namespace Corvane.Engine.Animation;

/// <summary>Plays tweens in game time, each until its end or its owner's.</summary>
public sealed class Tweens(Errors errors)
{
    private readonly List<(Tween Tween, ILifetime? Owner)> _playing = [];

    /// <summary>Shows the tween's first moment at once and the others from the next animation step on.</summary>
    public T Play<T>(T tween, ILifetime? owner = null) where T : Tween
    {
        tween.Start();
        _playing.Add((tween, owner));
        return tween;
    }

    internal void Advance(float deltaTime)
    {
        // What a callback starts waits for the next frame.
        var (count, kept) = (_playing.Count, 0);
        for (var i = 0; i < count; i++)
        {
            var (tween, owner) = _playing[i];
            if (owner is { IsAlive: false }) tween.Stop();
            try
            {
                tween.Advance(deltaTime);
            }
            catch (Exception exception) when (!errors.ThrowOn)
            {
                tween.Stop();
                errors.Report("Tween", exception);
            }
            if (tween.IsPlaying) _playing[kept++] = (tween, owner);
        }
        _playing.RemoveRange(kept, count - kept);
    }
}
