using Autofac;
using Corvane.App;
using Corvane.Engine;
using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>The player's file and his records, which everybody shares.</summary>
public sealed class DataModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Register(context => new KeyValueStore(
            Path.Combine(context.Resolve<GameOptions>().DataFolder, "save.json"), context.Resolve<ILogger>())).SingleInstance();
        builder.RegisterType<LocalStorage>().SingleInstance();
        builder.RegisterType<DataSaver>().SingleInstance();
        foreach (var type in SavedRecords.Types) builder.RegisterType(type).AsSelf().As<ISaveData>().SingleInstance();
    }
}
