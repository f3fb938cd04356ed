using Corvane.Battle.Components;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

internal static class BossHealth
{
    /// <summary>
    /// The health with which a boss enters a side's road: raised by the units that were sacrificed to it, and lowered by the side's DNA.
    /// </summary>
    /// <param name="health">The usual health of the boss.</param>
    public static float Get(Entity team, float health)
    {
        if (team.Has<SacrificingBossExtraLife>()) health += MathF.Truncate(health * team.Get<SacrificingBossExtraLife>().ExtraLifeMultiplier);
        return health * PropsModificator.GetModifiedInitialBossHealth(team);
    }
}
