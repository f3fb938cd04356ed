using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine;

namespace Corvane.Config.Cards;

/// <summary>Decks that the game suggests to a player.</summary>
[Table("suggested-decks", typeof(InfoDecksTable))]
public sealed class InfoDecksGenerationConfig
{
    internal InfoDecksGenerationConfig(InfoDecksTable table, ILogger logger) => Configs = [.. table.InfoDeckGeneration.Select(row => row.Parse(logger))];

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
    string ID, string Rank, string DeckName, string DeckDescription, string H,
    string P1, string P2, string P3, string P4, string P5,
    string P1Class, string P2Class, string P3Class, string P4Class, string P5Class)
{
    public InfoDeckGenerationConfig Parse(ILogger logger) => new(
        Cell.Int(ID), Cell.Int(Rank), DeckName, DeckDescription, Cell.Int(H),
        [
            new(Cell.Int(P1), Classes(P1Class, logger)),
            new(Cell.Int(P2), Classes(P2Class, logger)),
            new(Cell.Int(P3), Classes(P3Class, logger)),
            new(Cell.Int(P4), Classes(P4Class, logger)),
            new(Cell.Int(P5), Classes(P5Class, logger)),
        ]);

    private static ETowerClassType Classes(string text, ILogger logger)
    {
        var classes = ETowerClassType.None;
        foreach (var name in text.Split([',', '.', ' '], StringSplitOptions.RemoveEmptyEntries))
        {
            if (Enum.TryParse<ETowerClassType>(name, out var towerClass)) classes |= towerClass;
            else logger.PrintError($"cant parse class type: {name}");
        }
        return classes;
    }
}
