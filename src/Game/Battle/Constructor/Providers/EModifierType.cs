namespace Corvane.Battle.Constructor;

public enum EModifierType
{
    Override = 0,
    Add = 1,
    Multiply = 2,
    Divide = 3,
    Modulo = 4,
    Subtract = 5,
}
