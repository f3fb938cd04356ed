using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>
/// What a card's attributes are: a base list, then one list for each card level, in-battle upgrade and tier.
/// Every list holds the whole step, so levels do not add up.
/// </summary>
public sealed class AttributeTables
{
    public required IReadOnlyList<AttributeModifier> Base { get; init; }

    public required IReadOnlyList<IReadOnlyList<AttributeModifier>> Levels { get; init; }

    public IReadOnlyList<IReadOnlyList<AttributeModifier>> Upgrades { get; init; } = [];

    public IReadOnlyList<IReadOnlyList<AttributeModifier>> Tiers { get; init; } = [];

    /// <summary>A list that is missing for the asked step changes nothing.</summary>
    public float Calculate(string key, int level, int tier = 0, int upgrades = 0)
    {
        var value = Base.CalculateAttributeValue(key, 0);
        value = Step(Levels, level, key, value);
        value = Step(Upgrades, upgrades, key, value);
        return Step(Tiers, tier, key, value);
    }

    public (float ByLevel, float ByTier, float ByUpgrade) CalculateSeparately(string key, int level, int tier, int upgrades) =>
        (Step(Levels, level, key, 0), Step(Tiers, tier, key, 0), Step(Upgrades, upgrades, key, 0));

    public static AttributeTables ForTower(IReadOnlyDictionary<AttributeAsset, StatEntry> stats, bool haveSkill) => new()
    {
        Base = ShownFromZero(stats.Keys),
        Levels = Lists(GameConstants.MaxCharacterLevel, stats, (stat, level) => stat.AtLevel(level)),
        Tiers = Lists(GameConstants.MaxTierTower, stats, (stat, tier) => stat.AtTier(tier, haveSkill)),
        Upgrades = Lists(GameConstants.MaxTowerUpgradeLevel, stats, (stat, upgrade) => stat.AtUpgrade(upgrade)),
    };

    /// <param name="stats">Value at level 1, step for each level, and the first level that has it.</param>
    public static AttributeTables ForHero(IReadOnlyDictionary<AttributeAsset, float[]> stats) => new()
    {
        Base = ShownFromZero(stats.Keys),
        Levels = Lists(GameConstants.MaxHeroUpgradeLevel, stats, (stat, level) =>
            level < stat.ElementAtOrDefault(2) ? null : (EAttributeModifier.Add, stat[0] + stat[1] * (level - 1))),
    };

    /// <summary>The base list is also what the stat panels show.</summary>
    private static AttributeModifier[] ShownFromZero(IEnumerable<AttributeAsset> attributes) =>
        [.. attributes.Select(attribute => new AttributeModifier(attribute, EAttributeModifier.Add, 0))];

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

    private static float Step(IReadOnlyList<IReadOnlyList<AttributeModifier>> lists, int step, string key, float value) =>
        step >= 1 && step <= lists.Count ? lists[step - 1].CalculateAttributeValue(key, value) : value;
}
