using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Content.Language;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>
/// What happens to every hit, from its damage to the target's health: steps for the hit itself, in the order that counts.
/// Modifiers come before chances, and chances before the end. None stands inside another without need, so that a missing
/// chance never swallows the damage.
/// </summary>
public static class DamageTree
{
    private const float BossShare = 1 / 6f;

    /// <summary>The ability's damage. A tower in the wrong wind may miss.</summary>
    /// <param name="own">What is special about the tower's hits. It ends with the tower; a shot on its way still hits.</param>
    public static NodeConfig[] Standard(params NodeConfig[] own) =>
    [
        If(
            new HasBuff<NcShamanWindBuff>().Of(Attacker),
            new ProcMissANodeConfig { ChanceFloatValueProvider = new ShamanWindMissChanceProvider().Of(Attacker) }),
        new PassHollowHeadANodeConfig(),
        If(Conditions.Has<NcMiss>(), On(Target, Looks.ShowHere(VfxIds.Miss))).Else(Build(new PrepareUsualDamageANodeConfig(), own)),
    ];

    /// <summary>Damage that the hit has brought along, as that of poison or fire.</summary>
    public static NodeConfig[] Carried => Build(new PrepareUsualDamageANodeConfig { TryUpdateDamageValue = false }, []);

    /// <summary>
    /// A hero takes so many percent of the unit's whole health, so that the skill stays useful in every wave; from bosses
    /// less. Towers' buffs don't count.
    /// </summary>
    /// <param name="percent">Seen from the hit.</param>
    public static NodeConfig[] Heroic(IFloatValueProvider percent) =>
    [
        new PrepareUsualDamageANodeConfig { TryUpdateDamageValue = false },
        new SetDamageValueANodeConfig
        {
            PhysicalProvider = Value(0),
            ElementalProvider = percent * 0.01f * (new StartHealthProvider() * ForBosses(BossShare)).Of(Target),
        },
        new RememberHitANodeConfig(),
        new ApplyDamageANodeConfig(),
    ];

    private static NodeConfig[] Build(NodeConfig start, NodeConfig[] own) =>
    [
        start,
        new PrepareEquipmentsBuffANodeConfig(),
        new PrepareBuffANodeConfig(),
        new PrepareMetalmanDamageBuffANodeConfig(),
        new PreparePowerupANodeConfig(),
        If(new HasNcSourceDamageLinkEntityAndValid(), own),
        new PrepareCritANodeConfig().Then(new ProcCriticalDamageANodeConfig()),
        new PrepareBaseKillChanceANodeConfig().Then(new ProcKillChanceANodeConfig()),
        new SniperCheckPreDamageANodeConfig(),
        new RememberHitANodeConfig(),
        new ApplyDamageANodeConfig(),
    ];
}
