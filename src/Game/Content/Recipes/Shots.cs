using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Data;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>A shot: its look, its sounds, and the steps that fire it.</summary>
/// <param name="Look">The picture of what flies.</param>
public sealed record Shot(string Look, float Speed = 10)
{
    private static readonly Dictionary<string, ESound> Voices = new()
    {
        [BattleTemplates.Lightning] = ESound.Battle_HitLightning, ["bolt"] = ESound.Battle_HitLightning, ["ice"] = ESound.Battle_HitIce,
        ["slime"] = ESound.Battle_HitPoison, ["virus"] = ESound.Battle_HitPoison,
        ["axe"] = ESound.Battle_HitBlade, ["knife"] = ESound.Battle_HitBlade, ["shuriken"] = ESound.Battle_HitBlade, ["card"] = ESound.Battle_HitBlade,
        ["bullet"] = ESound.Battle_HitBullet, ["nugget"] = ESound.Battle_HitBullet, ["arrow"] = ESound.Battle_HitArrow, ["rose"] = ESound.Battle_HitArrow,
        ["bomb"] = ESound.Battle_HitBlast, ["rocket"] = ESound.Battle_HitBlast, ["bottle"] = ESound.Battle_HitBlast, ["flame"] = ESound.Battle_HitBlast,
    };

    /// <summary>A flash of lightning, so fast that it strikes at once.</summary>
    public static Shot Lightning { get; } = new(BattleTemplates.Lightning, 40);

    /// <summary>The height of an arc as a share of its length.</summary>
    private const float ArcHeight = 0.25f;

    /// <summary>The sound of the shot's hits.</summary>
    public ESound Voice { get; init; } = Voices.GetValueOrDefault(Look, ESound.Battle_HitEnemy);

    /// <summary>The class of towers in whose colour a plain bullet glows. By default it is golden.</summary>
    public ETowerClassType Colour { get; init; }

    /// <summary>The visual effect at the muzzle, or null for none.</summary>
    public string? Flash { get; init; } = VfxIds.GunMuzzle;

    /// <summary>The visual effect where a straight shot arrives. Shots in an arc show none.</summary>
    public string Spark { get; init; } = VfxIds.BulletDamage;

    /// <summary>Where a straight shot begins, asked of the shot at the muzzle. If null, it begins at the muzzle.</summary>
    public IVector3Provider? Start { get; init; }

    /// <summary>A plain bullet in the colour of the tower's class.</summary>
    public static Shot Of(TowerConfig tower) => new("bullet") { Colour = tower.TowerClassesType };

    /// <summary>Steps for a shot that leave a trail of smoke behind it if it is a rocket.</summary>
    /// <param name="look">The picture of what flies.</param>
    public static NodeConfig[] Smoke(string look) =>
        look == "rocket" ? [Every(Values.Value(0.05f), new DefaultDelayEffectData(), Looks.ShowHere(VfxIds.RocketSmoke))] : [];

    /// <summary>Steps for an ability that fire the shot straight at its target, or to where the target was last.</summary>
    public NodeConfig[] Shoot(params NodeConfig[] onArrival) =>
    [
        .. ShowFlash(),
        new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
        [
            Copy<TargetEntity>(),
            new CopyPositionComponentByComponentANodeConfig { SourceEntity = true },
            .. Start is null ? [] : new[] { new SetPositionComponentANodeConfig { Vector3Provider = Start } },
            Set(new ReachedPositionEffectConfig([Looks.ShowHere(Spark), .. onArrival, new SetClearEntityANodeConfig()])),
            .. Fly(),
        ]),
    ];

    /// <summary>As <see cref="Shoot"/>, but in an arc.</summary>
    public NodeConfig[] Lob(params NodeConfig[] onArrival) =>
    [
        .. ShowFlash(),
        new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
        [
            Copy<TargetEntity>(),
            new CopyPositionComponentByComponentANodeConfig { SourceEntity = true },
            Set(new ReachedPositionEffectConfig([.. onArrival, new SetClearEntityANodeConfig()])),
            .. Fly(),
            .. Rise,
        ]),
    ];

    /// <summary>Steps for an ability that fire the shot in an arc to a place. <paramref name="to"/> is asked of the shot.</summary>
    public NodeConfig[] Throw(IVector3Provider to, params NodeConfig[] onArrival) =>
    [
        .. ShowFlash(),
        new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
        [
            new CopyPositionComponentByComponentANodeConfig { SourceEntity = true },
            .. BeShot(),
            new SetMoveDestinationANodeConfig { PointDestination = to },
            Set(new ReachedPositionEffectConfig([.. onArrival, new SetClearEntityANodeConfig()])),
            .. Rise,
        ]),
    ];

    /// <summary>Steps for a shot that has arrived: another one flies back to the ability that fired it, if that still exists.</summary>
    public NodeConfig FlyHome() => If(new HasNcSourceDamageLinkEntityAndValid(),
        new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
        [
            Copy<PositionComponent>(),
            new SetMoveDestinationANodeConfig { PointDestination = new ByEntityPosition { EntityProvider = Entities.Source.Then(Entities.Attacker) } },
            Set(new ReachedPositionEffectConfig(new SetClearEntityANodeConfig())),
            .. BeShot(),
        ]));

    /// <summary>
    /// Steps for an ability that fire a shot which jumps on to the nearest enemy that it hasn't hit yet. The ability's <c>ChainLimitVisited</c>
    /// says how many enemies it can hit.
    /// </summary>
    /// <param name="reach">The longest jump, in board units.</param>
    public NodeConfig[] ShootChain(float reach, params NodeConfig[] own)
    {
        var isFree = new HasNotTouchVisited() & new LessDistance { ValueProvider = Values.Value(reach) };
        // The ability stores the limit. If the ability is gone, the chain ends.
        var isNotOver = new HasNcSourceDamageLinkEntityAndValid() & new NotLimitChainVisited
        {
            EntityProvider = new SelfEntityProvider(),
            IntValueProvider = new ChainLimitVisitedProvider().Of(Entities.Attacker),
        };
        var jump = new CreateEntityANodeConfig { Modificator = [new SetSourceEntity(), new SetHitTargetTemp()] }.Then(
        [
            Copy<PositionComponent>(),
            Copy<ChainVisited>(),
            Copy<ReachedPositionEffect>(),
            .. Fly(),
        ]);
        return Shoot(
            If(new HasTargetEntityAndValid(),
                If(Conditions.Has<ChainVisited>()).Else(Set(new ChainVisited())),
                new AddTargetEntityToChainVisitedANodeConfig(),
                new AddChainVisitedIndexANodeConfig(),
                Hits.HitTarget([Copy<NcChainVisitedIndex>(), new PrepareChainDamageReducerANodeConfig(), .. own]),
                If(isNotOver, new IfSelectorSNodeConfig { Selector = Targets.Nearest(isFree), UseHitTempEntity = true }.Then(jump))));
    }

    /// <summary>Steps for a shot that has hit its target: another one flies from there to the nearest other enemy.</summary>
    public NodeConfig ShootOn(params NodeConfig[] onArrival) =>
        new IfSelectorSNodeConfig { Selector = Targets.Nearest(!new EqualsTwoEntities().Of(Entities.Target)), UseHitTempEntity = true }.Then(
            new CreateEntityANodeConfig { Modificator = [new SetSourceEntity(), new SetHitTargetTemp()] }.Then(
            [
                Copy<PositionComponent>(),
                Set(new ReachedPositionEffectConfig([Looks.ShowHere(Spark), .. onArrival, new SetClearEntityANodeConfig()])),
                .. Fly(),
            ]));

    private static NodeConfig[] Rise =>
    [
        Set(new MoveParabolicEffectConfig { Curve = BattleTemplates.Arc }),
        new InitializeMoveParabolicANodeConfig { SettingsHeightCoefficientProvider = Values.Value(ArcHeight) },
        new ShowShadowANodeConfig(),
    ];

    private NodeConfig[] ShowFlash() => Flash is null ? [] : [Looks.ShowAtMuzzle(Flash)];

    private NodeConfig[] Fly() =>
    [
        .. BeShot(),
        new RememberTargetPositionANodeConfig(),
        Set(new ProjectileLostTargetEntityEffectConfig(
            new SetMoveDestinationFromRememberLastPositionEffectANodeConfig(),
            Remove<TargetEntity>())),
    ];

    /// <summary>Steps that make an entity a shot. They copy the damage, since the shot may outlive its tower.</summary>
    private NodeConfig[] BeShot() =>
    [
        Set(new ConstructorFlag()),
        Set(new Projectile()),
        Copy<InTeam>(),
        Copy<NsSourceDamageLink>(),
        Copy<NcDamageValue>(),
        Copy<AbilityLink>(),
        Copy<TowerTypeId>(),
        Set(new HitVoice { Sound = Voice }),
        new SetMoveSpeedANodeConfigs { SpeedProvider = Values.Value(Speed) },
        new InstantiateGoWithBindingEntityANodeConfig
        {
            InstantiateSettings = new TemplateProviderSettings { TemplateProvider = new ShotTemplate { Shot = Look, Colour = Colour } },
        },
        new SetProjectileRotateAlongMoveANodeConfig(),
        .. Smoke(Look),
    ];
}
