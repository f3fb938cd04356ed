namespace Corvane.Engine.Drawing;

/// <summary>
/// Keeps the images of all artworks, each painted at the scale at which it is drawn. If there are too many, those that weren't needed for
/// longest are freed.
/// </summary>
internal sealed class ImageCache(Assets assets)
{
    /// <summary>
    /// How many pixels all images may have: a multiple of the window's pixels, and a fixed number more. A screen with an open popup needs
    /// about four times the window's.
    /// </summary>
    private const int MostScreens = 8, Least = 1 << 20;

    /// <summary>The greatest scale of the images of soft, opaque backgrounds. Reading a large image takes software OpenGL most of its time.</summary>
    private const float MostForSoft = 0.25f;

    private readonly Dictionary<(Artwork Artwork, float Scale), CachedImage> _images = [];
    private Surface? _surface;
    private int _frame, _kept, _room, _fonts;

    /// <summary>The threads that paint images while the game goes on. If null, each image is painted when it is first drawn.</summary>
    public TaskScheduler? Helpers { get; set; }

    public FrameBudget Budget { get; } = new();

    /// <summary>Whether the images have more pixels than they may.</summary>
    public bool IsFull => _kept > _room;

    public void NextFrame(Surface surface)
    {
        _frame++;
        _room = Least + MostScreens * surface.Width * surface.Height;
        Budget.Begin();
    }

    /// <summary>
    /// Sets the surface that is drawn on. All images are freed if they belong to another graphics context, or if the fonts have changed.
    /// </summary>
    public void Use(Surface surface)
    {
        if (_surface is not null && !surface.IsLike(_surface) || _fonts != assets.Fonts.Version) Clear();
        (_surface, _fonts) = (surface, assets.Fonts.Version);
    }

    /// <summary>Has an artwork painted for the caller, without keeping its image.</summary>
    public PaintOrder Order(Artwork artwork, float scale) => new(_surface!, assets, artwork, scale, Helpers);

    /// <summary>The image of an artwork, marked as needed in this frame; null if nobody has asked for it yet. It may not be ready.</summary>
    public CachedImage? Find(Artwork artwork, float scale)
    {
        if (_images.TryGetValue((artwork, Fit(artwork, scale)), out var cached)) cached.LastFrame = _frame;
        return cached;
    }

    /// <summary>Has the image of an artwork painted.</summary>
    public CachedImage Add(Artwork artwork, float scale)
    {
        scale = Fit(artwork, scale);
        return _images[(artwork, scale)] = new(Order(artwork, scale), scale) { LastFrame = _frame };
    }

    /// <summary>Makes a painted image ready to be drawn.</summary>
    /// <param name="isSeen">Whether the image is seen in this frame. If not, it may have to wait for another one: see <see cref="Budget"/>.</param>
    /// <returns>Whether the image is ready.</returns>
    public bool TryFinish(CachedImage cached, bool isSeen)
    {
        if (!cached.Order.IsPainted || !isSeen && !Budget.Allows(cached.Pixels)) return false;
        cached.Finish(_surface!);
        _kept += cached.Pixels;
        return true;
    }

    /// <summary>
    /// Frees images that the last two frames didn't need: finished ones only if there are too many. Must be called right after a frame in
    /// which everything in use was drawn, also what is hidden.
    /// </summary>
    public void MakeRoom()
    {
        var unused = _images.Where(entry => entry.Value.LastFrame < _frame - 1).OrderBy(static entry => entry.Value.LastFrame).ToArray();
        foreach (var (key, cached) in unused)
        {
            if (cached.Image is not null)
            {
                if (!IsFull) continue;
                _kept -= cached.Pixels;
            }
            cached.Dispose();
            _images.Remove(key);
        }
    }

    private static float Fit(Artwork artwork, float scale) => artwork.IsSoftGround ? Math.Min(scale, MostForSoft) : scale;

    public void Clear()
    {
        foreach (var cached in _images.Values) cached.Dispose();
        _images.Clear();
        _kept = 0;
    }
}
