using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Corvane.Engine.Text;

/// <summary>
/// The fonts of the content folder. What a font cannot write, another one does: first its neighbours, then those of
/// the folder "languages", each of which has the letters of one.
/// </summary>
public sealed class Fonts(string folder)
{
    private readonly Dictionary<(string Name, bool HasForeign), Face[]> _chains = [];
    private readonly Dictionary<string, Face> _faces = [];

    /// <summary>For whoever wants to know where texts stand, and how much smaller than they were meant.</summary>
    public event Action<DrawnText>? TextDrawn;

    /// <summary>The code of the player's language, as in "zh-Hans". Its font goes first: China and Japan draw the same sign differently.</summary>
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

    /// <summary>The font that writes everything in a language whose letters the others lack: two typefaces on one page look torn.</summary>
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

    /// <summary>With another one, the same text looks different.</summary>
    internal int Version { get; private set; }

    /// <summary>One thread at a time sets letters with these fonts.</summary>
    internal Lock Shaping { get; } = new();

    /// <summary>Whether any font has all letters of a text.</summary>
    public bool CanWrite(string text, string font)
    {
        using var line = new TextLine(this, text, font, 16);
        return line.Missing == 0;
    }

    internal void Report(Func<DrawnText> text) => TextDrawn?.Invoke(text());

    /// <summary>A font by its file's name, followed by those that stand in for it.</summary>
    /// <param name="hasForeign">With the letters of all languages. Looking for one there opens large files, which few texts need.</param>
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

    /// <summary>A file of letters, read when the first of them is asked for.</summary>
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
