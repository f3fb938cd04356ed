using System.Globalization;

namespace Corvane.Config.Reading;

/// <summary>Reads the cells of exported sheets, where every number is text.</summary>
public static class Cell
{
    /// <summary>0 for anything that is no whole number.</summary>
    public static int Int(string? text) => int.TryParse(text, out var number) ? number : 0;

    /// <summary>Sheets come with a decimal point or a decimal comma. 0 for anything else.</summary>
    public static float Float(string? text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        || float.TryParse(text?.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out number) ? number : 0;
}
