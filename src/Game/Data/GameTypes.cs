using System.Reflection;

namespace Corvane.Data;

/// <summary>Finds classes of the game by their base type or attribute. Abstract and generic classes are left out.</summary>
public static class GameTypes
{
    // Loading thousands of types takes a while, so it is done once.
    private static readonly Type[] All =
        [.. typeof(GameTypes).Assembly.GetTypes().Where(static type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false })];

    /// <summary>Returns all classes that derive from a class or implement an interface.</summary>
    public static IEnumerable<Type> Of<T>() => All.Where(static type => type.IsAssignableTo(typeof(T)));

    /// <summary>Returns all classes that have an attribute, together with it.</summary>
    public static IEnumerable<(Type Type, T Mark)> MarkedBy<T>() where T : Attribute =>
        All.Where(static type => type.IsDefined(typeof(T), false)).Select(static type => (type, type.GetCustomAttribute<T>()!));
}
