using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

/// <summary>Performs a hook's tree every frame on every entity that has the hook.</summary>
public abstract class HookSystem<T> : EntitySystem where T : struct, IEffect
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<T>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<T>().Node.Perform(entity);
}
