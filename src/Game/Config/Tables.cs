using System.Reflection;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config;

/// <summary>
/// Marks a class that is filled from the file <c>content/tables/{name}.json</c>. Services get the table by asking for the class in their
/// constructor.
/// </summary>
/// <param name="form">
/// The type that has the form of the file, if that differs from the class. The constructor of the class then takes an object of this type.
/// </param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(string name, Type? form = null) : Attribute
{
    public string Name => name;

    public Type? Form => form;
}

/// <summary>
/// All tables marked with <see cref="TableAttribute"/>, read in parallel. Those that are joined with each other are in
/// <see cref="GameConfig"/>.
/// </summary>
public sealed class Tables
{
    private readonly Dictionary<Type, Task<object>> _tables;

    internal Tables(TableReader reader) => _tables = Types.ToDictionary(static type => type, type => TableReader.Start(() => Read(type, reader)));

    /// <summary>All classes that are marked with <see cref="TableAttribute"/>.</summary>
    public static IReadOnlyList<Type> Types { get; } = [.. GameTypes.MarkedBy<TableAttribute>().Select(static table => table.Type)];

    /// <summary>Every table, for the linter, which checks all their properties.</summary>
    public IEnumerable<object> All => _tables.Values.Select(static table => table.GetAwaiter().GetResult());

    /// <summary>Waits until all tables are read, so that a damaged one fails at the start and not when a screen needs it.</summary>
    internal void Wait()
    {
        // Waiting for a task that no other thread has begun yet runs it on this one.
        foreach (var table in _tables.Values) table.GetAwaiter().GetResult();
    }

    /// <summary>Returns the table that fills a class. Waits if it isn't read yet.</summary>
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
