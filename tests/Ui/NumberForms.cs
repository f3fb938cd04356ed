using System.Text.RegularExpressions;
using Corvane.Ui.Texts;

namespace Corvane.Tests.Ui;

/// <summary>
/// Checks whether numbers, percentages and exclamations are written as in the player's language. They aren't if code has put them together by
/// hand.
/// </summary>
internal sealed partial class NumberForms(LocalizationManager texts)
{
    private readonly string[] _call = texts.Exclaim("#").Split('#');
    private readonly Regex _percent = new(Regex.Escape(texts.Percent("#")).Replace(@"\#", @"[\d.,\u00A0]*\d"));

    public bool AreRight(string text) =>
        !WithoutGroups.IsMatch(text) && Signs.Matches(text).All(IsRight) && !AnyPercent.IsMatch(_percent.Replace(text, "")) && IsCalledRight(text);

    private bool IsRight(Match sign)
    {
        var numbers = texts.Current.Numbers;
        return sign.Groups[1].Value == numbers.NumberDecimalSeparator || sign.Groups[1].Value == numbers.NumberGroupSeparator && sign.Groups[2].Length == 3;
    }

    private bool IsCalledRight(string text) =>
        text.Replace(_call[1], "").IndexOfAny(['!', '！']) < 0 && (_call[0].Length == 0 || text.Split(_call[0]).Length == text.Split(_call[1]).Length);

    /// <summary>A number of four to seven digits without a sign between its thousands.</summary>
    [GeneratedRegex(@"(?<![A-Za-z\d])\d{4,7}(?![A-Za-z\d])")]
    private static partial Regex WithoutGroups { get; }

    /// <summary>A number with one point or comma in it. The game's version, which has two points, doesn't match.</summary>
    [GeneratedRegex(@"(?<![\d.]\d*)\d+([.,])(\d+)(?![\d.])")]
    private static partial Regex Signs { get; }

    [GeneratedRegex(@"\d\s*%|%\s*\d")]
    private static partial Regex AnyPercent { get; }
}
