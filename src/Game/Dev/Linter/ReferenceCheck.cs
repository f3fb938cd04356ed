using System.Globalization;
using System.Text.Json;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Meta.Quests;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Linter;

/// <summary>Checks the names of texts, pictures and sounds in the design tables. Texts are named Group/KEY, pictures folder/name.</summary>
internal sealed class ContentNames(ContentFolder content)
{
    public IReadOnlyDictionary<string, string> Texts { get; } = LocalizationManager.Read(Path.Combine(content.Path, "texts", "en"));

    /// <returns>What is wrong with the name, or null.</returns>
    public string? FindFault(string name)
    {
        if (!name.Contains('/')) return null;
        if (name.EndsWith(".ogg", StringComparison.Ordinal)) return File.Exists(Path.Combine(content.Path, "sound", name)) ? null : $"there is no sound {name}";
        if (char.IsUpper(name[0])) return Texts.ContainsKey(name) ? null : $"there is no text {name}";
        return File.Exists(Path.Combine(content.Path, "art", $"{name}.webp")) ? null : $"there is no picture {name}";
    }
}

/// <summary>
/// Checks that the texts and pictures exist whose names the code puts together, and that texts have the right places for their values.
/// </summary>
internal sealed class ReferenceCheck(GameConfig config, ContentNames names) : IContentCheck
{
    public IEnumerable<string> FindFaults() => FindNames().Distinct()
        .Where(static name => name.Name.Length > 0)
        .Select(name => names.FindFault(name.Name) is { } fault ? $"{name.User}: {fault}" : null)
        .OfType<string>().Concat(FindWrongPlaces());

    private IEnumerable<(string User, string Name)> FindNames()
    {
        // The pages about towers and heroes show large pictures. The small ones would be blurred there.
        foreach (var tower in config.TowersConfig.Towers) yield return (tower.Key, $"large/{tower.TowerUpgradeSprite}");
        foreach (var hero in config.HeroesConfig.Heroes) yield return (hero.Key, $"large/{hero.PreviewSprite}");
        foreach (var hero in config.HeroesConfig.Heroes)
            foreach (var level in HeroConfig.AbilityLevels)
            {
                yield return (hero.Key, hero.GetAbilityNameKeyByLevel(level));
                yield return (hero.Key, hero.GetAbilityDescriptionKeyByLevel(level));
            }
        foreach (var equipment in config.EquipmentsConfig.Items)
            foreach (var rarity in Enum.GetValues<ERarityType>()) yield return ($"{equipment.EquipmentType}", equipment.GetSprite(rarity));
        foreach (var type in Enum.GetValues<EInventoryType>())
            foreach (var subType in Enum.GetValues<ECustomCurrency>())
            {
                yield return ($"{type}/{subType}", GameConstantsWord.GetInventoryItemLocalizationKey(type, (int)subType));
                yield return ($"{type}/{subType}", GameConstantsWord.GetCurrencyDescriptionKey(type, (int)subType));
            }
        foreach (var quest in config.Get<QuestsConfig>().Quests)
        {
            yield return ($"quests.json: {quest.Id}", $"Quests/{quest.Header}");
            yield return ($"quests.json: {quest.Id}", $"Quests/{quest.Description}");
        }
        foreach (var reward in Enum.GetValues<EBattleRewardType>()) yield return ($"{reward}", GameConstantsWord.GetRewardKey(reward));
    }

    private IEnumerable<string> FindWrongPlaces()
    {
        foreach (var talent in config.TalentsConfig.Talents)
        {
            var parts = names.Texts.GetValueOrDefault($"Talents/{talent.TalentId}_TEXT", "").Split("{[v");
            if (parts.Length - 1 != talent.Attributes.Count)
                yield return $"talents.json: the text of {talent.TalentId} has {parts.Length - 1} places for {talent.Attributes.Count} values";
            if (FindUnknownNumber(config.TowersConfig.GetConfigByTowerId(talent.TowerId), string.Concat(parts)) is { } fault) yield return fault;
        }
        foreach (var tower in config.TowersConfig.Towers.Where(static tower => tower.HaveSkill))
            if (FindUnknownNumber(tower, names.Texts.GetValueOrDefault($"Chars/TOWER_{tower.Id}_SKILL", "")) is { } fault) yield return fault;
    }

    /// <summary>Tells which number a text asks for that isn't in the tower's row. Null if all are there.</summary>
    private static string? FindUnknownNumber(TowerConfig tower, string text)
    {
        try
        {
            tower.Fixed.WriteInto(text, CultureInfo.InvariantCulture);
            return null;
        }
        catch (Exception fault) when (fault is KeyNotFoundException or JsonException)
        {
            return $"towers.json: {tower.Key}: \"{text}\": {fault.Message}";
        }
    }
}
