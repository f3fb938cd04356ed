namespace Corvane.Ui.Texts;

public static class StringExtensions
{
    /// <summary>In capitals, as the player's language writes them: Turkish has two kinds of I, and German a capital ß.</summary>
    public static string ToUpper(this string text, LocalizationManager texts) => texts.Current.Id switch
    {
        ELanguage.Turkish => text.Replace('i', 'İ').Replace('ı', 'I').ToUpperInvariant(),
        ELanguage.German => text.Replace('ß', 'ẞ').ToUpperInvariant(),
        _ => text.ToUpperInvariant(),
    };
}
