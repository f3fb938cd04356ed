using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Tests.Playing;
using SkiaSharp;
using Screen = Corvane.Ui.Screen;

namespace Corvane.Tests.Ui;

/// <summary>
/// Reads the texts on the screen, and finds those that something covers. That takes little time, since no picture of the screen is
/// painted.
/// </summary>
public sealed class SeenTexts : IDisposable
{
    /// <summary>The share of a line of text that has to be covered to count as a fault.</summary>
    private const float Hidden = 0.08f;

    /// <summary>The greatest height of a thing that counts as a line through a text. A text that is crossed out can still be read.</summary>
    private const float Stroke = 5;

    /// <summary>The scale at which the game's code paints here. It is small, since only the texts matter and nobody sees the rest.</summary>
    private const float Coarse = 0.05f;

    /// <summary>A line of a text on the screen.</summary>
    /// <param name="Part">
    /// The list or screen that holds the line. Only things of the same part must not cover it, since lists scroll below other things of their page.
    /// </param>
    private sealed record Line(string Text, SKRect Place, SceneObject Part);

    /// <summary>What was found out about an artwork when it was first seen: its bounds and the texts in it.</summary>
    private sealed record Known(SKRect Bounds, DrawnText[] Texts);

    private readonly SceneObject _root;
    private readonly Assets _assets;
    private readonly SKNoDrawCanvas _screen = new((int)Stage.CanvasSize.X, (int)Stage.CanvasSize.Y), _nowhere = new(1, 1);
    private readonly Painter _reader;
    private readonly Dictionary<Artwork, Known> _known = [];
    private readonly List<Line> _lines = [];
    private readonly List<DrawnText> _drawn = [];
    private readonly List<string> _covered = [];
    private readonly int _thread = Environment.CurrentManagedThreadId;
    private SceneObject _part;

    public SeenTexts(Player player)
    {
        (_root, _assets) = (player.Loop.Stage.Root, player.Loop.Stage.Assets);
        (_part, _reader) = (_root, new(_assets, Meet));
        _assets.Fonts.TextDrawn += Note;
    }

    /// <summary>Raised for each text that is seen for the first time.</summary>
    public event Action<DrawnText>? Found;

    /// <summary>Reads the screen as it is now. Returns a message for each text that is covered, with what covers it.</summary>
    public IReadOnlyList<string> Look()
    {
        _lines.Clear();
        _covered.Clear();
        _reader.Begin(SurfaceOf(_screen), Coarse);
        Draw(_root, 1);
        return [.. _covered];
    }

    public void Dispose()
    {
        _assets.Fonts.TextDrawn -= Note;
        _screen.Dispose();
        _nowhere.Dispose();
    }

    /// <summary>Remembers a text that was drawn. Texts of other threads are left out: they paint the numbers that fly past.</summary>
    private void Note(DrawnText text)
    {
        if (Environment.CurrentManagedThreadId == _thread) _drawn.Add(text);
    }

    private static Surface SurfaceOf(SKCanvas canvas) => new(canvas, (int)Stage.CanvasSize.X, (int)Stage.CanvasSize.Y, SKColorType.Bgra8888, null);

    /// <summary>Reads an object and its children, in the order in which the game draws them.</summary>
    private void Draw(SceneObject item, float alpha)
    {
        alpha *= item.Alpha;
        if (item.Rect is not { } rect || !item.ActiveInHierarchy || alpha <= 0) return;
        var (outer, matrix) = (_part, rect.ToRoot * new Matrix3x2(1, 0, 0, -1, 0, Stage.CanvasSize.Y));
        if (item.Clips || item.Parent?.Get<Screen>() is not null) _part = item;
        var place = new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
        foreach (var drawn in item.Behaviours.Where(static behaviour => behaviour.IsWorking).OfType<IDraw>())
        {
            var saves = _screen.Save();
            _screen.SetMatrix(place);
            _reader.Alpha = alpha;
            _drawn.Clear();
            drawn.Draw(_reader);
            foreach (var text in _drawn) Add(text, SKMatrix.Identity);
            _screen.RestoreToCount(saves);
        }
        var before = _screen.Save();
        _screen.SetMatrix(place);
        if (item.Clips) _screen.ClipRect(new(0, 0, rect.Width, rect.Height));
        foreach (var child in item.Children) Draw(child, alpha);
        _screen.RestoreToCount(before);
        _part = outer;
    }

    /// <summary>Called instead of painting an artwork: finds the lines behind it that it covers, and adds those that it has itself.</summary>
    private void Meet(Artwork artwork, Painter painter)
    {
        var (known, matrix) = (Know(artwork), _screen.TotalMatrix);
        var bounds = SKRect.Intersect(matrix.MapRect(known.Bounds), _screen.DeviceClipBounds);
        if (painter.Alpha > 0.5f && known.Bounds.Height > Stroke)
            foreach (var line in _lines)
                if (line.Part == _part && bounds.IntersectsWith(line.Place) && Stencil.Of(artwork, known.Bounds, _assets).Hide(line.Place, matrix) > Hidden)
                    _covered.Add($"{line.Text} lies under {(artwork as TextArt)?.Text ?? artwork.GetType().Name}");
        foreach (var text in known.Texts) Add(text, matrix);
    }

    /// <summary>Adds the lines of a text that are completely in sight.</summary>
    private void Add(DrawnText text, SKMatrix matrix)
    {
        foreach (var line in text.Lines)
            if (line.Width > 0 && matrix.MapRect(line) is var place && ((SKRect)_screen.DeviceClipBounds).Contains(place))
                _lines.Add(new(text.Text, place, _part));
    }

    /// <summary>Returns the bounds of an artwork and the texts in it. They are read only once.</summary>
    private Known Know(Artwork artwork)
    {
        if (_known.TryGetValue(artwork, out var known)) return known;
        var (before, saves) = (_drawn.Count, _nowhere.Save());
        var painter = new Painter(_assets, static (part, painter) => part.Paint(painter));
        painter.Begin(SurfaceOf(_nowhere), Coarse);
        artwork.Paint(painter);
        _nowhere.RestoreToCount(saves);
        known = _known[artwork] = new(artwork.Measure(_assets), [.. _drawn.Skip(before)]);
        _drawn.RemoveRange(before, _drawn.Count - before);
        foreach (var text in known.Texts) Found?.Invoke(text);
        return known;
    }
}
