using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

public static class MutactusHelper
{
    /// <summary>Adds stacks of the curse to the target, up to the limit of the curse that it carries or gets.</summary>
    public static void MergeNcMutactusData(in NcMutactus curse, int addStacks, Entity target)
    {
        if (!target.Has<NcMutactus>()) target.Set(curse with { CurrentStack = 0 });
        ref var carried = ref target.Get<NcMutactus>();
        carried.CurrentStack = Math.Min(carried.CurrentStack + addStacks, carried.MaxStack);
    }
}
