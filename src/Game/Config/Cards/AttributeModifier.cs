using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>One entry of a stat list: changes the value that the entries before it have built up.</summary>
public readonly record struct AttributeModifier(AttributeAsset Attribute, EAttributeModifier AttributeOperator, float Multiplier)
{
    public float CalculateAttributeValue(float value) => AttributeOperator switch
    {
        EAttributeModifier.Add => value + Multiplier,
        EAttributeModifier.Multiply => value * Multiplier,
        EAttributeModifier.Override => Multiplier,
        _ => value,
    };
}

public static class AttributeModifierExtensions
{
    /// <summary>Runs the value through every entry of the attribute, in their order.</summary>
    public static float CalculateAttributeValue(this IReadOnlyList<AttributeModifier> modifiers, string key, float value)
    {
        for (var i = 0; i < modifiers.Count; i++)
        {
            if (modifiers[i].Attribute.Key == key) value = modifiers[i].CalculateAttributeValue(value);
        }

        return value;
    }
}
