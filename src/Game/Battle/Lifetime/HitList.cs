using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>The entities that an ability has hit in this frame.</summary>
public struct HitList : IComponent { public FastList<Entity> HitsList; }

/// <summary>Keeps the <see cref="HitList"/> of an entity from being emptied after each frame.</summary>
public struct NoClearHitList : IComponent;

public sealed class ClearHitListSystem : EntitySystem, ICleanupSystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<HitList>().Without<NoClearHitList>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<HitList>().HitsList.Clear();
}
