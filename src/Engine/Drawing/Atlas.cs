using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// Many small artworks on one image, so that hundreds of them are drawn in a few strokes. Each belongs to whoever
/// draws with it, and ends with it.
/// </summary>
public sealed class Atlas : IDisposable
{
    private readonly Dictionary<Artwork, Sprite> _byArtwork = [];
    private readonly List<Sprite> _sprites = [];
    private AtlasSheet? _sheet, _next;
    private int _placed, _turn;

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
        (_sheet, _next) = (null, null);
    }

    /// <summary>The image with all that was asked for until now.</summary>
    internal SKImage Image(Painter painter)
    {
        if (_sheet?.Suits(painter.Surface) == false) Dispose();
        if (_sheet is null) Show(new(painter.Surface, painter.Scale));
        if (_sheet!.Scale != painter.Scale)
        {
            if (_next?.Scale != painter.Scale)
            {
                _next?.Dispose();
                _next = _sheet.CreateNext(painter.Surface, painter.Scale);
            }
            if (painter.IsAhead)
            {
                _next.Fill(_sprites, painter);
                return _next.Image;
            }
            _sheet.Dispose();
            Show(_next);
            _next = null;
        }
        // Once is enough: whoever has drawn with the image would make it be copied.
        if (_turn == painter.Turn) return _sheet.Image;
        _turn = painter.Turn;
        _sheet.Fill(_sprites, painter);
        for (; _placed < _sheet.Places.Count; _placed++) (_sprites[_placed].Source, _sprites[_placed].Origin) = _sheet.Places[_placed];
        return _sheet.Image;
    }

    /// <summary>What was asked for since then has no place yet.</summary>
    internal void Check(Painter painter)
    {
        if (_placed < _sprites.Count) _sheet!.Order(_sprites, painter);
    }

    private void Show(AtlasSheet sheet) => (_sheet, Scale, _placed, _turn) = (sheet, sheet.Scale, 0, 0);
}
