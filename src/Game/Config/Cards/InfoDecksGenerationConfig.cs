using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>Decks that the game suggests to a player.</summary>
[Table("suggested-decks", typeof(InfoDecksTable))]
public sealed class InfoDecksGenerationConfig
{
    internal InfoDecksGenerationConfig(InfoDecksTable table) => Configs = [.. table.InfoDeckGeneration.Select(static row => row.Parse())];

    public IReadOnlyList<InfoDeckGenerationConfig> Configs { get; }
}

/// <summary>A deck that the game suggests to players.</summary>
/// <param name="Rank">The first rank of players to whom the deck is suggested.</param>
public sealed record InfoDeckGenerationConfig(int Id, int Rank, string NameKey, string DescriptionKey, int HeroId, IReadOnlyList<TowerSlotData> SlotsData);

/// <summary>A slot of a suggested deck.</summary>
/// <param name="ClassesType">If the player doesn't have the tower, another one of these classes takes its place.</param>
public readonly record struct TowerSlotData(int PreferTowerId, ETowerClassType ClassesType);

internal sealed class InfoDecksTable
{
    public required InfoDeckRow[] InfoDeckGeneration { get; init; }
}

/// <summary>A row of the table of suggested decks.</summary>
/// <param name="H">The id of the hero.</param>
/// <param name="P1">The id of the first tower.</param>
/// <param name="P1Class">The classes of towers that can take the place of the first one.</param>
internal sealed record InfoDeckRow(
    int ID, int Rank, string DeckName, string DeckDescription, [IdOf(EInventoryType.HeroCard)] int H,
    [IdOf(EInventoryType.CharacterCard)] int P1, [IdOf(EInventoryType.CharacterCard)] int P2, [IdOf(EInventoryType.CharacterCard)] int P3,
    [IdOf(EInventoryType.CharacterCard)] int P4, [IdOf(EInventoryType.CharacterCard)] int P5,
    ETowerClassType P1Class, ETowerClassType P2Class, ETowerClassType P3Class, ETowerClassType P4Class, ETowerClassType P5Class)
{
    public InfoDeckGenerationConfig Parse() =>
        new(ID, Rank, DeckName, DeckDescription, H, [new(P1, P1Class), new(P2, P2Class), new(P3, P3Class), new(P4, P4Class), new(P5, P5Class)]);
}
