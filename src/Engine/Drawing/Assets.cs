using System.Xml.Linq;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// The pictures, glyphs and fonts of the content folder, by name. Each file is opened only once. Several threads can use them at the same
/// time.
/// </summary>
public sealed class Assets
{
    /// <summary>If a picture is drawn wider than this, in pixels, its larger copy is used.</summary>
    private const float LargeFrom = 270;

    /// <summary>How many bytes of decoded pictures are kept in memory. Pictures are only needed to paint artworks, so few are needed twice.</summary>
    private const long MostDecoded = 6 << 20;

    private readonly Dictionary<string, SKImage> _pictures = [];
    private readonly Dictionary<string, SKImage> _largePictures = [];
    private readonly Dictionary<string, SKPath> _glyphs = [];
    private readonly Lock _opening = new();

    public Assets(string folder)
    {
        (Folder, Fonts) = (folder, new(Path.Combine(folder, "fonts")));
        SKGraphics.SetResourceCacheTotalByteLimit(MostDecoded);
    }

    public string Folder { get; }

    public Fonts Fonts { get; }

    public bool HasPicture(string name) => File.Exists(PictureFile(name));

    /// <summary>A picture of the content folder, or its larger copy if it is drawn large.</summary>
    /// <param name="name">Folder and name, as in "towers/21-electrician".</param>
    /// <param name="pixels">The width with which the picture will be drawn on the screen.</param>
    public SKImage Picture(string name, float pixels = 0)
    {
        using var turn = _opening.EnterScope();
        if (pixels > LargeFrom)
        {
            if (_largePictures.TryGetValue(name, out var large)) return large;
            if (HasPicture("large/" + name)) return _largePictures[name] = Open("large/" + name);
            return _largePictures[name] = Picture(name);
        }
        if (!_pictures.TryGetValue(name, out var picture)) _pictures[name] = picture = Open(name);
        return picture;
    }

    /// <summary>The outline of a one-colour icon, which is 512 units wide and high.</summary>
    public SKPath Glyph(string name)
    {
        using var turn = _opening.EnterScope();
        if (_glyphs.TryGetValue(name, out var glyph)) return glyph;
        var svg = XDocument.Load(Path.Combine(Folder, "art", "glyphs", name + ".svg"));
        var data = svg.Descendants().First(static element => element.Name.LocalName == "path").Attribute("d")!.Value;
        glyph = SKPath.ParseSvgPathData(data) ?? throw new InvalidDataException($"The glyph {name} holds no path.");
        // Skia computes the bounds of a path when they are first asked for, which two threads must not do at the same time.
        _ = glyph.Bounds;
        return _glyphs[name] = glyph;
    }

    private string PictureFile(string name) => Path.Combine(Folder, "art", name + ".webp");

    // Skia decodes the picture when it is first drawn, and later frees its pixels. All pictures together would take 300 MB.
    private SKImage Open(string name) =>
        SKImage.FromEncodedData(PictureFile(name)) ?? throw new FileNotFoundException($"There is no picture {name}.", PictureFile(name));
}
