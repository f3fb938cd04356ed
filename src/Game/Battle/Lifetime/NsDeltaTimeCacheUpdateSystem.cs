using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>Writes the length of the frame into the <see cref="DeltaTime"/> of entities, where trees read it.</summary>
public sealed class NsDeltaTimeCacheUpdateSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<DeltaTime>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<DeltaTime>().DeltaTimeValue = deltaTime;
}
