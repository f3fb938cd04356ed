using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Notes everything that is drawn in a frame, and finds the places that look different from the last one.</summary>
internal sealed class Changes
{
    /// <summary>The most places that are drawn separately, and the number of pixels that take as long to draw as one place more.</summary>
    private const int MostPlaces = 8, Spare = 16_000;

    /// <summary>How many later strokes are searched for one that was also in the last frame, if others were added or removed before it.</summary>
    private const int LookAhead = 48;

    /// <summary>Stands for something that looks different in each frame.</summary>
    public static readonly object Live = new();

    /// <summary>
    /// After how many frames in a row in which most of the picture has changed the comparison is given up, and for how many frames.
    /// </summary>
    private const int FramesUntilLively = 12, LivelyFrames = 30;

    private readonly List<SKRectI> _places = new(MostPlaces);
    private List<Stroke> _last = [], _now = [];
    private int _lively, _livelyLeft;

    /// <summary>Whether nothing is known of the last frame, so that all of this one has to be drawn.</summary>
    private bool _isNew = true;

    /// <summary>
    /// Whether to look for changes in this frame. If nearly everything changes all the time, as in a battle, it is faster to draw all of
    /// it. Called once a frame.
    /// </summary>
    public bool AreWorthFinding() => --_livelyLeft < 0;

    /// <summary>Must be called after a frame that was drawn without noting what it shows.</summary>
    public void Forget() => _isNew = true;

    public void Begin() => _now.Clear();

    /// <summary>Notes something that is drawn in this frame.</summary>
    /// <param name="what">Identifies what is drawn. If this and all other arguments are the same as in the last frame, so is the look.</param>
    /// <param name="field">The rectangle that is covered, in units of its own.</param>
    /// <param name="clip">The part of the surface that can be drawn on at the moment, in pixels.</param>
    public void Add(object what, in SKRect field, in Matrix3x2 toPixels, SKColor colour, in SKRectI clip)
    {
        var place = SKRectI.Intersect(Cover(field, toPixels), clip);
        if (!place.IsEmpty) _now.Add(new(what, field, toPixels, colour, place));
    }

    /// <summary>Ends the frame and returns the places that have to be drawn again, in pixels.</summary>
    /// <param name="whole">The whole picture.</param>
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

    /// <summary>How many strokes were removed and how many added before both frames go on with the same one.</summary>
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
        // One pixel more on each side, into which edges are smoothed.
        var (start, end) = (centre - reach - Vector2.One, centre + reach + Vector2.One);
        return new((int)MathF.Floor(start.X), (int)MathF.Floor(start.Y), (int)MathF.Ceiling(end.X), (int)MathF.Ceiling(end.Y));
    }

    /// <summary>Adds a place that has to be drawn. If that costs few additional pixels, it is joined with another one.</summary>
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

    /// <summary>Something that was drawn in a frame, and everything that decides how it looks.</summary>
    private readonly record struct Stroke(object What, SKRect Field, Matrix3x2 ToPixels, SKColor Colour, SKRectI Place)
    {
        public bool IsLike(in Stroke other) =>
            What == other.What && What != Live && ToPixels == other.ToPixels && Colour == other.Colour && Place == other.Place && Field == other.Field;
    }
}
