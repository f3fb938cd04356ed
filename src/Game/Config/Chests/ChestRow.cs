using Corvane.Data;

namespace Corvane.Config.Chests;

/// <summary>What a chest can hold at one rank: a range for the amount of each reward.</summary>
public sealed class ChestRow
{
    /// <summary>Reads the row of a sheet.</summary>
    /// <param name="cells">The cells by their column. A missing one is 0.</param>
    /// <param name="place">Where the row stands, for error messages.</param>
    public ChestRow(IReadOnlyDictionary<string, float> cells, string place)
    {
        var read = new HashSet<string>();
        var legendary = Range("Legendary Min", "Legendary Max", "Legendary Step");
        // A share of a legendary card, such as 0.2, stands for as many chips as it is worth.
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
        // These columns are in the sheets, but the game doesn't need them.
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

    /// <summary>Cards of legendary towers. If the sheet has less than one card, it is paid as <see cref="LegendaryChipCurrency"/> instead.</summary>
    public ValueStepRange LegendaryCharacter { get; }

    /// <summary>Chips in place of a share of a legendary card.</summary>
    public ValueStepRange LegendaryChipCurrency { get; }

    public ValueStepRange EquipmentPiece { get; }

    public ValueStepRange LegendaryHero { get; }

    /// <summary>Cards of the legendary towers that players only get at the test site.</summary>
    public ValueStepRange TestSiteLegendaryCharacter { get; }

    /// <summary>Survival notes. Only the chest of the champions pass holds them.</summary>
    public ValueStepRange Pills { get; }

    /// <summary>Talent tokens. Only the chest of the champions pass holds them.</summary>
    public ValueStepRange TalentToken { get; }

    /// <summary>Chips in the chest of the champions pass. All other chests use <see cref="LegendaryChipCurrency"/>.</summary>
    public ValueStepRange Chips { get; }

    /// <summary>The price of the chest in gems.</summary>
    public int PriceHard { get; }
}
