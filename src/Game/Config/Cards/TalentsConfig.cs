using Corvane.Data;

namespace Corvane.Config.Cards;

public sealed class TalentsConfig
{
    private TalentPrice[] _prices = [];

    public required IReadOnlyList<TalentConfig> Talents { get; init; }

    public required IReadOnlyList<TalentPriceRow> Config { get; init; }

    public TalentConfig? GetConfig(string id) => Talents.FirstOrDefault(talent => talent.TalentId == id);

    public IReadOnlyList<TalentConfig> GetConfigs(int towerId, bool includeInDevelop = false) =>
        [.. Talents.Where(talent => talent.TowerId == towerId && (includeInDevelop || !talent.IsInDevelopment))];

    /// <summary>The tower's highest talent that a card of this level can have.</summary>
    public TalentConfig? GetMaxLevelConfigWithLimitLevel(int towerId, int maxLevel, bool includeInDevelop = false) =>
        GetConfigs(towerId, includeInDevelop).Where(talent => talent.Level <= maxLevel).MaxBy(talent => talent.Level);

    public TalentConfig? GetRandomByTowerAndLevel(int towerId, int level, Random random)
    {
        var talents = GetConfigs(towerId).Where(talent => talent.Level == level).ToList();
        return talents.Count == 0 ? null : talents[random.Next(talents.Count)];
    }

    /// <summary>What a talent of this level costs.</summary>
    public TalentPrice? GetPrice(int level) => level >= 1 && level <= _prices.Length ? _prices[level - 1] : null;

    internal void Initialize(ReleasedCards released)
    {
        _prices = [.. Config.Select(row => row.Parse())];
        foreach (var talent in Talents)
            talent.IsInDevelopment = !released.Towers.Contains(talent.TowerId) || released.Talents?.Contains(talent.TalentId) == false;
    }
}

/// <summary>What a talent costs: either the gems, or the gold and the tokens together.</summary>
public sealed record TalentPrice(InventoryItem SoftCurrency, InventoryItem TalentToken, InventoryItem HardCurrency);

public sealed record TalentPriceRow(int TalentSectionLevel, int SoftCurrency, int TalentToken, int HardCurrency)
{
    public TalentPrice Parse() => new(
        new InventoryItem(EInventoryType.SoftCurrency, SoftCurrency),
        new InventoryItem(ECustomCurrency.TalentToken, TalentToken),
        new InventoryItem(EInventoryType.HardCurrency, HardCurrency));
}
