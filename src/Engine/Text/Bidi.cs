using System.Text;

namespace Corvane.Engine.Text;

/// <summary>
/// The reading direction of each character: even levels run from left to right, odd ones from right to left.
/// The common Unicode rules without explicit embeddings, which no text of a game contains.
/// </summary>
public static class Bidi
{
    private enum Kind { Neutral, Left, Right, Digit }

    public static byte[] Levels(ReadOnlySpan<Rune> text)
    {
        var levels = new byte[text.Length];
        var kinds = new Kind[text.Length];
        var hasRight = false;
        for (var i = 0; i < text.Length; i++)
        {
            kinds[i] = KindOf(text[i]);
            hasRight |= kinds[i] == Kind.Right;
        }
        if (!hasRight) return levels;

        var first = kinds.FirstOrDefault(static kind => kind is Kind.Left or Kind.Right);
        var baseLevel = (byte)(first == Kind.Right ? 1 : 0);
        var ofLetters = (byte)(baseLevel == 1 ? 2 : 0);
        var before = first;
        for (var i = 0; i < text.Length; i++)
        {
            switch (kinds[i])
            {
                case Kind.Right:
                    (levels[i], before) = (1, Kind.Right);
                    break;
                case Kind.Left:
                    (levels[i], before) = (ofLetters, Kind.Left);
                    break;
                case Kind.Digit:
                    levels[i] = before == Kind.Right || baseLevel == 1 ? (byte)2 : (byte)0;
                    break;
                default:
                    // Spaces and signs follow their neighbours if these agree, else the line.
                    var after = Next(kinds, i, before) ?? first;
                    levels[i] = before != after ? baseLevel : before == Kind.Right ? (byte)1 : ofLetters;
                    break;
            }
        }
        return levels;
    }

    private static Kind? Next(Kind[] kinds, int from, Kind before)
    {
        for (var i = from + 1; i < kinds.Length; i++)
            if (kinds[i] != Kind.Neutral) return kinds[i] == Kind.Digit ? before : kinds[i];
        return null;
    }

    private static Kind KindOf(Rune rune) =>
        Rune.IsDigit(rune) ? Kind.Digit
        : rune.Value is (>= 0x590 and <= 0x8FF) or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFC) ? Kind.Right
        : Rune.IsLetter(rune) ? Kind.Left
        : Kind.Neutral;
}
