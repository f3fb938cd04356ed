namespace Corvane.Engine.Animation;

/// <summary>A tween that plays other tweens and calls callbacks: one after another, at the same time, or at set times.</summary>
public sealed class Sequence() : Tween(0)
{
    private const float BeforeStart = -1;

    private readonly record struct Part(float Start, Tween? Tween, Action? Call)
    {
        public float End => Start + (Tween?.TotalDuration ?? 0);
    }

    private readonly List<Part> _parts = [];
    private float _position = BeforeStart;

    /// <summary>
    /// The time of the first callback, in seconds from the start; null if there is none. In an attack's clip, that is when the shot is
    /// fired.
    /// </summary>
    public float? FirstCall => _parts.FindIndex(static part => part.Call is not null) is >= 0 and var index ? _parts[index].Start : null;

    /// <summary>Adds tweens that start together, after the end of everything that was added before.</summary>
    public Sequence Then(params ReadOnlySpan<Tween> tweens)
    {
        var start = Duration;
        foreach (var tween in tweens) At(start, tween);
        return this;
    }

    /// <summary>Adds a callback that is called after the end of everything that was added before.</summary>
    public Sequence Then(Action call) => At(Duration, call);

    /// <summary>Adds a pause before whatever is added next.</summary>
    public Sequence Wait(float seconds)
    {
        Duration += seconds;
        return this;
    }

    /// <summary>Adds a tween that starts at a time, in seconds from the start of the sequence.</summary>
    public Sequence At(float time, Tween tween) => Add(new(time, tween, null));

    /// <summary>Adds a callback that is called at a time, in seconds from the start of the sequence.</summary>
    public Sequence At(float time, Action call) => Add(new(time, null, call));

    internal override void Forget()
    {
        base.Forget();
        _position = BeforeStart;
        foreach (var part in _parts) part.Tween?.Forget();
    }

    protected override void Show(float time)
    {
        // Set before the callbacks run, so that one that throws an exception isn't called again.
        var before = _position;
        _position = time;
        if (time >= before) GoForward(before, time);
        else GoBack(before, time);
    }

    protected override void Undo()
    {
        GoBack(_position, BeforeStart);
        _position = BeforeStart;
    }

    private Sequence Add(Part part)
    {
        var index = _parts.Count;
        while (index > 0 && _parts[index - 1].Start > part.Start) index--;
        _parts.Insert(index, part);
        Duration = Math.Max(Duration, part.End);
        return this;
    }

    private void GoForward(float before, float time)
    {
        foreach (var part in _parts)
        {
            if (part.Start > time) break;
            if (part.Start > before) part.Call?.Invoke();
            if (part.Start > before || part.End > before) part.Tween?.GoTo(time - part.Start);
        }
    }

    private void GoBack(float before, float time)
    {
        for (var i = _parts.Count - 1; i >= 0; i--)
        {
            var part = _parts[i];
            if (part.Start > before || part.End <= time) continue;
            if (part.Start > time) part.Tween?.Rewind();
            else part.Tween?.GoTo(time - part.Start);
        }
    }
}
