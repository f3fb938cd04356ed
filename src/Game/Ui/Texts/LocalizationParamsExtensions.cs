using System.Globalization;

namespace Corvane.Ui.Texts;

public static class LocalizationParamsExtensions
{
    /// <summary>How long something takes in its two largest units: days and hours, hours and minutes, or minutes and seconds.</summary>
    public static string SetTimeParameter(this LocalizationManager texts, TimeSpan time)
    {
        var (days, hours, minutes, seconds) = time < TimeSpan.Zero ? default : (time.Days, time.Hours, time.Minutes, time.Seconds);
        return days > 0 ? Fill("TIMER_DH", ("d", days), ("h", hours))
            : hours > 0 ? Fill("TIMER_HM", ("h", hours), ("m", minutes))
            : Fill("TIMER_MS", ("m", minutes), ("s", seconds));

        string Fill(string key, params ReadOnlySpan<(string Name, int Value)> values) => texts.GetLocalization(key).Put(values);
    }

    /// <summary>Prices, balances, rewards and damage: exact below 10,000, then short: 12,437 is 12.4K.</summary>
    public static string Amount(this LocalizationManager texts, long value) => TextDischargeFormatter.GetFormattedCurrencyText(value, texts);

    /// <summary>Every digit of it.</summary>
    public static string Exact(this LocalizationManager texts, long value) => value.ToString("N0", texts);

    /// <summary>How much of what is needed is there, in every digit.</summary>
    public static string Progress(this LocalizationManager texts, int have, int needed) => $"{texts.Exact(have)}/{texts.Exact(needed)}";

    /// <summary>With the sign where the language has it.</summary>
    public static string Percent(this LocalizationManager texts, int number) => texts.Percent(texts.Exact(number));

    public static string Percent(this LocalizationManager texts, string number) =>
        number is ['-' or '+' or '−', ..] ? number[0] + texts.Percent(number[1..]) : texts.GetLocalization("PERCENT").With(number);

    /// <summary>How much cheaper something is.</summary>
    public static string Discount(this LocalizationManager texts, int percent) => "−" + texts.Percent(percent);

    public static string Seconds(this LocalizationManager texts, float seconds) => $"{seconds.ToString("0.##", texts)} {texts.GetLocalization("S_KEY")}";

    /// <summary>The level of a card, as short as it is written on it.</summary>
    public static string Level(this LocalizationManager texts, int level) => texts.GetLocalization("LVL_KEY").With(level);

    /// <summary>Two sentences. Japanese and Chinese have no space between them.</summary>
    public static string Join(this LocalizationManager texts, string first, string second) =>
        texts.Current.Id is ELanguage.Japanese or ELanguage.ChineseSimplified or ELanguage.ChineseTraditional ? first + second : $"{first} {second}";

    /// <summary>A word that is called out, with the language's own signs.</summary>
    public static string Exclaim(this LocalizationManager texts, string word) => texts.GetLocalization("EXCLAMATION").With(word);

    /// <summary>Puts a moment into a text that names its parts.</summary>
    public static string SetTimeParameter(this string text, DateTime date) => text.Put(
        ("s", date.Second), ("minut", date.Minute), ("h", date.Hour), ("d", date.Day), ("month", date.Month), ("y", date.Year));

    private static string Put(this string text, params ReadOnlySpan<(string Name, int Value)> values)
    {
        foreach (var (name, value) in values)
            text = text.Replace($"{{[{name}]}}", value.ToString("00", CultureInfo.InvariantCulture), StringComparison.Ordinal);
        return text;
    }
}
