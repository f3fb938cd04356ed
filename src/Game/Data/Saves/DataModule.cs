/*
 * Gives the container one shared store, with the save services and records that work on it.
 */
using Autofac;
using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>Registers the save, its records, and the services that read and write them.</summary>
public sealed class DataModule(KeyValueStore store) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(store);
        builder.RegisterType<LocalStorage>().SingleInstance();
        builder.RegisterType<DataSaver>().SingleInstance();
        builder.RegisterType<LocalDataMigrator>().SingleInstance();
        builder.RegisterType<PlayTimeController>().SingleInstance();
        builder.RegisterType<StoreGameServices>().SingleInstance();
        builder.RegisterType<CloudFolder>().As<ICloud>();
        // Both registrations of a record lead to one object, so a service that asks for its type
        // sees the values that DataSaver loads through its collection of ISaveData.
        foreach (var type in SavedRecords.Types) builder.RegisterType(type).AsSelf().As<ISaveData>().SingleInstance();
    }
}
