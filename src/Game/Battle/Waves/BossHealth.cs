using Corvane.Battle.Components;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

internal static class BossHealth
{
    /// <summary>The health with which a boss comes to a team's road: more by what was sacrificed to it, less by the team's research.</summary>
    public static float Get(Entity team, float health)
    {
        if (team.Has<SacrificingBossExtraLife>()) health += MathF.Truncate(health * team.Get<SacrificingBossExtraLife>().ExtraLifeMultiplier);
        return health * PropsModificator.GetModifiedInitialBossHealth(team);
    }
}
