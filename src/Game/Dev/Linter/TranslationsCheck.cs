/*
 * Measures the texts of each other language against the English ones, which are read once on
 * construction. For each language it sets the fonts to that language, reads its texts, tests them
 * term by term, and at last looks for terms that English lacks. A missing term gets no further
 * tests.
 */
using System.Text.RegularExpressions;
using Corvane.Config;
using Corvane.Engine.Text;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Linter;

/// <summary>Checks that each language has every text, with the places for its values, and a font for its letters.</summary>
public sealed partial class TranslationsCheck(ContentFolder content)
{
    /// <summary>The length from which a Japanese text has to tell where its lines may break, in characters.</summary>
    private const int LongestLine = 26;

    private readonly Fonts _fonts = new(Path.Combine(content.Path, "fonts"));
    private readonly Dictionary<string, string> _english = Read(content, Language.English);

    /// <summary>
    /// Counts on English being first in Language.All. The languages run one after another, which
    /// they must, as they share the state of _fonts.
    /// </summary>
    public IEnumerable<string> FindFaults() => Language.All.Skip(1).SelectMany(FindFaults);

    private IEnumerable<string> FindFaults(Language language)
    {
        _fonts.Language = language.Code;
        var texts = Read(content, language);
        // Letters already tested in this language, so that a missing one is reported just once,
        // with the first term that has it.
        var letters = new HashSet<char>();
        foreach (var (term, english) in _english)
            if (!texts.TryGetValue(term, out var text)) yield return $"{language.Code}: {term} is missing";
            else
            {
                // Sets are compared, so order and repetition don't matter: "{0} of {1}" matches
                // "{1}: {0}", but not "{0}".
                if (!PlacesOf(text).SetEquals(PlacesOf(english))) yield return $"{language.Code}: {term} has other places for values than \"{english}\"";
                if (language.Id == ELanguage.Japanese && text.Length > LongestLine && !text.Contains('{') && !text.Contains('\u200B'))
                    yield return $"{language.Code}: {term} does not tell where its lines may break; tools/mark-japanese.sh does that";
                // Capitals are tested too, so a font that lacks only the capital form of a letter
                // is found.
                var unknown = text.Concat(text.ToUpperInvariant()).Where(letter => letters.Add(letter) && !_fonts.CanWrite(letter.ToString(), "Rubik-Black"));
                foreach (var letter in unknown) yield return $"{language.Code}: no font has the letter {letter} of {term}";
            }
        foreach (var term in texts.Keys.Except(_english.Keys)) yield return $"{language.Code}: {term} is no English text any more";
    }

    private static Dictionary<string, string> Read(ContentFolder content, Language language) =>
        LocalizationManager.Read(Path.Combine(content.Path, "texts", language.Code));

    private static HashSet<string> PlacesOf(string text) => [.. Place.Matches(text).Select(static place => place.Value)];

    [GeneratedRegex(@"\{[^{}]*\}")]
    private static partial Regex Place { get; }
}
