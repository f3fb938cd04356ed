using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Content.Language;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>
/// The steps of every hit, from its damage to the target's loss of health. Their order matters: first what changes the damage, then the
/// chances, then the damage itself. They stand side by side: a step inside the one for critical hits would be skipped by hits without such a
/// chance.
/// </summary>
public static class DamageTree
{
    private const float BossShare = 1 / 6f;

    /// <summary>The usual hit, with the damage of the ability. The Shaman's wind and a unit's hollow head can make it miss.</summary>
    /// <param name="own">
    /// Extra steps, special to the tower's hits. If the tower is gone when its shot or trap hits, only these are skipped.
    /// </param>
    public static NodeConfig[] Standard(params NodeConfig[] own) => Usual([], own);

    /// <inheritdoc cref="Standard(NodeConfig[])"/>
    /// <param name="power">A factor on the damage. It counts even if the tower is gone.</param>
    public static NodeConfig[] Standard(float power, params NodeConfig[] own) => Usual(
        [
            .. Enum.GetValues<EDamageType>().Select(type =>
                new MultiplicativeDamageModificatorANodeConfig { DamageType = type, FloatValueProvider = Value(power) }),
        ],
        own);

    private static NodeConfig[] Usual(NodeConfig[] always, NodeConfig[] own) =>
    [
        If(
            new HasBuff<NcShamanWindBuff>().Of(Attacker),
            new ProcMissANodeConfig { ChanceFloatValueProvider = new ShamanWindMissChanceProvider().Of(Attacker) }),
        new PassHollowHeadANodeConfig(),
        If(Conditions.Has<NcMiss>(), On(Target, Looks.ShowHere(VfxIds.Miss))).Else(Build(new PrepareUsualDamageANodeConfig().Then(always), own)),
    ];

    /// <summary>A hit with the damage that it got when it was created, as for poison and fire, instead of the ability's present damage.</summary>
    public static NodeConfig[] Carried => Build(new PrepareUsualDamageANodeConfig { TryUpdateDamageValue = false }, []);

    /// <summary>
    /// The hit of a hero's skill. It takes a percentage of the unit's starting health, so that the skill stays useful in every wave. Bosses
    /// lose only a sixth of that. Buffs of towers don't count.
    /// </summary>
    /// <param name="percent">From 0 to 100, asked of the hit.</param>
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
