using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Corvane.Engine.Text;

/// <summary>
/// The fonts of the content folder. What a font cannot write, another one does: first its neighbours, then those of
/// the folder "languages".
/// </summary>
public sealed class Fonts(string folder)
{
    private readonly Dictionary<string, Face[]> _chains = [];
    private readonly Dictionary<string, Face> _faces = [];

    /// <summary>A font by its file's name, followed by those that stand in for it.</summary>
    internal Face[] Chain(string name)
    {
        if (_chains.TryGetValue(name, out var chain)) return chain;
        var own = Path.Combine(folder, name + ".ttf");
        var files = Files(folder).Where(file => file != own).Prepend(own).Concat(Files(Path.Combine(folder, "languages")));
        return _chains[name] = [.. files.Select(Open)];
    }

    private static IEnumerable<string> Files(string folder) => Directory.GetFiles(folder, "*.ttf").Order(StringComparer.Ordinal);

    private Face Open(string file)
    {
        if (_faces.TryGetValue(file, out var face)) return face;
        var typeface = SKTypeface.FromFile(file) ?? throw new FileNotFoundException($"There is no font {file}.", file);
        return _faces[file] = new(typeface);
    }

    internal sealed class Face(SKTypeface typeface)
    {
        private readonly SKShaper _shaper = new(typeface);
        private readonly SKFont _probe = new(typeface, 16);

        public bool Has(int rune) => _probe.GetGlyph(rune) != 0;

        public SKFont At(float size) => new(typeface, size) { Subpixel = true, Edging = SKFontEdging.Antialias };

        public SKShaper.Result Shape(ReadOnlySpan<char> text, bool rightToLeft, SKFont font)
        {
            using var buffer = new HarfBuzzSharp.Buffer();
            buffer.AddUtf16(text);
            buffer.GuessSegmentProperties();
            buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
            return _shaper.Shape(buffer, font);
        }
    }
}
