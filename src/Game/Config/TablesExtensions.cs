using Autofac;

namespace Corvane.Config;

public static class TablesExtensions
{
    /// <summary>Whoever needs a table asks for it by its type, wherever it came from.</summary>
    public static void RegisterTables(this ContainerBuilder builder, Func<IComponentContext, GameConfig> config)
    {
        foreach (var type in Tables.Types) builder.Register(context => config(context).Tables.Get(type)).As(type).ExternallyOwned();
        foreach (var joined in typeof(GameConfig)
            .GetProperties()
            .Where(static property => property.PropertyType.Namespace!.StartsWith("Corvane", StringComparison.Ordinal)))
            builder.Register(context => joined.GetValue(config(context))!).As(joined.PropertyType).ExternallyOwned();
    }
}
