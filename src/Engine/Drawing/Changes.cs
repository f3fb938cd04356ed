using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Notes what a frame shows, and finds the places where it looks different from the one before.</summary>
internal sealed class Changes
{
    /// <summary>Each place is drawn by itself, which takes as long as so many pixels.</summary>
    private const int MostPlaces = 8, Spare = 16_000;

    /// <summary>How far the same thing is looked for if another one came or went in front of it.</summary>
    private const int LookAhead = 48;

    /// <summary>Looks different in each frame.</summary>
    public static readonly object Live = new();

    /// <summary>After so many frames in which most of the picture changed, so many are drawn as a whole.</summary>
    private const int FramesUntilLively = 12, LivelyFrames = 30;

    private readonly List<SKRectI> _places = new(MostPlaces);
    private List<Stroke> _last = [], _now = [];
    private int _lively, _livelyLeft;

    /// <summary>Nothing is known of the last frame.</summary>
    private bool _isNew = true;

    /// <summary>To be asked once a frame. In a battle, say, nearly all changes all the time: to find out where would only take longer.</summary>
    public bool AreWorthFinding() => --_livelyLeft < 0;

    /// <summary>A frame was drawn that nobody noted.</summary>
    public void Forget() => _isNew = true;

    public void Begin() => _now.Clear();

    /// <param name="what">Looks the same as long as the rest is the same.</param>
    /// <param name="field">All that it covers, in units of its own.</param>
    /// <param name="clip">What of the surface it can reach.</param>
    public void Add(object what, in SKRect field, in Matrix3x2 toPixels, SKColor colour, in SKRectI clip)
    {
        var place = SKRectI.Intersect(Cover(field, toPixels), clip);
        if (!place.IsEmpty) _now.Add(new(what, field, toPixels, colour, place));
    }

    /// <summary>The frame is over: where it has to be drawn.</summary>
    public IReadOnlyList<SKRectI> Find(SKRectI whole)
    {
        _places.Clear();
        if (_isNew)
        {
            _places.Add(whole);
            _isNew = false;
            (_last, _now) = (_now, _last);
            return _places;
        }
        var last = CollectionsMarshal.AsSpan(_last);
        var now = CollectionsMarshal.AsSpan(_now);
        while (last.Length > 0 || now.Length > 0)
        {
            var (gone, come) = FindSame(last, now);
            foreach (ref readonly var stroke in last[..gone]) Add(stroke.Place);
            foreach (ref readonly var stroke in now[..come]) Add(stroke.Place);
            last = last[gone..];
            now = now[come..];
            if (last.Length == 0 || now.Length == 0) continue;
            if (!last[0].IsLike(now[0]))
            {
                Add(last[0].Place);
                Add(now[0].Place);
            }
            last = last[1..];
            now = now[1..];
        }
        (_last, _now) = (_now, _last);
        var changed = 0L;
        foreach (var place in _places) changed += Size(place);
        _lively = changed * 2 > Size(whole) ? _lively + 1 : 0;
        if (_lively >= FramesUntilLively) _livelyLeft = LivelyFrames;
        return _places;
    }

    /// <summary>How much went and came before both go on with the same thing.</summary>
    private static (int Gone, int Come) FindSame(ReadOnlySpan<Stroke> last, ReadOnlySpan<Stroke> now)
    {
        if (last.Length == 0 || now.Length == 0) return (last.Length, now.Length);
        for (var i = 0; i < LookAhead; i++)
        {
            if (i < last.Length && last[i].What == now[0].What) return (i, 0);
            if (i < now.Length && now[i].What == last[0].What) return (0, i);
        }
        return (1, 1);
    }

    private static SKRectI Cover(in SKRect field, in Matrix3x2 toPixels)
    {
        var centre = Vector2.Transform(new(field.MidX, field.MidY), toPixels);
        var (width, height) = (field.Width / 2, field.Height / 2);
        var reach = new Vector2(
            Math.Abs(toPixels.M11) * width + Math.Abs(toPixels.M21) * height,
            Math.Abs(toPixels.M12) * width + Math.Abs(toPixels.M22) * height);
        // One pixel more, into which edges are smoothed.
        var (start, end) = (centre - reach - Vector2.One, centre + reach + Vector2.One);
        return new((int)MathF.Floor(start.X), (int)MathF.Floor(start.Y), (int)MathF.Ceiling(end.X), (int)MathF.Ceiling(end.Y));
    }

    /// <summary>Joins places where that takes fewest pixels more.</summary>
    private void Add(SKRectI place)
    {
        while (true)
        {
            var (best, least) = (-1, _places.Count < MostPlaces ? Spare : long.MaxValue);
            for (var i = 0; i < _places.Count; i++)
            {
                var more = Size(SKRectI.Union(_places[i], place)) - Size(_places[i]) - Size(place);
                if (more < least) (best, least) = (i, more);
            }
            if (best < 0) break;
            place = SKRectI.Union(_places[best], place);
            _places.RemoveAt(best);
        }
        _places.Add(place);
    }

    private static long Size(SKRectI place) => (long)place.Width * place.Height;

    private readonly record struct Stroke(object What, SKRect Field, Matrix3x2 ToPixels, SKColor Colour, SKRectI Place)
    {
        public bool IsLike(in Stroke other) =>
            What == other.What && What != Live && ToPixels == other.ToPixels && Colour == other.Colour && Place == other.Place && Field == other.Field;
    }
}
