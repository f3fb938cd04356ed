/*
 * Turns an entity, or a number looked up for it, into a string. Simple providers return a fixed
 * text or format one number, while the composite and list ones call nested providers, so a longer
 * text is put together as a tree. Numbers are formatted with the invariant culture, so the
 * system's language can't change the decimal point or the minus sign.
 */
using System.Globalization;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A fixed text.</summary>
public sealed class DefaultStringProvider : IStringProvider
{
    public required string Text { get; init; }

    public string GetString(Entity entity) => Text;
}

/// <summary>
/// Useful between the parts of a ListStringProvider, which puts no separator of its own between
/// them.
/// </summary>
public sealed class NewLineStringProvider : IStringProvider
{
    public string GetString(Entity entity) => "\n";
}

public sealed class EntityIdStringProvider : IStringProvider
{
    public string GetString(Entity entity) => entity.Id.ToString(CultureInfo.InvariantCulture);
}

public sealed class TowerTypeIdStringProvider : IStringProvider
{
    public string GetString(Entity entity) => entity.Get<TowerTypeId>().Id.ToString(CultureInfo.InvariantCulture);
}

public sealed class IntValueStringProvider : IStringProvider
{
    public required IIntValueProvider IntValueProvider { get; init; }

    public string GetString(Entity entity) => IntValueProvider.GetValue(entity).ToString(CultureInfo.InvariantCulture);
}

public sealed class FloatValueStringProvider : IStringProvider
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    /// <summary>
    /// The number isn't rounded, so all its significant digits appear: 2 gives "2" and 1.5 gives
    /// "1.5".
    /// </summary>
    public string GetString(Entity entity) => FloatValueProvider.GetValue(entity).ToString(CultureInfo.InvariantCulture);
}

/// <summary>The number of charges that AI towers have given to the entity, as a text. Empty if there are none.</summary>
public sealed class AiBuffCountStringProvider : IStringProvider
{
    public string GetString(Entity entity)
    {
        // Buffers may be null, which counts as an empty list. The first NcAiBuff ends the search,
        // so the count of a second one would not be added. A buff whose Count is 0 gives "0", not
        // the empty text.
        foreach (var buff in entity.Get<Buffs>().Buffers ?? [])
            if (buff is NcAiBuff { Count: var count }) return count.ToString(CultureInfo.InvariantCulture);
        return "";
    }
}

/// <summary>Asks another entity for the text, instead of the current one.</summary>
public sealed class CompositeStringProvider : IStringProvider
{
    public required IEntityProvider EntityProvider { get; init; }
    public required IStringProvider StringProvider { get; init; }

    /// <summary>
    /// The exclamation mark checks nothing at run time. If no entity is found, null goes on to the
    /// inner provider: DefaultStringProvider ignores it, but EntityIdStringProvider would throw.
    /// </summary>
    public string GetString(Entity entity) => StringProvider.GetString(EntityProvider.GetEntity(entity)!);
}

/// <summary>Several texts, one directly after the other.</summary>
public sealed class ListStringProvider : IStringProvider
{
    public required IStringProvider[] StringProviders { get; init; }

    /// <summary>
    /// The order of the array is the order of the text. An empty array gives an empty text, and a
    /// part that is empty leaves no gap.
    /// </summary>
    public string GetString(Entity entity) => string.Concat(StringProviders.Select(provider => provider.GetString(entity)));
}
