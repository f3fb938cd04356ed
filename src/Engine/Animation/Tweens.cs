using Corvane.Engine.Frame;

namespace Corvane.Engine.Animation;

/// <summary>Plays tweens in game time. A tween stops when its owner has ended.</summary>
public sealed class Tweens(Errors errors)
{
    private readonly List<(Tween Tween, ILifetime? Owner)> _playing = [];

    /// <summary>Starts a tween. Its first moment is shown at once, the next one in the next animation step.</summary>
    public T Play<T>(T tween, ILifetime? owner = null) where T : Tween
    {
        tween.Start();
        _playing.Add((tween, owner));
        return tween;
    }

    internal void Advance(float deltaTime)
    {
        // Tweens that are started by a callback wait for the next frame.
        var (count, kept) = (_playing.Count, 0);
        for (var i = 0; i < count; i++)
        {
            var (tween, owner) = _playing[i];
            if (owner is { IsAlive: false }) tween.Stop();
            try
            {
                tween.Advance(deltaTime);
            }
            catch (Exception exception) when (!errors.Rethrows)
            {
                tween.Stop();
                errors.Report("Tween", exception);
            }
            if (tween.IsPlaying) _playing[kept++] = (tween, owner);
        }
        _playing.RemoveRange(kept, count - kept);
    }
}
