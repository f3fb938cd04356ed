namespace Corvane.Battle.Constructor;

/// <summary>What is done with a value and a second one. <c>Override</c> takes the second, all others calculate with both.</summary>
public enum EModifierType
{
    Override = 0,
    Add = 1,
    Multiply = 2,
    Divide = 3,
    Modulo = 4,
    Subtract = 5,
}
