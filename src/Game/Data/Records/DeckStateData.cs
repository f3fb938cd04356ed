using Corvane.Data.Saves;
using System.Text.Json.Serialization;

namespace Corvane.Data.Records;

/// <summary>A record of the save: the player's decks, each with its hero and gear.</summary>
[Saved("deck_state")]
public sealed class DeckStateData : ISaveData
{
    public const int DecksCount = 5;

    [JsonPropertyName("Ind")]
    public int CurrentDeckIndex { get; set; }

    public TowerDeckData[] Decks { get; set; } = Each(() => new TowerDeckData { TowerIds = [21, 3, 5, 6, 1] });

    /// <summary>The id of the hero in each deck.</summary>
    public int[] HeroIds { get; set; } = Each(() => 1);

    /// <summary>The id of the gear in each of the hero's slots, for each deck. Null for an empty slot.</summary>
    public Dictionary<EPieceEquipmentType, int?>[] Equipments { get; set; } = Each(() => new Dictionary<EPieceEquipmentType, int?>
    {
        [EPieceEquipmentType.Gadget] = null,
        [EPieceEquipmentType.Weapon] = null,
        [EPieceEquipmentType.Helmet] = null,
        [EPieceEquipmentType.Backpack] = null,
    });

    [JsonIgnore]
    public TowerDeckData CurrentDeck => Decks[CurrentDeckIndex];

    [JsonIgnore]
    public int CurrentHeroId => HeroIds[CurrentDeckIndex];

    public void OnLoaded() => CurrentDeckIndex = Math.Clamp(CurrentDeckIndex, 0, DecksCount - 1);

    /// <summary>Replaces whatever a deck lacks, and cards that no longer exist, by what a new player's deck has.</summary>
    public void Repair(Predicate<int> isTower, Predicate<int> isHero)
    {
        var fresh = new DeckStateData();
        Decks = [.. fresh.Decks.Select((start, i) => Fill(Decks.ElementAtOrDefault(i) ?? start, start.TowerIds))];
        HeroIds = [.. fresh.HeroIds.Select((start, i) => isHero(HeroIds.ElementAtOrDefault(i)) ? HeroIds[i] : start)];
        Equipments = [.. fresh.Equipments.Select((start, i) => Equipments.ElementAtOrDefault(i) ?? start)];

        TowerDeckData Fill(TowerDeckData deck, int[] start)
        {
            var (saved, others) = (deck.TowerIds, new Queue<int>(start.Except(deck.TowerIds.Take(start.Length))));
            deck.TowerIds = [.. start.Select((_, slot) => isTower(saved.ElementAtOrDefault(slot)) ? saved[slot] : others.Dequeue())];
            return deck;
        }
    }

    public Dictionary<EPieceEquipmentType, int?> CurrentEquipments() => Equipments[CurrentDeckIndex];

    public bool HasCardInCurrentDeck(int towerId) => CurrentDeck.TowerIds.Contains(towerId);

    public void ChangeCardInCurrentDeckByIndex(int slot, int towerId) => CurrentDeck.TowerIds[slot] = towerId;

    /// <summary>Changes the hero of any deck.</summary>
    public void ChangeHeroInCurrentDeckByIndex(int deckIndex, int heroId) => HeroIds[deckIndex] = heroId;

    /// <summary>Changes the gear in a slot of the current deck's hero.</summary>
    /// <param name="itemId">The id of the gear, or null to leave the slot empty.</param>
    public void ChangeCurrentDeckEquipment(EPieceEquipmentType slot, int? itemId) => CurrentEquipments()[slot] = itemId;

    /// <summary>Replaces gear in all decks.</summary>
    /// <param name="newId">The id of the new gear, or null to leave the slots empty.</param>
    public void ReplaceEquipment(int oldId, int? newId)
    {
        foreach (var worn in Equipments)
            foreach (var slot in worn.Where(slot => slot.Value == oldId).Select(static slot => slot.Key).ToArray()) worn[slot] = newId;
    }

    public string GetCharacterDeckAnalyticsString(CharactersStateData characters) =>
        string.Join('/', CurrentDeck.TowerIds.Select(id => $"{id}_{characters.FindById(id).Level}"));

    private static T[] Each<T>(Func<T> create) => [.. Enumerable.Range(0, DecksCount).Select(_ => create())];
}

/// <summary>The towers and talents of a deck.</summary>
public sealed class TowerDeckData
{
    public int[] TowerIds { get; set; } = [];

    public List<string> TalentIds { get; set; } = [];
}
