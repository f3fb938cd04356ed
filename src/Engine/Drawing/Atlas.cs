using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// An image that holds many small artworks, so that hundreds of sprites are drawn with a few calls. Its owner, such as a battle, has to
/// dispose of it.
/// </summary>
public sealed class Atlas : IDisposable
{
    private readonly Dictionary<Artwork, Sprite> _byArtwork = [];
    private readonly List<Sprite> _sprites = [];
    private AtlasSheet? _sheet, _next;
    private int _placed, _turn;

    /// <summary>The scale at which the sprites are painted, in pixels per canvas unit.</summary>
    internal float Scale { get; private set; }

    /// <summary>The sprite of an artwork. If it is a new one, it is painted and added to the image later.</summary>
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

    /// <summary>The image with all sprites that were asked for until now, apart from those that aren't painted yet.</summary>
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
            if (painter.IsPreparing)
            {
                _next.Fill(_sprites, painter);
                return _next.Image;
            }
            _sheet.Dispose();
            Show(_next);
            _next = null;
        }
        // Only once in each drawing: an image that was already drawn with would be copied before another sprite is added.
        if (_turn == painter.Turn) return _sheet.Image;
        _turn = painter.Turn;
        _sheet.Fill(_sprites, painter);
        for (; _placed < _sheet.Places.Count; _placed++) (_sprites[_placed].Source, _sprites[_placed].Origin) = _sheet.Places[_placed];
        return _sheet.Image;
    }

    /// <summary>
    /// Reports sprites as missing that were asked for since the last call of <see cref="Image"/>, so that the frame is drawn again.
    /// </summary>
    internal void Check(Painter painter)
    {
        if (_placed < _sprites.Count) _sheet!.Miss(_sprites, painter);
    }

    private void Show(AtlasSheet sheet) => (_sheet, Scale, _placed, _turn) = (sheet, sheet.Scale, 0, 0);
}
