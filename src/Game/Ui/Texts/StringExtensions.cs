using System.Globalization;

namespace Corvane.Ui.Texts;

public static class StringExtensions
{
    /// <summary>Writes a text in capitals, as the player's language does: Turkish has two kinds of I, and German a capital ß.</summary>
    public static string ToUpper(this string text, LocalizationManager texts) => texts.Current.Id switch
    {
        ELanguage.Turkish => text.Replace('i', 'İ').Replace('ı', 'I').ToUpperInvariant(),
        ELanguage.German => text.Replace('ß', 'ẞ').ToUpperInvariant(),
        _ => text.ToUpperInvariant(),
    };

    /// <summary>
    /// Puts values into a text, in place of {0} and {1}, or {[0]} and {[1]}. For a single value, the place may also be called {[value]}.
    /// </summary>
    public static string With(this string text, params ReadOnlySpan<object> values)
    {
        for (var i = 0; i < values.Length; i++)
        {
            var value = Convert.ToString(values[i], CultureInfo.InvariantCulture);
            text = text.Replace($"{{{i}}}", value, StringComparison.Ordinal).Replace($"{{[{i}]}}", value, StringComparison.Ordinal);
            if (values.Length == 1) text = text.Replace("{[value]}", value, StringComparison.Ordinal);
        }
        return text;
    }
}
