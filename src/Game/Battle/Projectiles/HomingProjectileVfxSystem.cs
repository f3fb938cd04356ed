/*
 * Creates a smoke entity for a rocket, which follows it through AttachPosition and has its own
 * timer for clearing.
 */
using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Projectiles;

/// <summary>Gives each rocket its smoke.</summary>
public sealed class HomingProjectileVfxSystem(GameConfig config, BattleTemplates templates) : EntitySystem
{
    /// <summary>
    /// VfxsLink keeps a rocket from getting another smoke each frame, so the link has to be made in
    /// the update that creates the smoke.
    /// </summary>
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Projectile>().With<Rocket>().With<PositionComponent>().Without<ClearEntity>().Without<VfxsLink>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Without a config the rocket stays unlinked, and the lookup is repeated in the next
        // frame.
        if (config.ResourcesConfig.VfxConfigs.GetVfxConfig(VfxIds.RockerSmoke) is not { } vfx) return;
        ref var position = ref entity.Get<PositionComponent>();
        var smoke = World.ShowVfx(vfx, templates.Get(vfx), position.Position);
        smoke.Set(position);
        smoke.Set(new AttachPosition { LeadingEntity = entity });
        smoke.Set(new ClearEntityTimer { LastTimeAlive = vfx.LifeTime });
        entity.LinkVfx(smoke);
    }
}
