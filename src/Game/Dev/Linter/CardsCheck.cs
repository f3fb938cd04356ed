/*
 * Compares the tables of towers, heroes, talents, equipment, DNA and suggested decks with the
 * limits in GameConstants and with each other. FindFaults yields a line for each mismatch, lazily
 * and in the order of the checks. IsInOrder serves the tables whose rows are found by position,
 * and IsGrowthHidden tells whether the growth of a card is lost when its number is rounded for
 * display.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;

namespace Corvane.Dev.Linter;

/// <summary>Checks that towers, heroes and gear can be levelled up all the way, and that talents are in order.</summary>
internal sealed class CardsCheck(GameConfig config) : IContentCheck
{
    /// <summary>
    /// The kinds of growth that a stat may have. A new kind has to be added here, or each stat that
    /// uses it is reported.
    /// </summary>
    private static readonly char[] Growths = [StatEntry.Damage, StatEntry.Interval, StatEntry.Additive, StatEntry.Mana, StatEntry.Constant];

    public IEnumerable<string> FindFaults()
    {
        foreach (var rarity in Enum.GetValues<ERarityType>())
        {
            // A rarity that is missing from the table gives null, which also differs from the
            // number, so it is reported too. Towers need one cost less than they have levels, as
            // only the steps between levels are paid.
            if (config.TowersConfig.LevelsData.GetValueOrDefault(rarity)?.Length != GameConstants.MaxCharacterLevel - 1)
                yield return $"towers.json: {rarity} towers need the costs of {GameConstants.MaxCharacterLevel - 1} levels";
            if (config.HeroesConfig.LevelsData.GetValueOrDefault(rarity)?.Length != GameConstants.MaxHeroUpgradeLevel)
                yield return $"heroes.json: {rarity} heroes need the costs of {GameConstants.MaxHeroUpgradeLevel} levels";
        }
        if (config.TowersConfig.CostTowerUpgrade.Count != GameConstants.MaxTowerUpgradeLevel)
            yield return $"towers.json: there must be {GameConstants.MaxTowerUpgradeLevel} prices of upgrades";

        foreach (var tower in config.TowersConfig.Towers)
            foreach (var (key, stat) in tower.Stats)
            {
                if (!Growths.Contains(stat.Growth)) yield return $"towers.json: {tower.Key}: nobody knows how {key} grows";
                // Only these three kinds must be above zero. Additive and constant stats may be
                // zero or negative.
                if (stat is { Growth: StatEntry.Damage or StatEntry.Interval or StatEntry.Mana, Value: <= 0 })
                    yield return $"towers.json: {tower.Key}: {key} must be above zero";
            }

        var avatars = config.Get<AvatarsConfig>().Avatars;
        // The negated pattern catches both a tower without an avatar and one whose avatar isn't
        // marked as belonging to a character.
        foreach (var tower in config.TowersConfig.Towers.Where(tower => avatars.GetValueOrDefault(tower.Id) is not { IsAssociatedByCharacter: true }))
            yield return $"avatars.json: {tower.Key} has no avatar";

        foreach (var card in config.TowersConfig.Towers.Concat<ICardConfig>(config.HeroesConfig.Heroes))
            foreach (var attribute in card.GetAttributesForInfo().Where(attribute => attribute.Unit != EAttributeUnit.Number
                && IsGrowthHidden(card, attribute)))
                yield return $"{card.NameKey}: {attribute.Key} has too few decimals to show what a level brings";

        var talents = config.TalentsConfig.Talents;
        // Tower, level and order together must point to one talent. The shared key is reported
        // once, even if three talents have it.
        foreach (var place in talents.CountBy(talent => (talent.TowerId, talent.Level, talent.OrderIndex)).Where(place => place.Value > 1))
            yield return $"talents.json: several talents share {place.Key}";
        // All talents of a section must have the same level, so a section with two distinct levels
        // is a fault.
        foreach (var section in talents.GroupBy(static talent => (talent.TowerId, talent.SectionIndex))
            .Where(static section => section.DistinctBy(static talent => talent.Level).Count() > 1))
            yield return $"talents.json: section {section.Key.SectionIndex} of tower {section.Key.TowerId} has talents of several levels";
        foreach (var talent in talents.Where(talent => !config.TowersConfig.CheckTowerId(talent.TowerId)
            || config.TalentsConfig.GetPrice(talent.Level) is null))
            yield return $"talents.json: {talent.TalentId} has no tower or no price";
        // Texts and ability trees ask for the values by these names.
        foreach (var talent in talents)
            foreach (var (i, value) in talent.Attributes.Index().Where(value => value.Item.Key != $"Talent_{talent.TalentId}_V{value.Index + 1}"))
                yield return $"talents.json: value {i + 1} of {talent.TalentId} is called {value.Key}";

        // The null of a type without a config differs from the number as well, so a missing type
        // is reported like one with too few values.
        foreach (var type in Enum.GetValues<EEquipmentType>())
            if (config.EquipmentsConfig.FindConfigByType(type)?.Values.Count != GameConstants.AbsoluteMaxEquipmentLevel)
                yield return $"equipment.json: {type} needs a value for each of its {GameConstants.AbsoluteMaxEquipmentLevel} levels";
        // The game finds these rows by their place, not by the level that they name.
        if (!IsInOrder(config.EquipmentsConfig.Upgrade.Select(static row => row.Level), GameConstants.AbsoluteMaxEquipmentLevel))
            yield return "equipment.json: Upgrade needs a row for each level, in their order";
        if (!IsInOrder(config.TalentsConfig.Config.Select(static row => row.TalentSectionLevel), GameConstants.MaxCharacterLevel))
            yield return "talents.json: Config needs a row for each level, in their order";

        // Levels of DNA count from 1 to MaxLevel inclusive. An id is reported once, even if
        // several of its levels are missing.
        foreach (var id in config.Get<DnaConfig>().DnaList)
            if (Enumerable.Range(1, DnaConfig.MaxLevel).Any(level => config.Get<DnaConfig>().GetDnaById(id, level) is null))
                yield return $"dna.json: {id} lacks a level";

        foreach (var deck in config.Get<InfoDecksGenerationConfig>().Configs)
            if (!deck.SlotsData.All(slot => config.TowersConfig.CheckTowerId(slot.PreferTowerId) && slot.ClassesType != ETowerClassType.None))
                yield return $"suggested-decks.json: deck {deck.Id} names a tower that does not exist, or no class in its place";
    }

    /// <summary>
    /// Demands exactly 1, 2, 3 and so on up to last. For last = 3, the rows 1, 3, 2 fail, and so do
    /// 1, 2 and 1, 2, 3, 4.
    /// </summary>
    private static bool IsInOrder(IEnumerable<int> levels, int last) => levels.SequenceEqual(Enumerable.Range(1, last));

    /// <summary>
    /// Measures the growth over the last two levels in units of the last decimal shown. A share
    /// that grows by 0.004 with a scale of 1 and no decimals gives 0.004 * 100 * 1 = 0.4, which is
    /// hidden; with one decimal it gives 4, which is seen.
    /// </summary>
    private static bool IsGrowthHidden(ICardConfig card, AttributeAsset attribute)
    {
        const int level = GameConstants.MaxCharacterLevel;
        var growth = card.CalculateAttributesForKey(attribute.Key, level) - card.CalculateAttributesForKey(attribute.Key, level - 2);
        var seen = Math.Abs(growth) * attribute.Scale * (attribute.Unit == EAttributeUnit.Share ? 100 : 1) * MathF.Pow(10, attribute.Decimals);
        // The lower bound leaves out attributes that don't grow at all. The upper one is a little
        // below 1, so that rounding errors of floats don't report a growth of one whole unit.
        return seen is > 0.001f and < 0.99f;
    }
}
