using Autofac;

namespace Corvane.Config;

public static class TablesExtensions
{
    /// <summary>
    /// Registers every table, and every joined part of <see cref="GameConfig"/>, under its own type, so that constructors can ask for it.
    /// </summary>
    public static void RegisterTables(this ContainerBuilder builder, Func<IComponentContext, GameConfig> config)
    {
        foreach (var type in Tables.Types) builder.Register(context => config(context).Tables.Get(type)).As(type).ExternallyOwned();
        foreach (var joined in typeof(GameConfig)
            .GetProperties()
            .Where(static property => property.PropertyType.Namespace!.StartsWith("Corvane", StringComparison.Ordinal)))
            builder.Register(context => joined.GetValue(config(context))!).As(joined.PropertyType).ExternallyOwned();
    }
}
