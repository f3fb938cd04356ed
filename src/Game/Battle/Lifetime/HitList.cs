using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>Whom an ability has hit in this frame.</summary>
public struct HitList : IComponent { public FastList<Entity> HitsList; }

/// <summary>Lets the <see cref="HitList"/> grow over many frames.</summary>
public struct NoClearHitList : IComponent;

public sealed class ClearHitListSystem : EntitySystem, ICleanupSystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<HitList>().Without<NoClearHitList>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<HitList>().HitsList.Clear();
}
