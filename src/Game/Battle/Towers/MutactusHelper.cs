using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

public static class MutactusHelper
{
    /// <summary>
    /// Adds stacks of the Mutactus's curse to a target. The curse that the target already has decides how many it can take; a new one is a
    /// copy of <paramref name="curse"/>.
    /// </summary>
    public static void MergeNcMutactusData(in NcMutactus curse, int addStacks, Entity target)
    {
        if (!target.Has<NcMutactus>()) target.Set(curse with { CurrentStack = 0 });
        ref var carried = ref target.Get<NcMutactus>();
        carried.CurrentStack = Math.Min(carried.CurrentStack + addStacks, carried.MaxStack);
    }
}
