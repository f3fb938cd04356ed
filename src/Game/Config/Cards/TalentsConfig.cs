using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>All talents of towers, and their prices.</summary>
public sealed class TalentsConfig
{
    private TalentPrice[] _prices = [];

    public required IReadOnlyList<TalentConfig> Talents { get; init; }

    /// <summary>The price of talents for each card level, from level 1 on.</summary>
    public required IReadOnlyList<TalentPriceRow> Config { get; init; }

    public TalentConfig? GetConfig(string id) => Talents.FirstOrDefault(talent => talent.TalentId == id);

    public IReadOnlyList<TalentConfig> GetConfigs(int towerId, bool includeInDevelop = false) =>
        [.. Talents.Where(talent => talent.TowerId == towerId && (includeInDevelop || !talent.IsInDevelopment))];

    /// <summary>
    /// Returns the talent of a tower that needs the highest card level, but not more than <paramref name="maxLevel"/>. Null if there is
    /// none.
    /// </summary>
    public TalentConfig? GetMaxLevelConfigWithLimitLevel(int towerId, int maxLevel, bool includeInDevelop = false) =>
        GetConfigs(towerId, includeInDevelop).Where(talent => talent.Level <= maxLevel).MaxBy(talent => talent.Level);

    /// <summary>Draws one of the talents that a tower gets at exactly this card level. Null if there is none.</summary>
    public TalentConfig? GetRandomByTowerAndLevel(int towerId, int level, Random random)
    {
        var talents = GetConfigs(towerId).Where(talent => talent.Level == level).ToList();
        return talents.Count == 0 ? null : talents[random.Next(talents.Count)];
    }

    /// <summary>Returns the price of a row of talents that needs this card level. Null if there is none.</summary>
    public TalentPrice? GetPrice(int level) => level >= 1 && level <= _prices.Length ? _prices[level - 1] : null;

    internal void Initialize(ReleasedCards released)
    {
        _prices = [.. Config.Select(row => row.Parse())];
        foreach (var talent in Talents)
            talent.IsInDevelopment = !released.Towers.Contains(talent.TowerId) || released.Talents?.Contains(talent.TalentId) == false;
    }
}

/// <summary>The price of a row of talents. The player pays either the gems, or both the gold and the talent tokens.</summary>
public sealed record TalentPrice(InventoryItem SoftCurrency, InventoryItem TalentToken, InventoryItem HardCurrency);

/// <summary>A row of the table of talents: the price of a row of talents that needs a card level.</summary>
public sealed record TalentPriceRow(int TalentSectionLevel, int SoftCurrency, int TalentToken, int HardCurrency)
{
    public TalentPrice Parse() => new(
        new InventoryItem(EInventoryType.SoftCurrency, SoftCurrency),
        new InventoryItem(ECustomCurrency.TalentToken, TalentToken),
        new InventoryItem(EInventoryType.HardCurrency, HardCurrency));
}
