/*
 * Checks how the language is chosen from the device's locales, how capitals are formed, and where
 * a text comes from when a translation lacks it. The capitals use the real texts, while the last
 * test writes its own small ones to a temporary folder.
 */
using Corvane.Engine.Files;
using Corvane.Tests.Playing;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.App;

public sealed class LocalizationTests
{
    private readonly string _folder = TestFolder.Create();

    /// <summary>
    /// Locales are tried in order, so Dutch gives way to German. An empty string splits into one
    /// empty locale and ends at English.
    /// </summary>
    [Theory]
    [InlineData("be_BY", ELanguage.Russian)]
    [InlineData("nl_NL,de_DE", ELanguage.German)]
    [InlineData("zh-TW", ELanguage.ChineseTraditional)]
    [InlineData("zh", ELanguage.English)]
    [InlineData("", ELanguage.English)]
    public void The_device_chooses_the_language(string locales, ELanguage expected) =>
        Assert.Equal(expected, Language.Detect(locales.Split(',')).Id);

    /// <summary>
    /// Turkish turns i into İ and ı into I, and the German ß becomes one capital letter, not SS.
    /// </summary>
    [Theory]
    [InlineData(ELanguage.Turkish, "Işık bitti", "IŞIK BİTTİ")]
    [InlineData(ELanguage.German, "Schließen", "SCHLIEẞEN")]
    public void Capitals_follow_the_rules_of_the_language(ELanguage language, string text, string capitals)
    {
        using var store = new KeyValueStore(Path.Combine(_folder, "save.json"), new TestLog());
        var texts = new LocalizationManager(Path.Combine(Content.Folder, "texts"), [], store, new TestLog());

        texts.SetLanguage(language);

        Assert.Equal(capitals, text.ToUpper(texts));
    }

    [Fact]
    public void A_choice_lasts_and_missing_texts_come_from_English()
    {
        Write("en/Common", """{"YES":"Yes","NO":"No"}""");
        Write("en/Quests", """{"WIN":"Win"}""");
        Write("de/Common", """{"YES":"Ja"}""");
        using var store = new KeyValueStore(Path.Combine(_folder, "save.json"), new TestLog());

        var texts = Start();
        texts.SetLanguage(ELanguage.German);
        // A new manager on the same store. The device says French, so German can only come from
        // the saved choice.
        texts = Start();

        Assert.Equal([ELanguage.English, ELanguage.German], texts.Languages.Select(language => language.Id));
        // German has only YES. NO and WIN come from English, and a key that is nowhere is returned
        // itself.
        Assert.Equal(
            ["Ja", "No", "Win", "UNKNOWN"],
            [texts.GetLocalization("YES"), texts.GetLocalization("NO"), texts.GetLocalization("WIN", "Quests"), texts.GetLocalization("UNKNOWN", "Quests")]);

        void Write(string file, string texts)
        {
            // The first two letters of the name are the language's folder.
            Directory.CreateDirectory(Path.Combine(_folder, file[..2]));
            File.WriteAllText(Path.Combine(_folder, file + ".json"), texts);
        }

        LocalizationManager Start() => new(_folder, ["fr_FR"], store, new TestLog());
    }
}
