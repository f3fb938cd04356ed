using Corvane.Config.Cards;

namespace Corvane.Ui.Texts;

/// <summary>Writes the values of attributes as the player reads them, such as "12.5%" or "0.8 s".</summary>
public sealed class AttributeTexts(LocalizationManager localization)
{
    private const string Group = LocalizationManager.Attributes;

    /// <summary>The name of an attribute. If its value is a share of health, the name says so, because the value alone doesn't.</summary>
    public string NameOf(AttributeAsset attribute)
    {
        var name = localization.GetLocalization(attribute.NameAttribute);
        return attribute.Unit == EAttributeUnit.HealthPercent
            ? $"{name} ({localization.GetLocalization("OF_HEALTH", Group).With(localization.Percent("").Trim())})"
            : name;
    }

    public string Format(AttributeAsset attribute, float value) => Format(attribute.Unit, attribute.Decimals, Truncate(attribute, value) * attribute.Scale);

    public string Format(EAttributeUnit unit, int decimals, float value)
    {
        if (unit == EAttributeUnit.Share) value *= 100;
        var number = MathF.Round(value, decimals).ToString("#,0." + new string('#', decimals), localization);
        return unit switch
        {
            EAttributeUnit.Share or EAttributeUnit.HealthPercent => localization.Percent(number),
            EAttributeUnit.Seconds => $"{number} {localization.GetLocalization("UNIT_SECONDS", Group)}",
            EAttributeUnit.Factor => $"{localization.GetLocalization("UNIT_TIMES", Group)}{number}",
            _ => number,
        };
    }

    /// <summary>The difference between two values with its sign, such as "+5%". Empty if the player would see no difference.</summary>
    public string FormatChange(AttributeAsset attribute, float before, float after)
    {
        var (old, next) = (Format(attribute, before), Format(attribute, after));
        if (old == next) return "";
        // The difference of the rounded numbers, which the player sees: 27.4 and 27.6 are shown as 27 and 28.
        var unit = attribute.Unit == EAttributeUnit.Share ? 100 * attribute.Scale : attribute.Scale;
        var change = (Round(after) - Round(before)) / unit;
        return change * attribute.Scale > 0 ? $"+{Format(attribute, change)}" : Format(attribute, change);

        float Round(float value) => MathF.Round(Truncate(attribute, value) * unit, attribute.Decimals);
    }

    private static float Truncate(AttributeAsset attribute, float value) => attribute.IsTruncated ? (int)value : value;
}
