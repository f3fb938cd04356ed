using Corvane.Data;

namespace Corvane.Config.Chests;

/// <summary>What a chest holds at one rank.</summary>
public sealed class ChestRow
{
    /// <param name="place">Where the cells are written.</param>
    public ChestRow(IReadOnlyDictionary<string, float> cells, string place)
    {
        var read = new HashSet<string>();
        var legendary = Range("Legendary Min", "Legendary Max", "Legendary Step");
        // Part of a legendary card is paid in chips.
        var isChips = legendary.Min is > 0 and < 1 || legendary.Step is > 0 and < 1;
        LegendaryCharacter = isChips ? default : legendary;
        LegendaryChipCurrency = isChips ? legendary * GameConstants.ConvertChipsToLegendPrice : default;

        SoftCurrency = Range("Soft min", "Soft max", "Soft step");
        HardCurrency = Range("Hard min", "Hard max", "Hard step");
        CommonCharacter = Range("Common Min", "Common Max", "Common Step");
        RareCharacter = Range("Rare Min", "Rare Max", "Rare Step");
        EpicCharacter = Range("Epic Min", "Epic Max", "Epic Step");
        EquipmentPiece = Range("EquipmentPiece Min", "EquipmentPiece Max", "EquipmentPiece Step");
        LegendaryHero = Range("LegendaryHero Min", "LegendaryHero Max", "LegendaryHaro Step");
        TestSiteLegendaryCharacter = Range("TestSiteLegendary Min", "TestSiteLegendary Max", "TestSiteLegendary Step");
        Pills = Range("Pils Min", "Pils Max", "Pils Step");
        TalentToken = Range("TToken Min", "TToken Max", "TToken Step");
        Chips = Range("Chip Min", "Chip Max", "Chip Step");
        PriceHard = (int)Number("Price hard");
        // The sheets have three more columns that the game has no use for.
        if (cells.Keys.Except([.. read, "Rank", "Price soft", "Price ADS", "Reward"]).FirstOrDefault() is { } unknown)
            throw new InvalidDataException($"{place}: there is no column {unknown}");

        ValueStepRange Range(string min, string max, string step) => new(Number(min), Number(max), Number(step));

        float Number(string column)
        {
            read.Add(column);
            var number = cells.GetValueOrDefault(column);
            return number >= 1 ? MathF.Round(number) : number;
        }
    }

    public ValueStepRange SoftCurrency { get; }

    public ValueStepRange HardCurrency { get; }

    public ValueStepRange CommonCharacter { get; }

    public ValueStepRange RareCharacter { get; }

    public ValueStepRange EpicCharacter { get; }

    public ValueStepRange LegendaryCharacter { get; }

    public ValueStepRange LegendaryChipCurrency { get; }

    public ValueStepRange EquipmentPiece { get; }

    public ValueStepRange LegendaryHero { get; }

    public ValueStepRange TestSiteLegendaryCharacter { get; }

    /// <summary>This and what follows is for the champions pass alone.</summary>
    public ValueStepRange Pills { get; }

    public ValueStepRange TalentToken { get; }

    public ValueStepRange Chips { get; }

    public int PriceHard { get; }
}
