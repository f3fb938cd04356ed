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

    /// <summary>With the sign where the language has it.</summary>
    public static string Percent(this LocalizationManager texts, int number) => texts.Percent(number.ToString("N0", texts));

    public static string Percent(this LocalizationManager texts, string number) => texts.GetLocalization("PERCENT").With(number);

    public static string Seconds(this LocalizationManager texts, float seconds) => $"{seconds.ToString(CultureInfo.InvariantCulture)} {texts.GetLocalization("S_KEY")}";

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
