using System.Collections.Concurrent;
using System.Reflection;

namespace Corvane.Battle.Constructor;

/// <summary>Finds the sources in the properties of steps, hooks and other sources, and prepares them for a battle.</summary>
public static class Sources
{
    private static readonly ConcurrentDictionary<Type, PropertyInfo[]> Slots = new();

    /// <summary>Prepares a source, after those in its own properties, and returns it.</summary>
    public static T Build<T>(this T source, IBuildContext context) where T : class, ISource
    {
        Prepare(source, context);
        source.OnBuild(context);
        return source;
    }

    /// <summary>Prepares the sources in the properties of an object, such as a step.</summary>
    public static void Prepare(object owner, IBuildContext context)
    {
        foreach (var slot in Slots.GetOrAdd(owner.GetType(), FindSlots))
        {
            var value = slot.GetValue(owner);
            if (value is ISource source) source.Build(context);
            else if (value is IEnumerable<ISource> sources)
                foreach (var each in sources) each.Build(context);
        }
    }

    private static PropertyInfo[] FindSlots(Type owner) =>
    [
        .. owner.GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(property => property.CanWrite && property.GetIndexParameters().Length == 0)
            .Where(property => property.PropertyType.IsAssignableTo(typeof(ISource))
                || property.PropertyType.IsAssignableTo(typeof(IEnumerable<ISource>))),
    ];
}
