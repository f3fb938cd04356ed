using System.Reflection;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config;

/// <summary>The class is filled from this file of content/tables. Whoever needs it asks for it by its type.</summary>
/// <param name="form">How the file is written, where the class is not simply its record: its constructor takes it.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(string name, Type? form = null) : Attribute
{
    public string Name => name;

    public Type? Form => form;
}

/// <summary>The tables that stand for themselves, read side by side. What must be joined with others is in <see cref="GameConfig"/>.</summary>
public sealed class Tables
{
    private readonly Dictionary<Type, Task<object>> _tables;

    internal Tables(TableReader reader) => _tables = Types.ToDictionary(static type => type, type => TableReader.Start(() => Read(type, reader)));

    public static IReadOnlyList<Type> Types { get; } = [.. GameTypes.MarkedBy<TableAttribute>().Select(static table => table.Type)];

    /// <summary>For the linter, which visits every property of the design data.</summary>
    public IEnumerable<object> All => _tables.Values.Select(static table => table.GetAwaiter().GetResult());

    /// <summary>Whoever damaged one of them hears of it at the start, not when a screen needs it.</summary>
    internal void Wait()
    {
        // One after the other: what nobody has begun yet is read here.
        foreach (var table in _tables.Values) table.GetAwaiter().GetResult();
    }

    public object Get(Type type) => _tables[type].GetAwaiter().GetResult();

    private static object Read(Type type, TableReader reader)
    {
        var table = type.GetCustomAttribute<TableAttribute>()!;
        var content = reader.Read(table.Name, table.Form ?? type);
        if (table.Form is null) return content;
        var constructor = type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Single();
        try
        {
            return constructor.Invoke([content]);
        }
        catch (TargetInvocationException fault)
        {
            throw new InvalidDataException($"{table.Name}.json: {fault.GetBaseException().Message}");
        }
    }
}
