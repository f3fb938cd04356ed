using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>A change of an attribute's value, such as that by a card level. The changes of a list are applied one after the other.</summary>
/// <param name="Multiplier">The number that is added, multiplied with or taken as the new value.</param>
public readonly record struct AttributeModifier(AttributeAsset Attribute, EAttributeModifier AttributeOperator, float Multiplier)
{
    /// <summary>Returns the value after the change.</summary>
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
    /// <summary>Returns the value after all changes of this attribute in the list, in their order.</summary>
    public static float CalculateAttributeValue(this IReadOnlyList<AttributeModifier> modifiers, string key, float value)
    {
        for (var i = 0; i < modifiers.Count; i++)
        {
            if (modifiers[i].Attribute.Key == key) value = modifiers[i].CalculateAttributeValue(value);
        }

        return value;
    }
}
