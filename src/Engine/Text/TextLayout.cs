using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Text;

/// <summary>
/// A text that is fitted into a field. It is broken into lines if that is allowed, and made smaller until it fits, but never cut off.
/// </summary>
public sealed class TextLayout : IDisposable
{
    /// <summary>The factor by which the text or its lines are made smaller in each attempt.</summary>
    private const float Smaller = 0.94f;

    /// <summary>The least length of a last line, as a share of the field's width. A shorter one looks forgotten.</summary>
    private const float Lonely = 0.33f;

    /// <summary>The height of capitals, as a share of the size.</summary>
    private const float Capitals = 0.72f;

    /// <summary>A space without width, between the words of languages that are written without spaces. Lines may break there.</summary>
    private const char MayBreakHere = '\u200B';

    /// <summary>Characters that must not begin a line in Chinese.</summary>
    private const string Followers = "、。，．・：；？！）」』】”’…ー〜～々％ぁぃぅぇぉっゃゅょァィゥェォッャュョ)%!?,.:;";

    /// <summary>Characters after which a line ends best, since a reader pauses there anyway.</summary>
    private const string SentenceEnds = "。！？।….!?", Pauses = SentenceEnds + "、，：；–—,:;";

    private readonly Fonts _fonts;
    private readonly string _text;
    private readonly TextStyle _style;

    /// <summary>
    /// Whether the text is Japanese. Then its lines only break at spaces and at <see cref="MayBreakHere"/>, as only a reader knows where
    /// its words end.
    /// </summary>
    private readonly bool _isJapanese;

    /// <summary>The widths of words at size 1. So each word is only measured once, however often the lines are broken.</summary>
    private readonly Dictionary<string, float> _words = [];

    private List<TextLine> _lines;

    /// <param name="width">The field's width; 0 if there is no limit.</param>
    /// <param name="height">The field's height; 0 if there is no limit.</param>
    public TextLayout(Fonts fonts, string text, TextStyle style, float width = 0, float height = 0, bool wraps = false)
    {
        (_fonts, _text, _style, Size, _isJapanese) =
            (fonts, text, style, style.Size, text.Any(static character => character is >= 'ぁ' and <= 'ヺ'));
        _lines = Set(width, wraps);
        // A single line can be scaled until it fits. Lines that wrap break differently at each size, so smaller sizes are tried one by one.
        if (width > 0 && Width > width) Reset(Size * width / Width);
        while (height > 0 && wraps && Height > height && Size > 1) Reset(Size * Smaller);
        if (height > 0 && !wraps && Height > height) Reset(Size * height / Height);

        void Reset(float size)
        {
            Dispose();
            Size = size;
            _lines = Set(width, wraps);
        }
    }

    /// <summary>The size of the letters at which the text fits.</summary>
    public float Size { get; private set; }

    public float Width => _lines.Count == 0 ? 0 : _lines.Max(static line => line.Width);

    public float Height => _lines.Count * Pitch;

    /// <summary>The distance from one baseline to the next.</summary>
    public float Pitch => Size * _style.LineHeight;

    public IEnumerable<float> LineWidths => _lines.Select(static line => line.Width);

    /// <summary>The rectangle that the text covers if it is drawn into a field, with its outline.</summary>
    public SKRect Measure(Box field, TextAlign align)
    {
        var (left, width) = (Left(field, Width, align), Width);
        var air = _style.Outline + Size * 0.3f;
        return new(left - air, field.CentreY - Height / 2 - air, left + width + air, field.CentreY + Height / 2 + air);
    }

    /// <summary>Draws the text in the middle of the field's height.</summary>
    public void Draw(SKCanvas canvas, Box field, TextAlign align)
    {
        var baseline = field.CentreY + Capitals / 2 * Size - (_lines.Count - 1) * Pitch / 2;
        _fonts.Report(() => new(_text, Size / _style.Size, [.. _lines.Select((line, i) =>
            canvas.TotalMatrix.MapRect(SKRect.Create(Left(field, line.Width, align), baseline + i * Pitch - Capitals * Size, line.Width, Capitals * Size)))]));
        foreach (var line in _lines)
        {
            line.Draw(canvas, Left(field, line.Width, align), baseline, _style, Size);
            baseline += Pitch;
        }
    }

    public void Dispose()
    {
        foreach (var line in _lines) line.Dispose();
        _lines.Clear();
    }

    private static float Left(Box field, float width, TextAlign align) => align switch
    {
        TextAlign.Left => field.X,
        TextAlign.Right => field.Right - width,
        _ => field.CentreX - width / 2,
    };

    private List<TextLine> Set(float width, bool wraps)
    {
        var lines = _text.Split('\n').SelectMany(paragraph => wraps && width > 0 ? Lines(paragraph, width) : [paragraph]);
        return [.. lines.Select(line => new TextLine(_fonts, line.TrimEnd(), _style.Font, Size, _style.WordGap))];
    }

    /// <summary>
    /// Breaks a paragraph into as few lines as possible. If there are several ways, the last line should not be very short, unless it is a
    /// sentence, and the first of two lines should end at a pause.
    /// </summary>
    private List<string> Lines(string paragraph, float width)
    {
        var widest = Break(paragraph, width);
        if (widest.Count == 1) return widest;
        List<List<string>> ways = [widest];
        for (var room = width * Smaller; room > width / 2 && Break(paragraph, room) is var way && way.Count == widest.Count; room *= Smaller) ways.Add(way);
        return ways.Find(way => !IsLonely(way) && PartAt(Pauses, way)) ?? ways.Find(way => !IsLonely(way)) ?? ways[^1];

        bool IsLonely(List<string> way) => Measure(way[^1]) < width * Lonely && !PartAt(SentenceEnds, way);
    }

    /// <summary>Whether there are two lines, and the first one ends with one of these characters. The full stop of a number doesn't count.</summary>
    private static bool PartAt(string signs, List<string> lines) =>
        lines is [var first, _] && first.TrimEnd([' ', MayBreakHere]) is [.., var before, var last] && signs.Contains(last)
        && !(last == '.' && char.IsDigit(before));

    private List<string> Break(string paragraph, float width)
    {
        var lines = new List<string>();
        var rest = paragraph.AsSpan();
        while (FirstLine(rest, width) is var length && length < rest.Length)
        {
            lines.Add(rest[..length].ToString());
            rest = rest[length..].TrimStart();
        }
        lines.Add(rest.ToString());
        return lines;
    }

    /// <summary>The number of characters that fit on one line; at least one word.</summary>
    private int FirstLine(ReadOnlySpan<char> text, float width)
    {
        var (end, used) = (0, 0f);
        while (end < text.Length)
        {
            var next = end + Word(text[end..]);
            if (end > 0 && used + Measure(text[end..next].TrimEnd()) > width) break;
            (end, used) = (next, used + Measure(text[end..next]));
        }
        return end;
    }

    private float Measure(ReadOnlySpan<char> word)
    {
        var words = _words.GetAlternateLookup<ReadOnlySpan<char>>();
        if (!words.TryGetValue(word, out var width))
        {
            using var line = new TextLine(_fonts, word.ToString(), _style.Font, _style.Size, _style.WordGap);
            words[word] = width = line.Width / _style.Size;
        }
        return width * Size;
    }

    /// <summary>The number of characters up to the next place where a line may break.</summary>
    private int Word(ReadOnlySpan<char> text)
    {
        var end = 1;
        while (end < text.Length && !MayBreak(text[..end], text[end..])) end++;
        return Math.Min(end, text.Length);
    }

    /// <summary>
    /// Whether a line may break between two parts of a text: after a space or a hyphen, at a <see cref="MayBreakHere"/>, and between
    /// Chinese characters. But no line begins with a dash or a times sign, or ends with a word of one letter, which Slavic languages are full
    /// of. A number stays with its colon and its unit: "6 s".
    /// </summary>
    private bool MayBreak(ReadOnlySpan<char> text, ReadOnlySpan<char> rest) => text[^1] switch
    {
        ' ' => !" –—×".Contains(rest[0]) && !EndsWithLoneLetter(text[..^1]) && !(text is [.., var before, _] && BelongTogether(before, rest)),
        '-' => text is [.., var before, _] && char.IsLetter(before) && char.IsLetter(rest[0]),
        MayBreakHere => true,
        var last => !_isJapanese && IsIdeograph(last) && rest[0] != ' ' && !Followers.Contains(rest[0]),
    };

    private static bool BelongTogether(char before, ReadOnlySpan<char> rest) =>
        before == ':' ? char.IsDigit(rest[0]) || rest[0] == '-'
        : char.IsDigit(before) && (rest[0] == '%' || char.IsLetter(rest[0]) && (rest.Length == 1 || !char.IsLetter(rest[1])));

    private static bool EndsWithLoneLetter(ReadOnlySpan<char> text) => text is [.., var last] && char.IsLetter(last) && (text.Length == 1 || text[^2] == ' ');

    /// <summary>Whether a character is Chinese or Japanese, punctuation included.</summary>
    private static bool IsIdeograph(char character) =>
        character is >= '\u3040' and <= '\u9FFF' or '、' or '。' or '，' or '！' or '？' or '；' or '：' or '）' or '」' or '』' or '”';
}
