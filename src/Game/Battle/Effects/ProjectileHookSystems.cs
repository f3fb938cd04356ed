/*
 * Performs hook trees on projectiles' hits, chain steps, collisions and colliders being cleared.
 * Each system only narrows the filter, and the inherited update performs the tree on the matched
 * entity itself. The filters replace the base one, so entities marked with ClearEntity aren't shut
 * out.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

public sealed class NsApplyDamageEffectSystem : HookSystem<ApplyDamageEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<NcHit>().With<ApplyDamageEffect>().Without<WaitFrame>();
}

public sealed class NsChainCreateProjectileRequestEffectSystem : HookSystem<ChainCreateProjectileRequestEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ChainCreateProjectileRequestEffect>().With<MoveReachedFlag>();
}

public sealed class NsColliderEffectSystem : HookSystem<ColliderEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ColliderEffect>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Dead entries go first, so that the tree doesn't meet them in the overlap.
        entity.Get<ColliderEffect>().Overlap?.RemoveDead();
        base.Update(entity, deltaTime);
    }
}

public sealed class NsDisposeColliderEntityEffectSystem : HookSystem<DisposeColliderEntityEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<DisposeColliderEntityEffect>().With<ClearEntity>().Without<WaitFrame>();
}
