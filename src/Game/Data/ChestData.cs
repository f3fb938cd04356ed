namespace Corvane.Data;

/// <summary>Amounts between two bounds, in steps.</summary>
public readonly record struct ValueStepRange(float Min, float Max, float Step)
{
    public int MinInt => Round(Min);

    public int MaxInt => Round(Max);

    public int StepInt => Round(Step);

    public static ValueStepRange operator *(ValueStepRange range, int factor) =>
        new(range.Min * factor, range.Max * factor, range.Step * factor);

    /// <summary>A drawn amount is rounded down to a whole step.</summary>
    public int Draw(Random random)
    {
        var amount = random.Next(MinInt, MaxInt + 1);
        return StepInt > 1 ? amount - amount % StepInt : amount;
    }

    private static int Round(float value) => (int)MathF.Round(value);
}

/// <summary>The pictures of one kind of chest.</summary>
public readonly record struct ChestSpriteData(string IconPreview, string DownHalfSprite, string UpHalfCloseSprite, string UpHalfOpenSprite);

/// <summary>What one chest holds.</summary>
public sealed class ChestData(int typeId, string nameKey, ChestSpriteData sprites)
{
    public int TypeID { get; } = typeId;

    public string NameKey { get; } = nameKey;

    public ChestSpriteData Sprites { get; } = sprites;

    /// <summary>What opening it gives, in the order of drawing.</summary>
    public List<InventoryItem> ActualRewards { get; } = [];

    /// <summary>The most of everything that it may give, for information.</summary>
    public List<InventoryItem> TheoreticalRewards { get; } = [];

    /// <summary>The range of each theoretical reward, at the same place.</summary>
    public List<ValueStepRange> TheoreticalRanges { get; } = [];

    /// <summary>The chips came from the middle prize, which a season gives only twice for each type.</summary>
    public bool ChipsMidClaimed { get; set; }

    /// <summary>The chips came from the top prize, which a season gives only once for each type.</summary>
    public bool ChipsMaxClaimed { get; set; }
}
