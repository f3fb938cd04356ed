using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Collection.Talents;

/// <summary>A group of talents that are bought together, once the card has reached a level. Each deck uses one of them.</summary>
public sealed record TalentSection(int Index, int Level, TalentPrice Price, IReadOnlyList<TalentConfig> Talents);

/// <summary>Sells the talents of towers, section by section, and sets which talent of each section a deck uses.</summary>
public sealed class TalentSections(
    TalentsConfig talents,
    CharactersStateData characters,
    DeckStateData decks,
    InventoryItemsService items,
    LocalStorage storage,
    AnalyticsHelper analytics)
{
    /// <summary>Returns all sections of the tower, in the order in which they are bought.</summary>
    public IReadOnlyList<TalentSection> Of(int towerId) =>
    [
        .. talents.GetConfigs(towerId)
            .GroupBy(static talent => talent.SectionIndex)
            .OrderBy(static section => section.Key)
            .Select(section => new TalentSection(
                section.Key, section.First().Level, talents.GetPrice(section.First().Level)!, [.. section.OrderBy(static talent => talent.OrderIndex)])),
    ];

    /// <summary>Returns the next section that can be bought. Null if the card's level is too low, or all were bought.</summary>
    public TalentSection? FindNext(int towerId)
    {
        var state = characters.FindById(towerId);
        return Of(towerId).FirstOrDefault(section => section.Index > state.LastOpenedTalentSectionIndex) is { } next
            && TalentHelper.IsAvailableTalent(next.Talents[0], state) ? next : null;
    }

    /// <summary>Whether the player has bought the section.</summary>
    public bool IsOpen(TalentSection section) => TalentHelper.IsBoughtTalent(section.Talents[0], characters.FindById(section.Talents[0].TowerId));

    public bool CanPay(IEnumerable<InventoryItem> price) => price.All(items.HasItem);

    /// <summary>Whether the player can open another section of the tower now, including its price.</summary>
    public bool CanOpen(int towerId) =>
        FindNext(towerId) is { Price: var price } && (CanPay([price.HardCurrency]) || CanPay([price.SoftCurrency, price.TalentToken]));

    /// <summary>Buys the next section, for gems or for gold and talent tokens. All decks then use its first talent.</summary>
    public bool TryOpen(int towerId, bool forGems)
    {
        if (FindNext(towerId) is not { } next) return false;
        InventoryItem[] price = forGems ? [next.Price.HardCurrency] : [next.Price.SoftCurrency, next.Price.TalentToken];
        if (!items.Spend(price, forGems ? "upgrade_talent_hard" : "upgrade_talent_soft")) return false;
        characters.FindById(towerId).LastOpenedTalentSectionIndex = next.Index;
        foreach (var deck in decks.Decks) Put(deck, next, next.Talents[0]);
        storage.Save(characters);
        storage.Save(decks);
        analytics.LogTalentUpgrade(towerId, next.Index, price);
        return true;
    }

    /// <summary>Returns the talent of the section that the current deck uses. Null if the section isn't open.</summary>
    public TalentConfig? GetApplied(TalentSection section) => section.Talents.FirstOrDefault(talent => decks.CurrentDeck.TalentIds.Contains(talent.TalentId));

    /// <summary>Makes the current deck use the talent. Does nothing if its section isn't open.</summary>
    public void Apply(TalentSection section, TalentConfig talent)
    {
        if (!IsOpen(section) || GetApplied(section) == talent) return;
        Put(decks.CurrentDeck, section, talent);
        storage.Save(decks);
    }

    private static void Put(TowerDeckData deck, TalentSection section, TalentConfig talent)
    {
        deck.TalentIds.RemoveAll(id => section.Talents.Any(other => other.TalentId == id));
        deck.TalentIds.Add(talent.TalentId);
    }
}
