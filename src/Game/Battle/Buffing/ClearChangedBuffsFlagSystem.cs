using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Buffing;

/// <summary>Removes the mark of changed buffs one frame after the change, when every system has seen it.</summary>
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
