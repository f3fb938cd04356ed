using System.Collections;
using System.Reflection;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Chance;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Linter;

/// <summary>
/// Visits every object of the design data: each text, picture and item that one of them names has to exist,
/// each weight to be above zero and each range to go upwards. New tables are covered by themselves.
/// </summary>
internal sealed class ReferenceCheck(GameConfig config, ContentFolder content) : IContentCheck
{
    private readonly Dictionary<string, string> _texts = LocalizationManager.Read(Path.Combine(content.Path, "texts", "en"));

    private readonly HashSet<object> _visited = new(ReferenceEqualityComparer.Instance);
    private readonly List<string> _faults = [];

    public IEnumerable<string> FindFaults()
    {
        Visit(config, nameof(GameConfig));
        foreach (var hero in config.HeroesConfig.Heroes)
            foreach (var level in HeroConfig.AbilityLevels)
            {
                Visit(hero.GetAbilityNameKeyByLevel(level), hero.Key);
                Visit(hero.GetAbilityDescriptionKeyByLevel(level), hero.Key);
            }
        foreach (var talent in config.TalentsConfig.Talents)
        {
            var parts = _texts.GetValueOrDefault($"Talents/{talent.TalentId}_TEXT", "").Split("{[v");
            Require(parts.Length - 1 == talent.Attributes.Count, $"The text of talent {talent.TalentId} has {parts.Length - 1} places for {talent.Attributes.Count} values");
            CheckNumbers(config.TowersConfig.GetConfigByTowerId(talent.TowerId), string.Concat(parts));
        }
        foreach (var tower in config.TowersConfig.Towers.Where(static tower => tower.HaveSkill))
            CheckNumbers(tower, _texts.GetValueOrDefault($"Chars/TOWER_{tower.TypeID}_SKILL", ""));
        foreach (var equipment in config.EquipmentsConfig.Items)
            foreach (var rarity in Enum.GetValues<ERarityType>()) Visit(equipment.GetSprite(rarity), equipment.EquipmentType.ToString());
        foreach (var type in Enum.GetValues<EInventoryType>())
            foreach (var subType in Enum.GetValues<ECustomCurrency>())
            {
                CheckText(GameConstantsWord.GetInventoryItemLocalizationKey(type, (int)subType), $"{type}/{subType}");
                CheckText(GameConstantsWord.GetCurrencyDescriptionKey(type, (int)subType), $"{type}/{subType}");
            }
        foreach (var reward in Enum.GetValues<EBattleRewardType>()) CheckText(GameConstantsWord.GetRewardKey(reward), reward.ToString());
        return _faults;
    }

    /// <summary>Texts name numbers of the tower's row.</summary>
    private void CheckNumbers(TowerConfig tower, string text)
    {
        try
        {
            tower.Fixed.WriteInto(text);
        }
        catch (KeyNotFoundException fault)
        {
            _faults.Add($"\"{text}\": {fault.Message}");
        }
    }

    private void Visit(object? value, string place)
    {
        switch (value)
        {
            case null: return;
            case string text: CheckName(text, place); return;
            case InventoryItem item: Require(Exists(item), $"{place} gives {item}, which does not exist"); return;
            case IntRange range: Require(range.Min <= range.Max || range.Max < 0, $"{place} is upside down"); return;
            case FloatRange range: Require(range.Min <= range.Max, $"{place} is upside down"); return;
            case ValueStepRange range: Require(range.Min <= range.Max, $"{place} is upside down"); return;
            case IWeightedRandom item: Require(item.Weight > 0, $"{place} has no weight"); return;
            case IEnumerable list: VisitAll(list, place); return;
        }

        var type = value.GetType();
        if (!IsDesignData(type) || (!type.IsValueType && !_visited.Add(value))) return;
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (property.GetIndexParameters().Length == 0) Visit(property.GetValue(value), $"{place}.{property.Name}");
    }

    private void VisitAll(IEnumerable list, string place)
    {
        var i = 0;
        foreach (var item in list) Visit(item, $"{place}[{i++}]");
    }

    private static bool IsDesignData(Type type) =>
        type.Namespace is { } name && (name.StartsWith("Corvane.Config", StringComparison.Ordinal) || name == "Corvane.Data")
        || type is { IsGenericType: true } && type.GetGenericTypeDefinition() == typeof(KeyValuePair<,>);

    /// <summary>Names of texts are written Group/KEY, those of pictures folder/name.</summary>
    private void CheckName(string name, string place)
    {
        if (!name.Contains('/')) return;
        if (char.IsUpper(name[0])) CheckText(name, place);
        else Require(File.Exists(Path.Combine(content.Path, "art", $"{name}.webp")), $"{place}: there is no picture {name}");
    }

    private void CheckText(string name, string place) => Require(name.Length == 0 || _texts.ContainsKey(name), $"{place}: there is no text {name}");

    private bool Exists(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard => config.TowersConfig.CheckTowerId(item.SubType),
        EInventoryType.HeroCard or EInventoryType.UnblockHeroCard => config.HeroesConfig.Heroes.Any(hero => hero.Id == item.SubType),
        EInventoryType.CharacterCardRarity or EInventoryType.HeroCardRarity => Enum.IsDefined((ERarityType)item.SubType),
        EInventoryType.Chest => config.ChestsConfig.Configs.Any(chest => chest.TypeID == item.SubType),
        EInventoryType.CustomCurrency => Enum.IsDefined((ECustomCurrency)item.SubType),
        EInventoryType.EquipmentPiece => Enum.IsDefined((EPieceEquipmentType)item.SubType),
        EInventoryType.Equipment => Enum.IsDefined((EEquipmentType)item.SubType),
        EInventoryType.Avatar => config.Get<AvatarsConfig>().Avatars.ContainsKey(item.SubType),
        EInventoryType.AvatarFrame => config.Get<AvatarsConfig>().Frames.ContainsKey(item.SubType),
        EInventoryType.Emoji => config.Get<EmojisConfig>().GetConfigById(item.SubType) is not null,
        _ => Enum.IsDefined(item.InventoryType),
    };

    private void Require(bool condition, string fault)
    {
        if (!condition) _faults.Add(fault);
    }
}
