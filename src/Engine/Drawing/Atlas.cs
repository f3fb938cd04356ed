using System.Diagnostics;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// Many small artworks on one image, so that hundreds of them are drawn in a few strokes. Each belongs to whoever
/// draws with it, and ends with it.
/// </summary>
public sealed class Atlas(Assets assets) : IDisposable
{
    private readonly Dictionary<Artwork, Sprite> _byArtwork = [];
    private readonly List<Sprite> _sprites = [];
    private AtlasSheet? _sheet, _next;
    private int _placed, _filledIn;

    /// <summary>Pixels for one unit.</summary>
    internal float Scale { get; private set; }

    public Sprite Get(Artwork artwork)
    {
        if (!_byArtwork.TryGetValue(artwork, out var sprite)) _sprites.Add(_byArtwork[artwork] = sprite = new(artwork));
        return sprite;
    }

    public void Dispose()
    {
        _sheet?.Dispose();
        _next?.Dispose();
        (_sheet, _next, _filledIn) = (null, null, 0);
    }

    /// <summary>The image with all that was asked for and that there was time to paint.</summary>
    internal SKImage Image(Painter painter)
    {
        if (_sheet?.Suits(painter.Surface) == false) Dispose();
        if (_sheet is null) Show(new(painter.Surface, painter.Scale));
        if (_filledIn != painter.Frame || painter.Haste == Haste.All) Fill(painter);
        painter.IsBehind |= (_next ?? _sheet)!.Places.Count < _sprites.Count;
        return _sheet!.Image;
    }

    /// <summary>At a frame's start, if it was drawn with in the last one: later, all that is drawn until then would have to be finished first.</summary>
    internal void Fill(Painter painter)
    {
        if (_sheet is null) return;
        painter.FillNext(this);
        var coming = painter.ComingScale;
        if (_next?.Scale != coming) Replace(_sheet.Scale == coming ? null : _sheet.CreateNext(painter.Surface, coming));
        Fill(_sheet, painter);
        if (_next is not null)
        {
            Fill(_next, painter);
            // Finished before the frame goes on.
            _ = _next.Image;
        }
        // The old image does until the new one is whole and its size has come.
        if (_next?.Places.Count == _sprites.Count && coming == painter.Scale)
        {
            _sheet.Dispose();
            Show(_next);
            _next = null;
        }
        for (; _placed < _sheet!.Places.Count; _placed++) (_sprites[_placed].Source, _sprites[_placed].Origin) = _sheet.Places[_placed];
        _filledIn = painter.Frame;
    }

    private void Show(AtlasSheet sheet) => (_sheet, Scale, _placed) = (sheet, sheet.Scale, 0);

    private void Replace(AtlasSheet? next)
    {
        _next?.Dispose();
        _next = next;
    }

    private void Fill(AtlasSheet sheet, Painter painter)
    {
        while (sheet.Places.Count < _sprites.Count)
        {
            var start = Stopwatch.GetTimestamp();
            var isSeen = sheet == _sheet;
            var isAdded = sheet.AddNext(_sprites, assets, isSeen && painter.Haste == Haste.All ? TimeSpan.MaxValue : painter.TimeForNew, waits: isSeen);
            painter.CountNew(Stopwatch.GetElapsedTime(start));
            if (!isAdded) return;
        }
    }
}
