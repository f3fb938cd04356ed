/*
 * Turns each request that has a known effect id and a position into a pooled effect entity.
 * ShowVfx builds that entity, the request's optional components are then copied to it, and a valid
 * source entity gets a link to it.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.VisualEffects;

/// <summary>Creates the visual effects that trees ask for. The components of a request say where, for how long and on which entity.</summary>
public sealed class NsVfxRequestSystem(GameConfig config, BattleTemplates templates) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<NcVfxRequest>().With<PositionComponent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (config.ResourcesConfig.VfxConfigs.GetVfxConfig(entity.Get<NcVfxRequest>().Id) is not { } vfx) return;
        var effect = World.ShowVfx(vfx, templates.Get(vfx), entity.Get<PositionComponent>().Position);
        var instance = effect.Get<PoolData>().SceneObject;
        if (entity.Has<RotationComponent>()) instance.Transform.Rotation = entity.Get<RotationComponent>().Rotation;

        // When this time runs out on an effect with VfxParticleSmoothClear,
        // ClearEntityTimerVfxSystem extends it once for the fading.
        effect.Set(new ClearEntityTimer { LastTimeAlive = vfx.LifeTime });
        effect.SetComponentFromEntity<EntityChild>(entity);
        effect.SetComponentFromEntity<UpdateChildPositionWithParent>(entity);
        effect.SetComponentFromEntity<VfxParticleSmoothClear>(entity);
        effect.SetComponentFromEntity<NeighborsVfxTag>(entity);
        // VfxNeighborsDisposerSystem finds effects through this link, so a neighbour effect needs
        // both the link and its tag to be ended there.
        if (entity.Has<SourceEntity>() && entity.Get<SourceEntity>().Source is var source && source.IsValid()) source.LinkVfx(effect);
    }
}
