using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Corvane.Dev.Linter;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Config;

public sealed partial class TranslationTests
{
    /// <summary>Runs before a release only: until then, the game shows a new text in English.</summary>
    [Fact(Explicit = true)]
    public void Every_language_has_all_texts() => Faults.MustBeNone(new TranslationsCheck(new(Content.Folder)).FindFaults());

    /// <summary>
    /// The names of texts are the only strings in capitals in the game's code. A string is also right if it is the beginning of a name, since code
    /// can add the rest.
    /// </summary>
    [Fact]
    public void Every_text_that_code_names_is_there()
    {
        var texts = LocalizationManager.Read(Path.Combine(Content.Folder, "texts", "en")).Keys.Select(static term => term[(term.IndexOf('/') + 1)..]).ToArray();
        var missing =
            from file in Code
            from Match name in Name.Matches(File.ReadAllText(file))
            where !Array.Exists(texts, text => text.StartsWith(name.Groups[1].Value, StringComparison.Ordinal))
            select $"{Path.GetFileName(file)}: {name.Groups[1].Value}";

        Faults.MustBeNone(missing.Distinct());
    }

    /// <summary>
    /// Finds texts that the game never uses. A text is used if its name is in the code or in a table. The code can also build the name in an
    /// interpolated string, such as <c>$"RANK_{rank}"</c>, from numbers and from words that it has elsewhere.
    /// </summary>
    [Fact]
    public void Every_text_is_asked_for()
    {
        var all = string.Concat(Code.Where(IsForPlayers).Concat(Directory.EnumerateFiles(Path.Combine(Content.Folder, "tables"))).Select(File.ReadAllText));
        var words = Word.Matches(all).Select(static word => word.Value).ToHashSet();
        var parts = words.ToHashSet(StringComparer.OrdinalIgnoreCase);
        var families = Family.Matches(all).Select(static family => family.Groups[1].Value).Distinct()
            .Select(static family => new Regex($@"^{(family[0] == '{' ? "" : @"(\w+/)?")}{Place.Replace(family, @"(?<part>[\w/]*)")}$"))
            .ToArray();

        Faults.MustBeNone(
            from term in LocalizationManager.Read(Path.Combine(Content.Folder, "texts", "en")).Keys
            where !words.Contains(term) && !words.Contains(term[(term.IndexOf('/') + 1)..]) && !Array.Exists(families, family => Has(family.Match(term)))
            select $"nobody asks for {term}");

        bool Has(Match name) => name.Success && name.Groups["part"].Captures.All(part => part.Value.All(char.IsAsciiDigit) || parts.Contains(part.Value));
    }

    /// <summary>
    /// Finds code that adds a percent sign or an exclamation mark to a text. These belong in the texts, since languages differ: Turkish has the
    /// percent sign before the number, German a space between them, and Spanish another exclamation mark at the beginning.
    /// </summary>
    [Fact]
    public void Code_leaves_signs_to_the_languages() => Faults.MustBeNone(
        from file in Code
        where IsForPlayers(file)
        from line in File.ReadLines(file)
        where Sign.IsMatch(line)
        select $"{Path.GetFileName(file)}: {line.Trim()}");

    private static IEnumerable<string> Code =>
        Directory.EnumerateFiles(Path.Combine(Path.GetDirectoryName(Here())!, "..", "..", "src", "Game"), "*.cs", SearchOption.AllDirectories);

    /// <summary>Whether players see the texts in a source file. Those of the tools for developers are only in English.</summary>
    private static bool IsForPlayers(string file) => !file.Contains($"{Path.DirectorySeparatorChar}Dev{Path.DirectorySeparatorChar}");

    private static string Here([CallerFilePath] string path = "") => path;

    /// <summary>The name of a text in a plain string.</summary>
    [GeneratedRegex(@"(?<!\$)""(?:[A-Za-z]+/)?([A-Z][A-Z0-9]*(?:_[A-Z0-9]+)+)""")]
    private static partial Regex Name { get; }

    [GeneratedRegex(@"[\w/]+")]
    private static partial Regex Word { get; }

    /// <summary>An interpolated string that builds the names of several texts.</summary>
    [GeneratedRegex(@"\$""((?:[\w/]|\{[^{}""]*\})*[A-Z]{3}(?:[\w/]|\{[^{}""]*\})*)""")]
    private static partial Regex Family { get; }

    /// <summary>The place in an interpolated string where a value is put.</summary>
    [GeneratedRegex(@"\{[^{}]*\}")]
    private static partial Regex Place { get; }

    [GeneratedRegex("""[}#0]%"|\}!"|\+ "!["]""")]
    private static partial Regex Sign { get; }
}
