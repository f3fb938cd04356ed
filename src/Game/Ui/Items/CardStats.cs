using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>Writes what a card can do as rows for the player, with what a step further brings.</summary>
public sealed class CardStats(AttributeTexts formats, LocalizationManager texts)
{
    /// <summary>Rows of a tower that no level changes: its kind of damage, and what it aims at.</summary>
    public const int FixedRows = 2;

    /// <summary>As far the bar of a value that grows looks into the future.</summary>
    private const int LevelsAhead = 4;

    /// <param name="from">The card as it is: level, tier and upgrades.</param>
    /// <param name="to">The card as it would be.</param>
    public IReadOnlyList<StatRowLook> OfTower(TowerConfig tower, (int Level, int Tier, int Upgrades) from, (int Level, int Tier, int Upgrades) to) =>
    [
        .. tower.GetAttributesForInfo().Select(attribute => Row(attribute, Value(tower, attribute, from), Value(tower, attribute, to))),
        new("ui/damage", texts.GetLocalization("DAMAGE_TYPE_KEY", LocalizationManager.Attributes), texts.GetLocalization(tower.DamageTypeAttribute)),
        new("ui/target", texts.GetLocalization("SELECT_TARGET_KEY", LocalizationManager.Attributes), texts.GetLocalization(tower.TargetTypeAttribute)),
    ];

    /// <summary>What one step of a hero's skill brings: as it will begin, or as it is now with the gain of the next level.</summary>
    public IReadOnlyList<StatRowLook> OfSkill(HeroConfig hero, int step, int level)
    {
        var shown = Math.Max(step, level);
        var next = shown == level ? Math.Min(level + 1, GameConstants.MaxHeroUpgradeLevel) : shown;
        return [.. hero.GetAttributesByLevel(step, excludeIfWereBefore: true, excludeWithoutShowStatInfo: true)
            .Select(modifier => Row(modifier.Attribute, Value(hero, modifier.Attribute, (shown, 1, 1)), Value(hero, modifier.Attribute, (next, 1, 1))))];
    }

    /// <summary>What changed with the card's last level; with its first one, what it begins with.</summary>
    public IReadOnlyList<StatGrowth> OfLevelUp(ICardConfig card, int before, int after)
    {
        if (before == 0 && card is HeroConfig hero)
            return [.. hero.GetAttributesByLevel(1, excludeIfWereBefore: true, excludeWithoutShowStatInfo: true).Select(modifier => Growth(
                hero, modifier.Attribute, 1, 1, GameConstants.MinTierTower))];
        var tier = GetTierThatGrows(card, before, after);
        return [.. card.GetAttributesForInfo().Where(attribute => Grows(card, attribute, before, after, tier))
            .Select(attribute => Growth(card, attribute, before, after, tier))];
    }

    /// <summary>The first tier at which a reader sees what a level brings: small numbers grow by less than one.</summary>
    public int GetTierThatGrows(ICardConfig card, int before, int after)
    {
        var tiers = Enumerable.Range(GameConstants.MinTierTower, GameConstants.MaxTierTower);
        return tiers.FirstOrDefault(
            tier => card.GetAttributesForInfo().Any(attribute => Grows(card, attribute, before, after, tier)), GameConstants.MinTierTower);
    }

    private bool Grows(ICardConfig card, AttributeAsset attribute, int before, int after, int tier) =>
        formats.Format(attribute, Value(card, attribute, (before, tier, 1))) != formats.Format(attribute, Value(card, attribute, (after, tier, 1)));

    private StatGrowth Growth(ICardConfig card, AttributeAsset attribute, int before, int after, int tier)
    {
        var (name, last) = (formats.NameOf(attribute), card is TowerConfig ? GameConstants.MaxCharacterLevel : GameConstants.MaxHeroUpgradeLevel);
        if (tier > GameConstants.MinTierTower) name = $"{name} ({texts.GetLocalization("TIER", "Collection").With(tier)})";
        return new(attribute.Icon, name, Value(card, attribute, (before, tier, 1)), Value(card, attribute, (after, tier, 1)))
        {
            Goal = Value(card, attribute, (Math.Min(after + LevelsAhead, last), tier, 1)),
            Format = value => formats.Format(attribute, value),
        };
    }

    private static float Value(ICardConfig card, AttributeAsset attribute, (int Level, int Tier, int Upgrades) at) =>
        card is TowerConfig tower && attribute.CalculateAdditiveFlag
            ? tower.AdditiveCalculateAttributeForKey(attribute.Key, at.Level, at.Tier, at.Upgrades)
            : card.CalculateAttributesForKey(attribute.Key, at.Level, at.Tier, at.Upgrades);

    private StatRowLook Row(AttributeAsset attribute, float before, float after) => new(
        attribute.Icon, formats.NameOf(attribute), formats.Format(attribute, before), formats.FormatChange(attribute, before, after))
    {
        Info = attribute.Info is { } info ? (texts.GetLocalization(attribute.NameAttribute), texts.GetLocalization(info)) : null,
    };
}
