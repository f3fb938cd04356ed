using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>Decks that the game suggests to a player.</summary>
[Table("suggested-decks", typeof(InfoDecksTable))]
public sealed class InfoDecksGenerationConfig
{
    internal InfoDecksGenerationConfig(InfoDecksTable table) => Configs = [.. table.InfoDeckGeneration.Select(static row => row.Parse())];

    public IReadOnlyList<InfoDeckGenerationConfig> Configs { get; }
}

/// <param name="Rank">The deck is meant for players from this rank on.</param>
public sealed record InfoDeckGenerationConfig(int Id, int Rank, string NameKey, string DescriptionKey, int HeroId, IReadOnlyList<TowerSlotData> SlotsData);

/// <param name="ClassesType">What may take the place of a tower that the player lacks.</param>
public readonly record struct TowerSlotData(int PreferTowerId, ETowerClassType ClassesType);

internal sealed class InfoDecksTable
{
    public required InfoDeckRow[] InfoDeckGeneration { get; init; }
}

internal sealed record InfoDeckRow(
    int ID, int Rank, string DeckName, string DeckDescription, [IdOf(EInventoryType.HeroCard)] int H,
    [IdOf(EInventoryType.CharacterCard)] int P1, [IdOf(EInventoryType.CharacterCard)] int P2, [IdOf(EInventoryType.CharacterCard)] int P3,
    [IdOf(EInventoryType.CharacterCard)] int P4, [IdOf(EInventoryType.CharacterCard)] int P5,
    ETowerClassType P1Class, ETowerClassType P2Class, ETowerClassType P3Class, ETowerClassType P4Class, ETowerClassType P5Class)
{
    public InfoDeckGenerationConfig Parse() =>
        new(ID, Rank, DeckName, DeckDescription, H, [new(P1, P1Class), new(P2, P2Class), new(P3, P3Class), new(P4, P4Class), new(P5, P5Class)]);
}
