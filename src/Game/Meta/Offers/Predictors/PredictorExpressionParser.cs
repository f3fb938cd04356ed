namespace Corvane.Meta.Offers.Predictors;

/// <summary>
/// Parses the filter of a season offer, such as "HasRarity_3_0 &amp; !(Rank_8_3 | Rank_2_0)". A "!" binds tighter than "&amp;", and that tighter than
/// "|".
/// </summary>
public sealed class PredictorExpressionParser
{
    private readonly string _text;
    private readonly Func<string, IPredictor> _factory;
    private int _position;

    private PredictorExpressionParser(string text, Func<string, IPredictor> factory) => (_text, _factory) = (text, factory);

    private char Current => _position < _text.Length ? _text[_position] : '\0';

    /// <summary>Parses a whole filter. <paramref name="factory"/> makes a condition of each name with its arguments, such as "Rank_8_3".</summary>
    /// <exception cref="FormatException">The text isn't a valid filter.</exception>
    public static IPredictor Parse(string text, Func<string, IPredictor> factory)
    {
        var parser = new PredictorExpressionParser(text, factory);
        var root = parser.ParseOr();
        parser.SkipSpace();
        return parser._position == text.Length ? root : throw new FormatException($"Лишние символы в конце выражения, позиция {parser._position}");
    }

    private IPredictor ParseOr() => ParseList(ELogicType.Or, '|', ParseAnd);

    private IPredictor ParseAnd() => ParseList(ELogicType.And, '&', ParseNot);

    private IPredictor ParseList(ELogicType type, char sign, Func<IPredictor> parseNext)
    {
        List<IPredictor> predictors = [parseNext()];
        while (TrySkip(sign)) predictors.Add(parseNext());
        return predictors is [var single] ? single : new PredictorList(type, predictors);
    }

    private IPredictor ParseNot() => TrySkip('!') ? new NotPredictor(ParseNot()) : ParsePrimary();

    private IPredictor ParsePrimary()
    {
        if (TrySkip('('))
        {
            var inner = ParseOr();
            return TrySkip(')') ? inner : throw new FormatException("Ожидалась закрывающая скобка ')'");
        }
        if (!char.IsLetter(Current) && Current != '_') throw new FormatException($"Неожиданный символ '{Current}' на позиции {_position}");
        var start = _position;
        while (char.IsLetterOrDigit(Current) || Current is '_' or '.') _position++;
        return _factory(_text[start.._position]);
    }

    private bool TrySkip(char sign)
    {
        SkipSpace();
        if (Current != sign) return false;
        _position++;
        return true;
    }

    private void SkipSpace()
    {
        while (char.IsWhiteSpace(Current)) _position++;
    }
}
