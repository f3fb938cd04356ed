using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

public static class MutactusHelper
{
    /// <summary>
    /// Adds stacks of the Mutactus's curse to a target. The curse that the target already has decides how many it can take; a new one is a
    /// copy of the one that <paramref name="hit"/> carries.
    /// </summary>
    public static void MergeNcMutactusData(Entity hit, int addStacks, Entity target)
    {
        if (!target.Has<NcMutactus>()) target.Set(hit.Get<NcMutactus>() with { CurrentStack = 0, Side = hit.Get<InTeam>() });
        ref var carried = ref target.Get<NcMutactus>();
        carried.CurrentStack = Math.Min(carried.CurrentStack + addStacks, carried.MaxStack);
    }
}
