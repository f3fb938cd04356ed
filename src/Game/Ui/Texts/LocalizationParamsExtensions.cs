using System.Globalization;

namespace Corvane.Ui.Texts;

public static class LocalizationParamsExtensions
{
    /// <summary>Writes a span of time in its two largest units: days and hours, hours and minutes, or minutes and seconds.</summary>
    public static string SetTimeParameter(this LocalizationManager texts, TimeSpan time)
    {
        var (days, hours, minutes, seconds) = time < TimeSpan.Zero ? default : (time.Days, time.Hours, time.Minutes, time.Seconds);
        return days > 0 ? Fill("TIMER_DH", ("d", days), ("h", hours))
            : hours > 0 ? Fill("TIMER_HM", ("h", hours), ("m", minutes))
            : Fill("TIMER_MS", ("m", minutes), ("s", seconds));

        string Fill(string key, params ReadOnlySpan<(string Name, int Value)> values) => texts.GetLocalization(key).Put(values);
    }

    /// <summary>Writes a price, balance, reward or damage. Numbers from 10,000 on are shortened: 12,437 becomes 12.4K.</summary>
    public static string Amount(this LocalizationManager texts, long value) => TextDischargeFormatter.GetFormattedCurrencyText(value, texts);

    /// <summary>Writes a number with all its digits.</summary>
    public static string Exact(this LocalizationManager texts, long value) => value.ToString("N0", texts);

    /// <summary>Writes how much the player has of what he needs, such as "22/40".</summary>
    public static string Progress(this LocalizationManager texts, int have, int needed) => $"{texts.Exact(have)}/{texts.Exact(needed)}";

    /// <summary>Writes a percentage. The language decides where the sign stands.</summary>
    public static string Percent(this LocalizationManager texts, int number) => texts.Percent(texts.Exact(number));

    public static string Percent(this LocalizationManager texts, string number) =>
        number is ['-' or '+' or '−', ..] ? number[0] + texts.Percent(number[1..]) : texts.GetLocalization("PERCENT").With(number);

    /// <summary>Writes by how many percent something is cheaper, with a minus in front.</summary>
    public static string Discount(this LocalizationManager texts, int percent) => "−" + texts.Percent(percent);

    public static string Seconds(this LocalizationManager texts, float seconds) => $"{seconds.ToString("0.##", texts)} {texts.GetLocalization("S_KEY")}";

    /// <summary>Writes the level of a card in short, such as "Lv. 5".</summary>
    public static string Level(this LocalizationManager texts, int level) => texts.GetLocalization("LVL_KEY").With(level);

    /// <summary>Joins two sentences. Between them is a space, except in Japanese and Chinese.</summary>
    public static string Join(this LocalizationManager texts, string first, string second) =>
        texts.Current.Id is ELanguage.Japanese or ELanguage.ChineseSimplified or ELanguage.ChineseTraditional ? first + second : $"{first} {second}";

    /// <summary>Writes a word as an exclamation, with the signs that the language has for that.</summary>
    public static string Exclaim(this LocalizationManager texts, string word) => texts.GetLocalization("EXCLAMATION").With(word);

    /// <summary>Puts the parts of a date into a text that has places for them, such as {[d]} for the day.</summary>
    public static string SetTimeParameter(this string text, DateTime date) => text.Put(
        ("s", date.Second), ("minut", date.Minute), ("h", date.Hour), ("d", date.Day), ("month", date.Month), ("y", date.Year));

    private static string Put(this string text, params ReadOnlySpan<(string Name, int Value)> values)
    {
        foreach (var (name, value) in values)
            text = text.Replace($"{{[{name}]}}", value.ToString("00", CultureInfo.InvariantCulture), StringComparison.Ordinal);
        return text;
    }
}
