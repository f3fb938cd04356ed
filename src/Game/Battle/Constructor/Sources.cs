using System.Collections.Concurrent;
using System.Reflection;

namespace Corvane.Battle.Constructor;

/// <summary>Prepares whatever sources stand in the properties of a configuration, so that no class has to do it by hand.</summary>
public static class Sources
{
    private static readonly ConcurrentDictionary<Type, PropertyInfo[]> Slots = new();

    public static T Build<T>(this T source, IBuildContext context) where T : class, ISource
    {
        Prepare(source, context);
        source.OnBuild(context);
        return source;
    }

    /// <summary>Builds the sources inside an object that is none itself.</summary>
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
