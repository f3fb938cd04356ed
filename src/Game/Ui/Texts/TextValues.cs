using System.Globalization;

namespace Corvane.Ui.Texts;

public static class TextValues
{
    /// <summary>Puts values into a text. The tables name their places {0}, {[0]} or, where there is only one, {[value]}.</summary>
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
