using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Buffing;

public sealed class ClearChangedBuffsFlagSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ChangedBuffsFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var flag = ref entity.Get<ChangedBuffsFlag>();
        if (flag.ReadyToClear) entity.Remove<ChangedBuffsFlag>();
        else flag.ReadyToClear = true;
    }
}
