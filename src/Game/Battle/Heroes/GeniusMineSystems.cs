/*
 * Counts down on each mine marked with ReachedByUnit, then performs the common mine damage tree on
 * it and sets ClearEntity, which drops it from the filter so that it explodes only once.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.End;
using Corvane.Battle.Sounds;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Heroes;

/// <summary>Makes a mine explode a moment after an enemy has walked past it.</summary>
public sealed class ActivateGeniusMineSystem(IBuildContext context) : EntitySystem
{
    private readonly Node _damage = context.Storage.Trees.Common.GeniusMineDamage.Build(context);

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<GeniusMine>().With<ReachedByUnit>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The pause is checked first, so no time is lost during it. An ActivationTime of 0
        // explodes at the next positive deltaTime.
        if (World.IsPaused() || (entity.Get<GeniusMine>().ActivationTime -= deltaTime) >= 0) return;
        _damage.Perform(entity);
        World.CreateVfx(VfxIds.PilotCarpetBombingExplosion, entity.Get<PositionComponent>().Position);
        entity.PlayOwnSound(ESound.Battle_HeroMinerSkill_Explosion);
        entity.Set<ClearEntity>();
    }
}
