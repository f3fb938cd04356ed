using System.Reflection;

namespace Corvane.Data;

/// <summary>All classes of the game of which objects can be made, for whoever collects those of one kind.</summary>
public static class GameTypes
{
    // Looking at thousands of them takes a while, so it is done once.
    private static readonly Type[] All =
        [.. typeof(GameTypes).Assembly.GetTypes().Where(static type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false })];

    public static IEnumerable<Type> Of<T>() => All.Where(static type => type.IsAssignableTo(typeof(T)));

    public static IEnumerable<(Type Type, T Mark)> MarkedBy<T>() where T : Attribute =>
        All.Where(static type => type.IsDefined(typeof(T), false)).Select(static type => (type, type.GetCustomAttribute<T>()!));
}
