using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.VisualEffects;

/// <summary>
/// Creates visual effects on request. An effect is an entity of its own, which ends when its time is up, or with the entity that it follows.
/// </summary>
public sealed class VfxProcessRequestSystem(GameConfig config, BattleTemplates templates) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<VfxRequest>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Effects that the tables don't know are left out.
        if (HasPlace(entity) && config.ResourcesConfig.VfxConfigs.GetVfxConfig(entity.Get<VfxRequest>().Id) is { } vfx) Create(entity, vfx);
        entity.Dispose();
    }

    /// <summary>
    /// Whether there is a place for the effect. Most effects on an entity have no position of their own, and the entity may be gone meanwhile.
    /// </summary>
    private static bool HasPlace(Entity request) =>
        request.Get<VfxRequest>().Position != default || !request.Has<EntityChild>() || request.Get<EntityChild>().Parent.IsValid();

    private void Create(Entity source, VfxConfig vfx)
    {
        ref var request = ref source.Get<VfxRequest>();
        var effect = World.ShowVfx(vfx, templates.Get(vfx), request.Position);
        var instance = effect.Get<PoolData>().SceneObject;
        if (request.Rotate is { } rotation) instance.Transform.Rotation = rotation;

        effect.Set(new VfxParticleSmoothClear { EmissionDisableLifeTime = request.EmissionDisableLifeTime });
        if (request.LifeTime is not null || !vfx.InfLifeTime) effect.Set(new ClearEntityTimer { LastTimeAlive = request.LifeTime ?? vfx.LifeTime });
        if (source.Has<NeighborsVfxTag>()) effect.Set<NeighborsVfxTag>();
        if (source.Has<EntityChild>()) Attach(effect, source);
    }

    private static void Attach(Entity effect, Entity source)
    {
        var parent = source.Get<EntityChild>().Parent;
        if (!parent.IsValid() || !parent.Has<TransformComponent>()) return;
        effect.Get<TransformComponent>().Transform.Position = parent.Get<TransformComponent>().Position;
        effect.Set(new EntityChild { Parent = parent });
        if (source.Has<UpdateChildPositionWithParent>()) effect.Set<UpdateChildPositionWithParent>();
    }
}
