using System.Text.RegularExpressions;
using Corvane.Ui.Texts;

namespace Corvane.Tests.Ui;

/// <summary>
/// Tells whether numbers and calls look as the player's language writes them. What code writes by hand looks English, or like no language
/// at all.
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

    [GeneratedRegex(@"(?<![A-Za-z\d])\d{4,7}(?![A-Za-z\d])")]
    private static partial Regex WithoutGroups { get; }

    /// <summary>What stands between digits, but not in the game's version.</summary>
    [GeneratedRegex(@"(?<![\d.]\d*)\d+([.,])(\d+)(?![\d.])")]
    private static partial Regex Signs { get; }

    [GeneratedRegex(@"\d\s*%|%\s*\d")]
    private static partial Regex AnyPercent { get; }
}
