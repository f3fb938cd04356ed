using System.Globalization;
using System.Text.Json;
using Corvane.Engine;
using Corvane.Engine.Files;

namespace Corvane.Ui.Texts;

/// <summary>The game's texts by key, in the language that the player chose or the device speaks. It also tells how that writes numbers.</summary>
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

    /// <param name="folder">Holds one folder a language, named by its code, with one file a group.</param>
    /// <param name="deviceLocales">What the device speaks, the preferred language first.</param>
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

    /// <summary>All texts on screen are to be looked up again.</summary>
    public Signal OnChanged { get; } = new();

    /// <summary>Those that have their texts.</summary>
    public IReadOnlyList<Language> Languages { get; }

    public Language Current { get; private set; }

    /// <summary>None follows the device.</summary>
    public ELanguage Chosen => (ELanguage)_store.GetInt(Key);

    public void SetLanguage(ELanguage language)
    {
        _store.SetInt(Key, (int)language);
        Apply();
        OnChanged.Raise();
    }

    /// <summary>The key itself where a text is missing.</summary>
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

    /// <summary>All texts of a language by their terms, as in "Quests/TITLE"; those of Common have no group.</summary>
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
