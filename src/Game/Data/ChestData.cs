namespace Corvane.Data;

/// <summary>A range of amounts. Only multiples of the step are drawn from it.</summary>
public readonly record struct ValueStepRange(float Min, float Max, float Step)
{
    public int MinInt => Round(Min);

    public int MaxInt => Round(Max);

    public int StepInt => Round(Step);

    public static ValueStepRange operator *(ValueStepRange range, int factor) =>
        new(range.Min * factor, range.Max * factor, range.Step * factor);

    /// <summary>Draws an amount between the bounds, and rounds it down to a multiple of the step.</summary>
    public int Draw(Random random)
    {
        var amount = random.Next(MinInt, MaxInt + 1);
        return StepInt > 1 ? amount - amount % StepInt : amount;
    }

    private static int Round(float value) => (int)MathF.Round(value);
}

/// <summary>The names of the pictures that show a chest, closed and opening.</summary>
public readonly record struct ChestSpriteData(string IconPreview, string DownHalfSprite, string UpHalfCloseSprite, string UpHalfOpenSprite);

/// <summary>A chest whose contents were drawn for the player.</summary>
public sealed class ChestData(int typeId, string nameKey, ChestSpriteData sprites)
{
    public int TypeID { get; } = typeId;

    public string NameKey { get; } = nameKey;

    public ChestSpriteData Sprites { get; } = sprites;

    /// <summary>The items that the player gets when he opens the chest, in the order in which they were drawn.</summary>
    public List<InventoryItem> ActualRewards { get; } = [];

    /// <summary>
    /// All items that such a chest can hold, each with its greatest amount, so that the player can read it before he opens the chest.
    /// </summary>
    public List<InventoryItem> TheoreticalRewards { get; } = [];

    /// <summary>For each of the <see cref="TheoreticalRewards"/>, the range of its amount.</summary>
    public List<ValueStepRange> TheoreticalRanges { get; } = [];

    /// <summary>Whether the chips in the chest are the middle prize. In a season, each type of chest holds it only twice.</summary>
    public bool ChipsMidClaimed { get; set; }

    /// <summary>Whether the chips in the chest are the greatest prize. In a season, each type of chest holds it only once.</summary>
    public bool ChipsMaxClaimed { get; set; }
}
