using System.Globalization;

namespace Corvane.Ui.Texts;

/// <summary>The languages of the game. Their numbers are a part of the save and must not change.</summary>
public enum ELanguage
{
    /// <summary>The language of the device.</summary>
    None = 0,
    Russian = 1,
    English = 2,
    Spanish = 3,
    Portuguese = 4,
    French = 5,
    German = 6,
    Italian = 7,
    Turkish = 8,
    ChineseSimplified = 9,
    ChineseTraditional = 10,
    Vietnamese = 11,
    Japanese = 12,
    Korean = 13,
    Indonesian = 14,
    Thai = 15,
    Polish = 16,
    Ukrainian = 17,
    Hindi = 18,
}

/// <summary>A language of the game, and how it writes texts and numbers.</summary>
/// <param name="Code">The name of the folder with the language's texts.</param>
/// <param name="DisplayName">The language's name, as its speakers write it.</param>
/// <param name="Locales">The first letters of the device languages for which the game chooses this one, such as "zh-TW".</param>
public sealed record Language(ELanguage Id, string Code, string DisplayName, params string[] Locales)
{
    /// <summary>The minus sign. It is as wide as a plus, unlike the hyphen of the keyboard.</summary>
    public const string Minus = "−";

    /// <summary>
    /// The font of all texts, for a language that has only one. Null for most languages: they use another font for each kind of text.
    /// </summary>
    public string? Font => Id == ELanguage.Vietnamese ? "Nunito-Black" : null;

    /// <summary>How the language writes numbers, such as −1,234.5.</summary>
    public NumberFormatInfo Numbers { get; } = Id switch
    {
        ELanguage.Spanish or ELanguage.Portuguese or ELanguage.German or ELanguage.Italian or ELanguage.Turkish or ELanguage.Vietnamese
            or ELanguage.Indonesian =>
            new() { NegativeSign = Minus, NumberGroupSeparator = ".", NumberDecimalSeparator = "," },
        ELanguage.Russian or ELanguage.French or ELanguage.Polish or ELanguage.Ukrainian =>
            new() { NegativeSign = Minus, NumberGroupSeparator = "\u00A0", NumberDecimalSeparator = "," },
        ELanguage.Hindi => new() { NegativeSign = Minus, NumberGroupSizes = [3, 2] },
        _ => new() { NegativeSign = Minus },
    };

    /// <summary>All languages of the game, in the order of the settings.</summary>
    public static IReadOnlyList<Language> All { get; } =
    [
        new(ELanguage.English, "en", "English", "en"),
        new(ELanguage.Russian, "ru", "Русский", "ru", "be"),
        new(ELanguage.Spanish, "es", "Español", "es"),
        new(ELanguage.Portuguese, "pt", "Português", "pt"),
        new(ELanguage.French, "fr", "Français", "fr"),
        new(ELanguage.German, "de", "Deutsch", "de"),
        new(ELanguage.Italian, "it", "Italiano", "it"),
        new(ELanguage.Turkish, "tr", "Türkçe", "tr"),
        new(ELanguage.ChineseSimplified, "zh-Hans", "简体中文", "zh-Hans", "zh-CN", "zh-SG"),
        new(ELanguage.ChineseTraditional, "zh-Hant", "繁體中文", "zh-Hant", "zh-TW", "zh-HK", "zh-MO"),
        new(ELanguage.Japanese, "ja", "日本語", "ja"),
        new(ELanguage.Korean, "ko", "한국어", "ko"),
        new(ELanguage.Thai, "th", "ไทย", "th"),
        new(ELanguage.Vietnamese, "vi", "Tiếng Việt", "vi"),
        new(ELanguage.Indonesian, "id", "Bahasa Indonesia", "id"),
        new(ELanguage.Polish, "pl", "Polski", "pl"),
        new(ELanguage.Ukrainian, "uk", "Українська", "uk"),
        new(ELanguage.Hindi, "hi", "हिंदी", "hi"),
    ];

    public static Language English => All[0];

    /// <summary>The first of the device's languages that the game knows, else English.</summary>
    public static Language Detect(IEnumerable<string> deviceLocales) =>
        deviceLocales.Select(locale => All.FirstOrDefault(language => language.Speaks(locale.Replace('_', '-'))))
            .FirstOrDefault(language => language is not null) ?? English;

    private bool Speaks(string locale) => Locales.Any(start =>
        locale.StartsWith(start, StringComparison.OrdinalIgnoreCase)
        && (locale.Length == start.Length || !char.IsLetterOrDigit(locale[start.Length])));
}
