namespace Corvane.Data;

/// <summary>
/// Sets the range of a number in a table, which the linter checks. For lists and records it counts for each number in them. Numbers without
/// the attribute must be 0 or above.
/// </summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class LimitsAttribute(double least, double most = double.PositiveInfinity) : Attribute
{
    /// <summary>The range of numbers without the attribute: 0 or above.</summary>
    public static LimitsAttribute Usual { get; } = new(0);

    public double Least => least;

    public double Most => most;
}

/// <summary>Marks numbers in a table as ids of items of a kind, which the linter checks. If the field isn't required, 0 stands for no item.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class IdOfAttribute(EInventoryType type) : Attribute
{
    public EInventoryType Type => type;
}
