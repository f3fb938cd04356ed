namespace Corvane.Data;

/// <summary>What a number in a table can be. Without it, every number from 0 on; whatever holds several numbers gives it to each.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class LimitsAttribute(double least, double most = double.PositiveInfinity) : Attribute
{
    public static LimitsAttribute Usual { get; } = new(0);

    public double Least => least;

    public double Most => most;
}

/// <summary>The numbers in a table are ids of such items. What need not be written may be 0, for none.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class IdOfAttribute(EInventoryType type) : Attribute
{
    public EInventoryType Type => type;
}
