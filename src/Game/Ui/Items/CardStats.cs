using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>Creates the rows that show the values of a card, with what the next level or tier would change.</summary>
public sealed class CardStats(AttributeTexts formats, LocalizationManager texts)
{
    /// <summary>How many rows of a tower never change: its kind of damage, and what it aims at.</summary>
    public const int FixedRows = 2;

    /// <summary>How many levels ahead the value lies at which the bar of a growing value is full.</summary>
    private const int LevelsAhead = 4;

    /// <summary>The rows for the values of a tower, and how they change between two states.</summary>
    /// <param name="from">The present level, tier and upgrades.</param>
    /// <param name="to">The level, tier and upgrades to compare with.</param>
    public IReadOnlyList<StatRowLook> OfTower(TowerConfig tower, (int Level, int Tier, int Upgrades) from, (int Level, int Tier, int Upgrades) to) =>
    [
        .. tower.GetAttributesForInfo().Select(attribute => Row(attribute, Value(tower, attribute, from), Value(tower, attribute, to))),
        new("ui/damage", texts.GetLocalization("DAMAGE_TYPE_KEY", LocalizationManager.Attributes), texts.GetLocalization(tower.DamageTypeAttribute)),
        new("ui/target", texts.GetLocalization("SELECT_TARGET_KEY", LocalizationManager.Attributes), texts.GetLocalization(tower.TargetTypeAttribute)),
    ];

    /// <summary>
    /// The rows for what one step of a hero's skill adds. If the hero has reached the step, they include the gain of his next level. Otherwise they
    /// show the values with which the step will begin.
    /// </summary>
    /// <param name="step">The level at which the hero gets this step of his skill.</param>
    public IReadOnlyList<StatRowLook> OfSkill(HeroConfig hero, int step, int level)
    {
        var shown = Math.Max(step, level);
        var next = shown == level ? Math.Min(level + 1, GameConstants.MaxHeroUpgradeLevel) : shown;
        return [.. hero.GetAttributesByLevel(step, excludeIfWereBefore: true, excludeWithoutShowStatInfo: true)
            .Select(modifier => Row(modifier.Attribute, Value(hero, modifier.Attribute, (shown, 1, 1)), Value(hero, modifier.Attribute, (next, 1, 1))))];
    }

    /// <summary>The values that a card's new level has changed. For the first level of a hero, all values that he begins with.</summary>
    public IReadOnlyList<StatGrowth> OfLevelUp(ICardConfig card, int before, int after)
    {
        if (before == 0 && card is HeroConfig hero)
            return [.. hero.GetAttributesByLevel(1, excludeIfWereBefore: true, excludeWithoutShowStatInfo: true).Select(modifier => Growth(
                hero, modifier.Attribute, 1, 1, GameConstants.MinTierTower))];
        var tier = GetTierThatGrows(card, before, after);
        return [.. card.GetAttributesForInfo().Where(attribute => Grows(card, attribute, before, after, tier))
            .Select(attribute => Growth(card, attribute, before, after, tier))];
    }

    /// <summary>
    /// The lowest tier at which the player sees a difference between two levels. At lower tiers, it may be too small for the rounded numbers.
    /// </summary>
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
