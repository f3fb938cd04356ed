using System.Collections;
using System.Reflection;
using Corvane.Battle.Constructor;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class SharedSourceTests
{
    private const BindingFlags All = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// When a tree is built, some of its sources fetch objects of the battle's world and keep them. If such a source was in a static field, all
    /// battles would share these objects.
    /// </summary>
    [Fact]
    public void No_static_source_keeps_anything_of_one_world()
    {
        var wrong =
            from type in typeof(ISource).Assembly.GetTypes()
            where type.FullName!.StartsWith("Corvane.Content", StringComparison.Ordinal) || type.FullName.StartsWith("Corvane.Battle", StringComparison.Ordinal)
            where !type.ContainsGenericParameters
            from field in type.GetFields(All)
            where field.IsStatic && !field.IsLiteral
            from part in Reach(field.GetValue(null), new(ReferenceEqualityComparer.Instance))
            where Fetches(part.GetType())
            select $"{type.Name}.{field.Name} holds {part.GetType().Name}";

        Faults.MustBeNone(wrong);
    }

    /// <summary>Whether sources of this type fetch something when their tree is built.</summary>
    private static bool Fetches(Type type) =>
        type.IsAssignableTo(typeof(ISource))
            ? type.GetInterfaceMap(typeof(ISource)).TargetMethods[0].DeclaringType != typeof(ISource)
            : type.GetMethod(nameof(ISource.OnBuild), BindingFlags.Instance | BindingFlags.NonPublic) is { } method && method != method.GetBaseDefinition();

    /// <summary>Returns a value and all objects of the game that can be reached from it.</summary>
    private static IEnumerable<object> Reach(object? value, HashSet<object> seen)
    {
        if (value is null or string or Type || value.GetType().IsPrimitive || !seen.Add(value)) return [];
        if (value is Delegate call) return Reach(call.Target, seen);
        if (value is IDictionary pairs) return Reach(pairs.Values, seen);
        if (value.GetType().Assembly != typeof(ISource).Assembly)
            return value is IEnumerable items ? items.Cast<object?>().SelectMany(item => Reach(item, seen)) : [];
        return Fields(value.GetType()).SelectMany(field => Reach(field.GetValue(value), seen)).Prepend(value);
    }

    private static IEnumerable<FieldInfo> Fields(Type? type)
    {
        for (; type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(All & ~BindingFlags.Static))
                yield return field;
    }
}
