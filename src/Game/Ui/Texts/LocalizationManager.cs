using System.Globalization;
using System.Text.Json;
using Corvane.Engine;
using Corvane.Engine.Files;

namespace Corvane.Ui.Texts;

/// <summary>
/// Finds the game's texts by their keys, in the language that the player chose or the device speaks. It also formats numbers as this language does.
/// </summary>
public sealed class LocalizationManager : IFormatProvider
{
    public const string Attributes = "Attrs";
    public const string Start = "Start";

    private const string Key = "LanguageKey", Common = "Common";

    private readonly string _folder;
    private readonly KeyValueStore _store;
    private readonly ILogger _logger;
    private readonly Language _device;
    private readonly Dictionary<string, string> _english;
    private Dictionary<string, string> _texts;

    /// <param name="folder">A folder with one folder for each language, named by its code. In there is one file for each group of texts.</param>
    /// <param name="deviceLocales">The languages of the device, the preferred one first.</param>
    public LocalizationManager(string folder, IEnumerable<string> deviceLocales, KeyValueStore store, ILogger logger)
    {
        (_folder, _store, _logger) = (folder, store, logger);
        Languages = [.. Language.All.Where(language => Directory.Exists(FolderOf(language)))];
        _device = Language.Detect(deviceLocales);
        _english = Read(Language.English);
        _texts = _english;
        Current = Language.English;
        Apply();
    }

    /// <summary>Raised when the language has changed. All texts on the screen have to be looked up again.</summary>
    public Signal OnChanged { get; } = new();

    /// <summary>The languages for which there are texts.</summary>
    public IReadOnlyList<Language> Languages { get; }

    public Language Current { get; private set; }

    /// <summary>The language that the player chose, or <see cref="ELanguage.None"/> for that of the device.</summary>
    public ELanguage Chosen => (ELanguage)_store.GetInt(Key);

    public void SetLanguage(ELanguage language)
    {
        _store.SetInt(Key, (int)language);
        Apply();
        OnChanged.Raise();
    }

    /// <summary>The text with this key in the current language. If it is missing, the English text, or else the key itself.</summary>
    public string GetLocalization(string key, string group = "")
    {
        var term = group.Length == 0 ? key : $"{group}/{key}";
        return _texts.TryGetValue(term, out var text) || _english.TryGetValue(term, out text) ? text : key;
    }

    object? IFormatProvider.GetFormat(Type? formatType) => formatType == typeof(NumberFormatInfo) ? Current.Numbers : null;

    private void Apply()
    {
        var wanted = Chosen == ELanguage.None ? _device : Language.All.FirstOrDefault(language => language.Id == Chosen);
        Current = wanted is not null && Languages.Contains(wanted) ? wanted : Language.English;
        _texts = Current == Language.English ? _english : Read(Current);
    }

    /// <summary>Reads all texts of a language. Their keys begin with the group, as in "Quests/TITLE"; only those of the group Common don't.</summary>
    /// <exception cref="InvalidDataException">A file is no table of texts.</exception>
    public static Dictionary<string, string> Read(string folder)
    {
        var texts = new Dictionary<string, string>();
        foreach (var file in Directory.EnumerateFiles(folder, "*.json"))
        {
            try
            {
                var group = Path.GetFileNameWithoutExtension(file) is var name and not Common ? $"{name}/" : "";
                using var json = JsonDocument.Parse(File.ReadAllBytes(file));
                foreach (var text in json.RootElement.EnumerateObject()) texts.Add(group + text.Name, text.Value.GetString()!);
            }
            catch (Exception exception) when (exception is JsonException or InvalidOperationException)
            {
                throw new InvalidDataException($"{file}: {exception.Message}", exception);
            }
        }
        return texts;
    }

    private string FolderOf(Language language) => Path.Combine(_folder, language.Code);

    private Dictionary<string, string> Read(Language language)
    {
        try
        {
            return Read(FolderOf(language));
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            _logger.PrintError($"The texts of {language.DisplayName} cannot be read: {exception.Message}");
            return [];
        }
    }
}
