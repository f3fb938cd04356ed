using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Tests.Playing;
using SkiaSharp;
using Screen = Corvane.Ui.Screen;

namespace Corvane.Tests.Ui;

/// <summary>
/// Reads what is written on the screen, and finds the texts that something lies on. It paints no picture of the screen, and so takes no
/// time.
/// </summary>
public sealed class SeenTexts : IDisposable
{
    private const float Hidden = 0.08f;

    /// <summary>What is crossed out can still be read.</summary>
    private const float Stroke = 5;

    /// <summary>For what is painted in spite of all, as nobody sees it.</summary>
    private const float Coarse = 0.05f;

    /// <param name="Part">Lists slide below what stands on the page, so only things of the same part must keep apart.</param>
    private sealed record Line(string Text, SKRect Place, SceneObject Part);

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

    /// <summary>A text that was not seen before.</summary>
    public event Action<DrawnText>? Found;

    /// <returns>Texts that can't be read as a whole, with what hides them.</returns>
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

    /// <summary>Other threads paint letters, too: those of the numbers that fly by.</summary>
    private void Note(DrawnText text)
    {
        if (Environment.CurrentManagedThreadId == _thread) _drawn.Add(text);
    }

    private static Surface SurfaceOf(SKCanvas canvas) => new(canvas, (int)Stage.CanvasSize.X, (int)Stage.CanvasSize.Y, SKColorType.Bgra8888, null);

    /// <summary>In the order of the game's own pictures.</summary>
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

    private void Add(DrawnText text, SKMatrix matrix)
    {
        foreach (var line in text.Lines)
            if (line.Width > 0 && matrix.MapRect(line) is var place && ((SKRect)_screen.DeviceClipBounds).Contains(place))
                _lines.Add(new(text.Text, place, _part));
    }

    /// <summary>What is written on an artwork, and where.</summary>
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
