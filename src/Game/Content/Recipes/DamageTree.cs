using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Actions;
using Corvane.Content.Language;

namespace Corvane.Content.Recipes;

/// <summary>What happens to every hit, from the ability's damage to the target's health.</summary>
public static class DamageTree
{
    /// <summary>
    /// Steps for the hit itself, in the order that counts: modifiers before chances, chances before the end. None stands
    /// inside another without need, so that a missing chance never swallows the damage.
    /// </summary>
    /// <param name="own">What is special about the tower's hits.</param>
    public static NodeConfig[] Standard(params NodeConfig[] own) =>
    [
        new PrepareUsualDamageANodeConfig(),
        new PrepareEquipmentsBuffANodeConfig(),
        new PrepareBuffANodeConfig(),
        new PrepareMetalmanDamageBuffANodeConfig(),
        new PreparePowerupANodeConfig(),
        .. own,
        new PrepareCritANodeConfig().Then(new ProcCriticalDamageANodeConfig()),
        new PrepareBaseKillChanceANodeConfig().Then(new ProcKillChanceANodeConfig()),
        new ApplyDamageANodeConfig(),
    ];
}
