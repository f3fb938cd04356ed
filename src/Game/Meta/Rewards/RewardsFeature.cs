using Autofac;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Meta.Rewards.Sources;

namespace Corvane.Meta.Rewards;

/// <summary>Registers the services that show received rewards, explain items and tell where to get more of them.</summary>
public sealed class RewardsFeature : Feature
{
    protected override IEnumerable<Type> Services => [];

    protected override IEnumerable<Type> SceneServices => [typeof(InventoryItemScreenService), typeof(RewardRows), typeof(ItemSources)];

    protected override void Load(ContainerBuilder builder)
    {
        base.Load(builder);
        foreach (var source in GameTypes.Of<IItemSource>()) builder.RegisterType(source).AsSelf().AsImplementedInterfaces().InstancePerLifetimeScope();
    }
}
