namespace Corvane.Battle.Constructor;

/// <summary>An error in a tree. Its message names the tree and the step that failed.</summary>
public sealed class TreeException(string tree, Type node, Exception cause)
    : Exception($"{tree}, {NameOf(node)}: {cause.Message}", cause)
{
    private static string NameOf(Type type) => type.IsGenericType
        ? $"{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>"
        : type.Name;
}
