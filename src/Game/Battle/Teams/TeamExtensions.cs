using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Teams;

public static class TeamExtensions
{
    /// <param name="withoutCommon">Units that belong to both sides don't count as members of the other's team.</param>
    public static bool InSameTeam(this Entity? first, Entity? second, bool withoutCommon = false)
    {
        if (first is null || second is null || !first.Has<InTeam>() || !second.Has<InTeam>()) return false;
        if (first.Get<InTeam>().teamEntity == second.Get<InTeam>().teamEntity) return true;
        return !withoutCommon && (second.Has<CommonUnit>() || first.Has<CommonUnit>());
    }
}
