using System.Xml.Linq;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Pictures, glyphs and fonts of the content folder, each opened once and found by its name. Several threads may ask for them.</summary>
public sealed class Assets
{
    /// <summary>A larger copy of a picture is used when it is drawn wider than this, in pixels.</summary>
    private const float LargeFrom = 270;

    /// <summary>Bytes that decoded pictures may take. They are drawn from baked copies, so few are needed twice.</summary>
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

    /// <param name="name">Folder and name, as in "towers/21-electrician".</param>
    /// <param name="pixels">How wide it will be on the screen.</param>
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

    /// <summary>A one-colour sign, 512 units wide and high.</summary>
    public SKPath Glyph(string name)
    {
        using var turn = _opening.EnterScope();
        if (_glyphs.TryGetValue(name, out var glyph)) return glyph;
        var svg = XDocument.Load(Path.Combine(Folder, "art", "glyphs", name + ".svg"));
        var data = svg.Descendants().First(static element => element.Name.LocalName == "path").Attribute("d")!.Value;
        glyph = SKPath.ParseSvgPathData(data) ?? throw new InvalidDataException($"The glyph {name} holds no path.");
        // Skia measures a path when it is first asked to, which two threads must not do at once.
        _ = glyph.Bounds;
        return _glyphs[name] = glyph;
    }

    private string PictureFile(string name) => Path.Combine(Folder, "art", name + ".webp");

    // Skia decodes at the first use and drops the pixels of what was not drawn for long: all at once would fill 300 MB.
    private SKImage Open(string name) =>
        SKImage.FromEncodedData(PictureFile(name)) ?? throw new FileNotFoundException($"There is no picture {name}.", PictureFile(name));
}
