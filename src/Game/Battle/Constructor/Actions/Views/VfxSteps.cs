using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Constructor;

/// <summary>Notes the performed visual effect down with its owner, who may end it later.</summary>
public sealed class AddToVfxsLinkANodeConfig : ActionNodeConfig
{
    public IEntityProvider? EntityProvider { get; init; }

    protected override void Act(Entity entity) => EntityProvider.GetEntityOr(entity).LinkVfx(entity);
}

/// <summary>Holds an effect back on the entity for the time that the effect's row says.</summary>
public sealed class AddVfxTimeoutANodeConfig : ActionNodeConfig
{
    private VfxConfig _config = null!;

    public IEntityProvider? ToAddEntityProvider { get; init; }
    public required string VfxId { get; init; }

    protected override void OnBuild(IBuildContext context) => _config = context.GetVfx(VfxId);

    protected override void Act(Entity entity) => ToAddEntityProvider.GetEntityOr(entity).SetVfxTimeout(_config);
}

/// <summary>Lets no new particles come.</summary>
public sealed class StopEmissionVfxANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<Vfx>().Behaviour?.Clear();
}

/// <summary>Ends the entity's effects of one kind.</summary>
public sealed class TryClearVfxEntityByConfigIdANodeConfig : ActionNodeConfig
{
    public required string VfxId { get; init; }

    protected override void Act(Entity entity)
    {
        if (!entity.Has<VfxsLink>()) return;
        var effects = entity.Get<VfxsLink>().Vfxs;
        for (var i = effects.Length - 1; i >= 0; i--)
        {
            if (!effects[i].IsValid() || effects[i].Get<Vfx>().Id != VfxId) continue;
            effects[i].Set<ClearEntity>();
            effects.RemoveAt(i);
        }
    }
}

/// <summary>Lets a sound be heard. The tree goes on with its own entity.</summary>
public sealed class CreateSoundPlayRequestEntityANodeConfig : ActionNodeConfig
{
    public required ESound SoundType { get; init; }

    protected override void Act(Entity entity) => entity.World!.CreateEntity().Set(new PlaySoundRequest { Sound = SoundType });
}

/// <summary>Lets a sound be heard and ends the entity, so it is for events.</summary>
public sealed class SetPlaySoundRequestANodeConfig : ActionNodeConfig
{
    public required ESound SoundType { get; init; }

    protected override void Act(Entity entity) => entity.Set(new PlaySoundRequest { Sound = SoundType });
}
