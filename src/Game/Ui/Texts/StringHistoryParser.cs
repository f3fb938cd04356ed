using System.Globalization;

namespace Corvane.Ui.Texts;

/// <summary>Keeps a list of counters in one short text, such as 3:1,7:12.</summary>
public static class StringHistoryParser
{
    /// <summary>Adds what the text holds. Parts that can't be read are passed over; of a number that comes twice, the last counts.</summary>
    public static void ParseHistory(string stringValue, IDictionary<int, int> history)
    {
        foreach (var part in stringValue.Split(','))
            if (part.Split(':') is [var key, var count, ..] && Read(key, out var number) && Read(count, out var times)) history[number] = times;

        static bool Read(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }

    public static string MakeStringFromHistory(IReadOnlyDictionary<int, int> history) =>
        string.Join(',', history.Select(static entry => $"{entry.Key}:{entry.Value}"));
}
