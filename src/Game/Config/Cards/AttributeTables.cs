using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>
/// Calculates the attributes of a card from lists of changes: first <see cref="Base"/>, then one list for the card's level, one for the
/// upgrades and one for the tier. Each list is complete: that of level 5 doesn't need those of the levels before.
/// </summary>
public sealed class AttributeTables
{
    /// <summary>The first changes, which are the same for every level, tier and upgrade.</summary>
    public required IReadOnlyList<AttributeModifier> Base { get; init; }

    /// <summary>The changes by the card's level, from level 1 on.</summary>
    public required IReadOnlyList<IReadOnlyList<AttributeModifier>> Levels { get; init; }

    /// <summary>The changes by the upgrade level in battle, from level 1 on.</summary>
    public IReadOnlyList<IReadOnlyList<AttributeModifier>> Upgrades { get; init; } = [];

    /// <summary>The changes by the tier, from tier 1 on.</summary>
    public IReadOnlyList<IReadOnlyList<AttributeModifier>> Tiers { get; init; } = [];

    /// <summary>Returns the value of an attribute. A level, tier or number of upgrades without a list changes nothing.</summary>
    public float Calculate(string key, int level, int tier = 0, int upgrades = 0)
    {
        var value = Base.CalculateAttributeValue(key, 0);
        value = Step(Levels, level, key, value);
        value = Step(Upgrades, upgrades, key, value);
        return Step(Tiers, tier, key, value);
    }

    /// <summary>Returns what the level, the tier and the upgrades give an attribute, each by itself.</summary>
    public (float ByLevel, float ByTier, float ByUpgrade) CalculateSeparately(string key, int level, int tier, int upgrades) =>
        (Step(Levels, level, key, 0), Step(Tiers, tier, key, 0), Step(Upgrades, upgrades, key, 0));

    /// <summary>Creates the lists of a tower.</summary>
    /// <param name="haveSkill">Whether the tower has a skill button. Its damage then grows more with each tier.</param>
    public static AttributeTables ForTower(IReadOnlyDictionary<AttributeAsset, StatEntry> stats, bool haveSkill) => new()
    {
        Base = ShownFromZero(stats.Keys),
        Levels = Lists(GameConstants.MaxCharacterLevel, stats, (stat, level) => stat.AtLevel(level)),
        Tiers = Lists(GameConstants.MaxTierTower, stats, (stat, tier) => stat.AtTier(tier, haveSkill)),
        Upgrades = Lists(GameConstants.MaxTowerUpgradeLevel, stats, (stat, upgrade) => stat.AtUpgrade(upgrade)),
    };

    /// <summary>Creates the lists of a hero.</summary>
    /// <param name="stats">
    /// For each attribute its value at level 1, what each level adds, and the first level that has the attribute, if not 1.
    /// </param>
    public static AttributeTables ForHero(IReadOnlyDictionary<AttributeAsset, float[]> stats) => new()
    {
        Base = ShownFromZero(stats.Keys),
        Levels = Lists(GameConstants.MaxHeroUpgradeLevel, stats, (stat, level) =>
            level < stat.ElementAtOrDefault(2) ? null : (EAttributeModifier.Add, stat[0] + stat[1] * (level - 1))),
    };

    /// <summary>Creates a list that lets every attribute begin with 0.</summary>
    private static AttributeModifier[] ShownFromZero(IEnumerable<AttributeAsset> attributes) =>
        [.. attributes.Select(attribute => new AttributeModifier(attribute, EAttributeModifier.Add, 0))];

    /// <summary>Creates a list for each step from 1 to <paramref name="count"/>.</summary>
    /// <param name="at">Returns the change of an attribute at a step. Null if the attribute doesn't change there.</param>
    private static IReadOnlyList<AttributeModifier>[] Lists<TStat>(
        int count,
        IReadOnlyDictionary<AttributeAsset, TStat> stats,
        Func<TStat, int, (EAttributeModifier Operator, float Multiplier)?> at)
    {
        var lists = new IReadOnlyList<AttributeModifier>[count];
        for (var i = 0; i < count; i++)
        {
            var list = new List<AttributeModifier>(stats.Count);
            foreach (var (attribute, stat) in stats)
                if (at(stat, i + 1) is var (change, multiplier)) list.Add(new AttributeModifier(attribute, change, multiplier));
            lists[i] = list;
        }
        return lists;
    }

    /// <summary>Applies the list of a step, if there is one.</summary>
    private static float Step(IReadOnlyList<IReadOnlyList<AttributeModifier>> lists, int step, string key, float value) =>
        step >= 1 && step <= lists.Count ? lists[step - 1].CalculateAttributeValue(key, value) : value;
}
