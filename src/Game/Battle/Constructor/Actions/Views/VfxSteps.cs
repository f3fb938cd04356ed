using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Constructor;

/// <summary>Adds the current entity, which is a visual effect, to the effects of another one, so that they can be found and ended there.</summary>
public sealed class AddToVfxsLinkANodeConfig : ActionNodeConfig
{
    /// <summary>The entity on which the effect is shown.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    protected override void Act(Entity entity) => EntityProvider.GetEntityOr(entity).LinkVfx(entity);
}

/// <summary>Blocks a visual effect on an entity for a moment, so that it isn't shown too often. The time stands in <c>effects.json</c>.</summary>
public sealed class AddVfxTimeoutANodeConfig : ActionNodeConfig
{
    private VfxConfig _config = null!;

    /// <summary>The entity on which the effect is blocked. If null, it is the current one.</summary>
    public IEntityProvider? ToAddEntityProvider { get; init; }
    public required string VfxId { get; init; }

    protected override void OnBuild(IBuildContext context) => _config = context.GetVfx(VfxId);

    protected override void Act(Entity entity) => ToAddEntityProvider.GetEntityOr(entity).SetVfxTimeout(_config);
}

/// <summary>Stops a visual effect from emitting new particles. The old ones stay until they have faded.</summary>
public sealed class StopEmissionVfxANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<Vfx>().Behaviour?.Clear();
}

/// <summary>Ends all visual effects with a certain id that are shown on the entity.</summary>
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

/// <summary>Plays a sound.</summary>
public sealed class CreateSoundPlayRequestEntityANodeConfig : ActionNodeConfig
{
    public required ESound SoundType { get; init; }

    protected override void Act(Entity entity) => entity.World!.CreateEntity().Set(new PlaySoundRequest { Sound = SoundType });
}

/// <summary>Plays a sound and then ends the entity, so it is only for events.</summary>
public sealed class SetPlaySoundRequestANodeConfig : ActionNodeConfig
{
    public required ESound SoundType { get; init; }

    protected override void Act(Entity entity) => entity.Set(new PlaySoundRequest { Sound = SoundType });
}
