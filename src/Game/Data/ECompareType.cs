/*
 * Turns a comparison chosen as data into a result: an ECompareType value picks the operator that
 * Compare applies, with the first number on its left.
 */
using System.Numerics;

namespace Corvane.Data;

public enum ECompareType
{
    Equal = 0,
    NotEqual = 1,
    LessThan = 2,
    MoreThan = 3,
    LessThanOrEqual = 4,
    MoreThanOrEqual = 5,
}

public static class CompareTypeExtensions
{
    /// <summary>Compares two numbers, as in <c>ECompareType.LessThan.Compare(1, 2)</c>, which is true.</summary>
    public static bool Compare<T>(this ECompareType type, T first, T second) where T : INumber<T> => type switch
    {
        // If either number is a floating-point NaN, only NotEqual gives true; a type outside the
        // enum throws.
        ECompareType.Equal => first == second,
        ECompareType.NotEqual => first != second,
        ECompareType.LessThan => first < second,
        ECompareType.MoreThan => first > second,
        ECompareType.LessThanOrEqual => first <= second,
        ECompareType.MoreThanOrEqual => first >= second,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}
