using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Content.Language;
using Corvane.Ecs;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>
/// Attacks of towers. Each method returns the ability "AutoAttack", whose values come from the tower's attributes. <c>own</c> are extra steps
/// for each hit, special to the tower.
/// </summary>
public static class Attacks
{
    /// <summary>An attack with a shot that hits only its target.</summary>
    public static AbilityTrees Shooting(ISelector target, Shot shot, params NodeConfig[] own) =>
        Attack(target, shot.Shoot(Hits.HitTarget(own)));

    /// <summary>An attack with a shot that hits all enemies around the place where it arrives.</summary>
    public static AbilityTrees Splashing(ISelector target, Shot shot, params NodeConfig[] own) =>
        Attack(target, shot.Shoot(Hits.HitAround(own))).With(new AOERadius());

    /// <summary>An attack with a shot that jumps from enemy to enemy and does less damage to the later ones.</summary>
    /// <param name="reach">The longest jump, in board units.</param>
    public static AbilityTrees Chaining(ISelector target, Shot shot, float reach, params NodeConfig[] own) =>
        Attack(target, shot.ShootChain(reach, [Looks.Shock, .. own]))
            .With(new ChainLimitVisited(), new NcChainDamageReduce());

    /// <summary>An attack with a beam that stays on the target and hits it once each attack interval.</summary>
    public static AbilityTrees Beaming(ISelector target, params NodeConfig[] own)
    {
        var attack = Attack(target, On(Entities.Target, Looks.ShowHere(VfxIds.BulletDamage)), Hits.HitTarget(own));
        return attack with
        {
            InstallPacks = [.. attack.InstallPacks, new LaserEffectConfig(new UpdateLaserStateANodeConfig())],
            InitializeNodeConfig = new InitializeLaserANodeConfig { TemplateProvider = new LaserTemplate() },
        };
    }

    /// <summary>An attack that raises the weapon when it is ready and has a target, and runs the steps at the moment of the shot.</summary>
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

    /// <summary>An ability that runs its steps once each attack interval, whether there are enemies or not.</summary>
    public static AbilityTrees Working(params NodeConfig[] steps) => new AbilityTrees
    {
        InstallPacks =
        [
            new PerformAbilityEffectConfig([new RunTowerAnimationANodeConfig { Key = "Attack" }, .. steps, Set(new PerformedAbilityFlag())]),
            new ModificationAttackTimeEffectConfig(new UpdateAttackTimeModificatorANodeConfig()),
        ],
        // A new tower waits for one interval first. Otherwise each merge would run the steps at once.
        InitializeNodeConfig = new SetAttackTimeANodeConfig { TimeProvider = new AttackIntervalProvider() },
    }.With(
        new AbilityTag { Tag = "AutoAttack" },
        new ConstructorFlag(),
        new TowerAnimatorLink(),
        new AttackTimer(),
        new AttackInterval(),
        new AttackTimeModificator { Multiplicative = 1 });

    /// <summary>The same attack with steps that run every frame and change its speed, in <see cref="AttackTimeModificator"/>.</summary>
    public static AbilityTrees At(this AbilityTrees attack, params NodeConfig[] speed) => attack with
    {
        InstallPacks =
        [
            .. attack.InstallPacks.Where(pack => pack is not ModificationAttackTimeEffectConfig),
            new ModificationAttackTimeEffectConfig([new UpdateAttackTimeModificatorANodeConfig(), .. speed]),
        ],
    };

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
        // Most towers have no such chance of their own, but without the component buffs could not give them one.
        new KillChance(),
    ];
}
