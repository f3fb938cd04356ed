/*
 * Turns C# expressions into trees of config objects: an expression here does no arithmetic, it
 * only links providers that hold the operands and the kind of operation. Plain numbers become
 * leaves through Value or Count, and the private Modify and Compare build most of the inner nodes.
 * Arithmetic gives another provider, so results nest, while comparisons give an IPredictorEntity
 * that serves as a condition in steps and selectors. Float and int providers have separate
 * operators and don't mix without AsFloat.
 */
using Corvane.Battle.Constructor;
using Corvane.Data;

namespace Corvane.Content.Language;

#pragma warning disable CA1708 // Takes two extension blocks for members of the same name.

/// <summary>Values that are calculated each time a tree asks for them. Combine them with +, -, * and / like numbers.</summary>
public static class Values
{
    public static IFloatValueProvider Value(float value) => new DefaultFloatValueProvider { Value = value };

    /// <summary>A factor for a unit: <paramref name="share"/> for bosses, 1 for all others.</summary>
    public static IFloatValueProvider ForBosses(float share) =>
        new IfFloatProvider { Predictor = Conditions.IsBoss, TrueFloatValueProvider = Value(share), FalseFloatValueProvider = Value(1) };

    public static IIntValueProvider Count(int value) => new DefaultIntValueProvider { Value = value };

    /// <summary>
    /// Where the conversion stands matters: with a value of 7, dividing by 2 first and converting
    /// then gives 3, but converting first and dividing by Value(2) gives 3.5.
    /// </summary>
    public static IFloatValueProvider AsFloat(this IIntValueProvider value) => new IntToFloatProvider { IntValueProvider = value };

    /// <summary>The value, asked of another entity. If there is none, the current one is asked.</summary>
    public static IFloatValueProvider Of(this IFloatValueProvider value, IEntityProvider entity) =>
        new CompositeFloatProvider { EntityProvider = entity, FloatValueProvider = value };

    /// <inheritdoc cref="Of(IFloatValueProvider, IEntityProvider)"/>
    public static IIntValueProvider Of(this IIntValueProvider value, IEntityProvider entity) =>
        new CompositeIntProvider { EntityProvider = entity, IntValueProvider = value };

    /// <summary>
    /// C# precedence and grouping decide how the nodes nest: percent * 0.01f * health becomes
    /// (percent * 0.01) * health, so 50 and 600 give 300. Of the arithmetic operators, only * takes
    /// a plain float; the others need Value(...) on the right.
    /// </summary>
    extension(IFloatValueProvider)
    {
        public static IFloatValueProvider operator +(IFloatValueProvider left, IFloatValueProvider right) => Modify(left, EModifierType.Add, right);
        public static IFloatValueProvider operator -(IFloatValueProvider left, IFloatValueProvider right) => Modify(left, EModifierType.Subtract, right);
        public static IFloatValueProvider operator *(IFloatValueProvider left, IFloatValueProvider right) => Modify(left, EModifierType.Multiply, right);
        public static IFloatValueProvider operator /(IFloatValueProvider left, IFloatValueProvider right) => Modify(left, EModifierType.Divide, right);
        public static IFloatValueProvider operator *(IFloatValueProvider left, float right) => Modify(left, EModifierType.Multiply, Value(right));

        // Equal values fulfil neither < nor >. For "at most", negate the opposite: !(left >
        // right).
        public static IPredictorEntity operator <(IFloatValueProvider left, IFloatValueProvider right) => Compare(left, ECompareType.LessThan, right);
        public static IPredictorEntity operator >(IFloatValueProvider left, IFloatValueProvider right) => Compare(left, ECompareType.MoreThan, right);
        public static IPredictorEntity operator <(IFloatValueProvider left, float right) => Compare(left, ECompareType.LessThan, Value(right));
        public static IPredictorEntity operator >(IFloatValueProvider left, float right) => Compare(left, ECompareType.MoreThan, Value(right));
    }

    extension(IIntValueProvider)
    {
        // Builds its node directly, because the int overload of Modify takes only a plain number
        // on the right.
        public static IIntValueProvider operator +(IIntValueProvider left, IIntValueProvider right) =>
            new ModifierIntProvider { InputProvider = left, Type = EModifierType.Add, OperationValueProvider = right };

        /// <summary>Integer division: the remainder is dropped.</summary>
        public static IIntValueProvider operator /(IIntValueProvider left, int right) => Modify(left, EModifierType.Divide, right);
        // Put the expression in parentheses before asking Is: (count % 3).Is(0) holds for 0, 3 and
        // 6, while count % 3.Is(0) doesn't parse that way.
        public static IIntValueProvider operator %(IIntValueProvider left, int right) => Modify(left, EModifierType.Modulo, right);

        public static IPredictorEntity operator <(IIntValueProvider left, IIntValueProvider right) => Compare(left, ECompareType.LessThan, right);
        public static IPredictorEntity operator >(IIntValueProvider left, IIntValueProvider right) => Compare(left, ECompareType.MoreThan, right);
        public static IPredictorEntity operator <(IIntValueProvider left, int right) => Compare(left, ECompareType.LessThan, Count(right));
        public static IPredictorEntity operator >(IIntValueProvider left, int right) => Compare(left, ECompareType.MoreThan, Count(right));
    }

    /// <summary>
    /// The receiver has a name here, so Is is called on a provider. Using == instead would compare
    /// object references, not the numbers.
    /// </summary>
    extension(IIntValueProvider value)
    {
        public IPredictorEntity Is(int number) => Compare(value, ECompareType.Equal, Count(number));
    }

    /// <summary>
    /// The left operand must stay the input: for Subtract and Divide, swapped operands would give
    /// another result.
    /// </summary>
    private static ModifierFloatProvider Modify(IFloatValueProvider left, EModifierType type, IFloatValueProvider right) =>
        new() { InputProvider = left, Type = type, OperationValueProvider = right };

    private static ModifierIntProvider Modify(IIntValueProvider left, EModifierType type, int right) =>
        new() { InputProvider = left, Type = type, OperationValueProvider = Count(right) };

    /// <summary>
    /// Sets AutoFillOtherEntity, which the int overload leaves at its default, so comparing through
    /// AsFloat changes more than the number type.
    /// </summary>
    private static FloatComparatorPredictor Compare(IFloatValueProvider left, ECompareType type, IFloatValueProvider right) =>
        new() { FirstValueProvider = left, CompareType = type, SecondValueProvider = right, AutoFillOtherEntity = true };

    private static IntComparatorPredictor Compare(IIntValueProvider left, ECompareType type, IIntValueProvider right) =>
        new() { FirstValueProvider = left, CompareType = type, SecondValueProvider = right };
}
