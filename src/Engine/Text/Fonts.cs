using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Corvane.Engine.Text;

/// <summary>
/// The fonts of the content folder. If a font lacks a letter, another one is used: first those beside it, then those in the folder
/// "languages", each of which has the letters of one language.
/// </summary>
public sealed class Fonts(string folder)
{
    private readonly Dictionary<(string Name, bool HasForeign), Face[]> _chains = [];
    private readonly Dictionary<string, Face> _faces = [];

    /// <summary>Raised for each text that is drawn, with its place and size.</summary>
    public event Action<DrawnText>? TextDrawn;

    /// <summary>
    /// The code of the player's language, as in "zh-Hans". The font of this language comes before those of others, as Chinese and Japanese
    /// draw the same character differently.
    /// </summary>
    public string Language
    {
        get;
        set
        {
            if (value == field) return;
            lock (Shaping)
            {
                (field, Version) = (value, Version + 1);
                _chains.Clear();
            }
        }
    } = "";

    /// <summary>
    /// The name of a font that is used instead of all others. For languages whose letters the others lack, since a mixture of typefaces
    /// looks bad. Null if there is none.
    /// </summary>
    public string? Only
    {
        get;
        set
        {
            if (value == field) return;
            lock (Shaping)
            {
                (field, Version) = (value, Version + 1);
                _chains.Clear();
            }
        }
    }

    /// <summary>A number that changes whenever the fonts do, since all texts look different then.</summary>
    internal int Version { get; private set; }

    /// <summary>Has to be held while a text is shaped, as only one thread at a time can do that.</summary>
    internal Lock Shaping { get; } = new();

    /// <summary>Whether there is a font for each letter of a text.</summary>
    public bool CanWrite(string text, string font)
    {
        using var line = new TextLine(this, text, font, 16);
        return line.Missing == 0;
    }

    internal void Report(Func<DrawnText> text) => TextDrawn?.Invoke(text());

    /// <summary>The font with this file name, followed by all fonts that can replace it, in the order of preference.</summary>
    /// <param name="hasForeign">
    /// Whether the fonts of other languages are included. Few texts need them, and looking for a letter there opens large files.
    /// </param>
    internal Face[] Chain(string name, bool hasForeign = false)
    {
        if (_chains.TryGetValue((name, hasForeign), out var chain)) return chain;
        var own = Path.Combine(folder, $"{Only ?? name}.ttf");
        var files = Files(folder).Where(file => file != own).Prepend(own).Concat(
            Files(Path.Combine(folder, "languages")).OrderByDescending(IsOfLanguage).Where(file => hasForeign || IsOfLanguage(file)));
        return _chains[(name, hasForeign)] = [.. files.Select(Open)];

        bool IsOfLanguage(string file) => Path.GetFileNameWithoutExtension(file) == Language;
    }

    private static IEnumerable<string> Files(string folder) => Directory.GetFiles(folder, "*.ttf").Order(StringComparer.Ordinal);

    private Face Open(string file) => _faces.TryGetValue(file, out var face) ? face : _faces[file] = new(file);

    /// <summary>A font file, which is read when its first letter is needed.</summary>
    internal sealed class Face(string file)
    {
        private SKTypeface? _typeface;
        private SKShaper? _shaper;
        private SKFont? _probe;

        private SKTypeface Typeface => _typeface ??= SKTypeface.FromFile(file) ?? throw new FileNotFoundException($"There is no font {file}.", file);

        public bool Has(int rune) => (_probe ??= new(Typeface, 16)).GetGlyph(rune) != 0;

        public SKFont At(float size) => new(Typeface, size) { Subpixel = true, Edging = SKFontEdging.Antialias };

        public SKShaper.Result Shape(ReadOnlySpan<char> text, bool rightToLeft, SKFont font)
        {
            using var buffer = new HarfBuzzSharp.Buffer();
            buffer.AddUtf16(text);
            buffer.GuessSegmentProperties();
            buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
            _shaper ??= new(Typeface);
            return _shaper.Shape(buffer, font);
        }
    }
}
