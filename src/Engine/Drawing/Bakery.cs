namespace Corvane.Engine.Drawing;

/// <summary>Keeps the images of artworks, as sharp as the screen shows them. Those that were not seen for longest make room for new ones.</summary>
internal sealed class Bakery(Assets assets)
{
    /// <summary>Pixels of all images, as a multiple of the window's. A page with a popup and what lies below takes about four.</summary>
    private const int MostScreens = 8, Least = 1 << 20;

    /// <summary>Pixels for one unit of a soft ground: to software OpenGL, reading a large image is most of the work.</summary>
    private const float MostForSoft = 0.25f;

    private readonly Dictionary<(Artwork Artwork, float Scale), Baked> _baked = [];
    private Surface? _surface;
    private int _frame, _kept, _room, _fonts;

    /// <summary>They paint while the game goes on. Without any, each artwork is painted as it is drawn for the first time.</summary>
    public TaskScheduler? Helpers { get; set; }

    public FrameBudget Budget { get; } = new();

    public bool IsFull => _kept > _room;

    public void NextFrame(Surface surface)
    {
        _frame++;
        _room = Least + MostScreens * surface.Width * surface.Height;
        Budget.Begin();
    }

    /// <summary>Images of another graphics context, or with the letters of another language, are of no use.</summary>
    public void Use(Surface surface)
    {
        if (_surface is not null && !surface.IsLike(_surface) || _fonts != assets.Fonts.Version) Clear();
        (_surface, _fonts) = (surface, assets.Fonts.Version);
    }

    public PaintOrder Order(Artwork artwork, float scale) => new(_surface!, assets, artwork, scale, Helpers);

    public Baked? Find(Artwork artwork, float scale)
    {
        if (_baked.TryGetValue((artwork, Fit(artwork, scale)), out var baked)) baked.LastFrame = _frame;
        return baked;
    }

    public Baked Add(Artwork artwork, float scale)
    {
        scale = Fit(artwork, scale);
        return _baked[(artwork, scale)] = new(Order(artwork, scale), scale) { LastFrame = _frame };
    }

    /// <param name="isSeen">What nobody sees yet may have to wait for another frame.</param>
    /// <returns>Whether it is ready to be drawn with.</returns>
    public bool TryFinish(Baked baked, bool isSeen)
    {
        if (!baked.Order.IsPainted || !isSeen && !Budget.Allows(baked.Pixels)) return false;
        baked.Finish(_surface!);
        _kept += baked.Pixels;
        return true;
    }

    /// <summary>
    /// To be called right after all that is in use was drawn, be it seen or hidden: that stays, like what was got ready for another window
    /// since the last frame.
    /// </summary>
    public void MakeRoom()
    {
        foreach (var (key, baked) in _baked.Where(entry => entry.Value.LastFrame < _frame - 1).OrderBy(static entry => entry.Value.LastFrame).ToArray())
        {
            if (baked.Image is not null)
            {
                if (!IsFull) continue;
                _kept -= baked.Pixels;
            }
            baked.Dispose();
            _baked.Remove(key);
        }
    }

    private static float Fit(Artwork artwork, float scale) => artwork.IsSoftGround ? Math.Min(scale, MostForSoft) : scale;

    public void Clear()
    {
        foreach (var baked in _baked.Values) baked.Dispose();
        _baked.Clear();
        _kept = 0;
    }
}
