using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Content.Language;
using Corvane.Ecs;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>
/// The ways in which towers attack. Each makes the ability "AutoAttack", whose strength comes from the tower's attributes,
/// and takes what is special about the tower's hits.
/// </summary>
public static class Attacks
{
    /// <summary>One shot, one hit.</summary>
    public static AbilityTrees Shooting(ISelector target, Shot shot, params NodeConfig[] own) =>
        Attack(target, shot.Shoot(Hits.HitTarget(own)));

    /// <summary>A shot that hits all round the place where it arrives.</summary>
    public static AbilityTrees Splashing(ISelector target, Shot shot, params NodeConfig[] own) =>
        Attack(target, shot.Shoot(Hits.HitAround(own))).With(new AOERadius());

    /// <summary>A shot that jumps on from enemy to enemy and grows weaker.</summary>
    /// <param name="reach">The longest jump.</param>
    public static AbilityTrees Chaining(ISelector target, Shot shot, float reach, params NodeConfig[] own) =>
        Attack(target, shot.ShootChain(reach, [Looks.Shock, .. own]))
            .With(new ChainLimitVisited(), new NcChainDamageReduce());

    /// <summary>Holds a beam on the target and hits it again and again.</summary>
    public static AbilityTrees Beaming(ISelector target, params NodeConfig[] own)
    {
        var attack = Attack(target, On(Entities.Target, Looks.ShowHere(VfxIds.BulletDamage)), Hits.HitTarget(own));
        return attack with
        {
            InstallPacks = [.. attack.InstallPacks, new LaserEffectConfig(new UpdateLaserStateANodeConfig())],
            InitializeNodeConfig = new InitializeLaserANodeConfig { TemplateProvider = new LaserTemplate() },
        };
    }

    /// <summary>Raises the weapon when the time has come and there is a target, and does the rest at the moment of the shot.</summary>
    public static AbilityTrees Attack(ISelector target, params NodeConfig[] steps) => new()
    {
        Components = [.. Common.Select(component => new ComponentConfig(component))],
        InstallPacks =
        [
            new PerformAbilityEffectConfig(
                new SetTargetANodeConfig { EntityProvider = target },
                If(new HasTargetEntityAndValid(),
                    If(new HasPrepareShotAnimationCache()).Else(Set(new PrepareShotAnimationCache())),
                    new RunAttackTowerAnimationANodeConfig(),
                    If(new IsNeedWaitAnimationShotTrigger()).Else([.. steps, Set(new PerformedAbilityFlag())]))
                .Else(Remove<PrepareShotAnimationCache>())),
            new TowerLookAtEffectConfig(
                If(new HasTargetEntityAndValid(),
                    new TowerLookAtToDirectionANodeConfig { Selector = new FromNcTargetEntity() },
                    new ResetTimerWithoutTargetANodeConfig())
                .Else(new TowerLookAtDefaultANodeConfig())),
            new ModificationAttackTimeEffectConfig(new UpdateAttackTimeModificatorANodeConfig()),
        ],
    };

    /// <summary>Does its work once in each interval, whether there are enemies or not.</summary>
    public static AbilityTrees Working(params NodeConfig[] steps) => new AbilityTrees
    {
        InstallPacks =
        [
            new PerformAbilityEffectConfig([new RunTowerAnimationANodeConfig { Key = "Attack" }, .. steps, Set(new PerformedAbilityFlag())]),
            new ModificationAttackTimeEffectConfig(new UpdateAttackTimeModificatorANodeConfig()),
        ],
        // A tower that has just come has not worked yet; else each merge would pay at once.
        InitializeNodeConfig = new SetAttackTimeANodeConfig { TimeProvider = new AttackIntervalProvider() },
    }.With(
        new AbilityTag { Tag = "AutoAttack" },
        new ConstructorFlag(),
        new TowerAnimatorLink(),
        new AttackTimer(),
        new AttackInterval(),
        new AttackTimeModificator { Multiplicative = 1 });

    /// <summary>The same attack at a speed of its own: steps that change the ability's, worked out anew all the time.</summary>
    public static AbilityTrees At(this AbilityTrees attack, params NodeConfig[] speed) => (attack with
    {
        InstallPacks =
        [
            .. attack.InstallPacks.Where(pack => pack is not ModificationAttackTimeEffectConfig),
            new ModificationAttackTimeEffectConfig([new UpdateAttackTimeModificatorANodeConfig(), .. speed]),
        ],
    }).With(new NcUpdateAttackTimeRequest());

    private static IEnumerable<IComponent> Common =>
    [
        new AbilityTag { Tag = "AutoAttack" },
        new ConstructorFlag(),
        new AbilityLink(),
        new NsSourceDamageLink(),
        new WeaponShootTransform(),
        new TowerAnimatorLink(),
        new LookAtAnimatorSpeedRotate { SpeedRotate = 7 },
        new TimerWithoutTarget { TimeDelayRotate = 1 },
        new AttackTimer(),
        new AttackInterval(),
        new AttackTimeModificator { Multiplicative = 1 },
        new NcDamageValue(),
        new CriticalDamage { TelepathCritMultiplier = 1, WeaknessPowerUpMultiplier = 1 },
        // Few have one of their own, but others lend it.
        new KillChance(),
    ];
}
