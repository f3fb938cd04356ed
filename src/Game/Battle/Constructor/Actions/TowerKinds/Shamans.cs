using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Sets when the Shaman is inspired next, and draws the spirit that will help him: fire, wind or ground.</summary>
public sealed class SetInspirationTimeANodeConfig : ActionNodeConfig
{
    private Random _random = null!;

    /// <summary>The moment between two attacks, as a share from 0 to 1.</summary>
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    protected override void Act(Entity entity)
    {
        ref var shaman = ref entity.Get<NcShaman>();
        shaman.InspirationNormalizeTime = FloatValueProvider.GetValue(entity);
        shaman.SelectedSpiritType = (EShamanSpiritType)_random.Next((int)EShamanSpiritType.WATER);
    }
}

public sealed class SetShamanInspirationTypeANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider TypeProvider { get; init; }

    protected override void Act(Entity entity) => entity.Get<NcShaman>().SelectedSpiritType = (EShamanSpiritType)TypeProvider.GetValue(entity);
}

public sealed class SetShamanStrongInspirationCountANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider CountProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new ShamanTalent_1_1_StrongInspirationCount { Count = CountProvider.GetValue(entity) });
}

/// <summary>Gives a Shaman the progress bar that the current entity shows. If the other entity isn't a Shaman, the children are skipped.</summary>
public sealed class SetLinkProgressLineANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var owner = EntityProvider.GetEntity(entity);
        if (!owner.IsValid() || !owner.Has<NcShaman>()) return null;
        owner.Get<NcShaman>().ProgressLine = entity.Get<TransformComponent>().Transform.Object.Get<IProgressLine>();
        return entity;
    }
}
