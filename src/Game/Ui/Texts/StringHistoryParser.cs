using System.Globalization;

namespace Corvane.Ui.Texts;

/// <summary>Turns counters into one short text for the save, such as "3:1,7:12", and back.</summary>
public static class StringHistoryParser
{
    /// <summary>
    /// Reads counters from a text into <paramref name="history"/>. Parts that can't be read are skipped. If a number comes twice, the last one
    /// counts.
    /// </summary>
    public static void ParseHistory(string stringValue, IDictionary<int, int> history)
    {
        foreach (var part in stringValue.Split(','))
            if (part.Split(':') is [var key, var count, ..] && Read(key, out var number) && Read(count, out var times)) history[number] = times;

        static bool Read(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }

    public static string MakeStringFromHistory(IReadOnlyDictionary<int, int> history) =>
        string.Join(',', history.Select(static entry => $"{entry.Key}:{entry.Value}"));
}
