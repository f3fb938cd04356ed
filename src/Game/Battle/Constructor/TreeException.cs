namespace Corvane.Battle.Constructor;

/// <summary>Tells which tree, and which node of it, an error comes from.</summary>
public sealed class TreeException(string tree, Type node, Exception cause)
    : Exception($"{tree}, {NameOf(node)}: {cause.Message}", cause)
{
    private static string NameOf(Type type) => type.IsGenericType
        ? $"{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>"
        : type.Name;
}
