using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records;

public sealed class DeckStateData : ISaveData
{
    public const int DecksCount = 5;

    [JsonPropertyName("Ind")]
    public int CurrentDeckIndex { get; set; }

    public TowerDeckData[] Decks { get; set; } = Each(() => new TowerDeckData { TowerIds = [21, 3, 5, 6, 1] });

    public int[] HeroIds { get; set; } = Each(() => 1);

    /// <summary>For each deck the item in each of the hero's slots.</summary>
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

    public Dictionary<EPieceEquipmentType, int?> CurrentEquipments() => Equipments[CurrentDeckIndex];

    public bool HasCardInCurrentDeck(int towerId) => CurrentDeck.TowerIds.Contains(towerId);

    public void ChangeCardInCurrentDeckByIndex(int slot, int towerId) => CurrentDeck.TowerIds[slot] = towerId;

    public void ChangeHeroInCurrentDeckByIndex(int deckIndex, int heroId) => HeroIds[deckIndex] = heroId;

    public string GetCharacterDeckAnalyticsString(CharactersStateData characters) =>
        string.Join('/', CurrentDeck.TowerIds.Select(id => $"{id}_{characters.FindById(id).Level}"));

    private static T[] Each<T>(Func<T> create) => [.. Enumerable.Range(0, DecksCount).Select(_ => create())];
}

public sealed class TowerDeckData
{
    public int[] TowerIds { get; set; } = [];

    public List<string> TalentIds { get; set; } = [];
}
