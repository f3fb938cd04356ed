using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>What the skills of heroes are made of.</summary>
public static class HeroSkills
{
    /// <summary>How often a runner looks round for enemies.</summary>
    private const float Glance = 0.05f;

    private const float FallSpeed = 9;

    /// <summary>A skill whose use is a tree. The hero's row says how long the button counts as active.</summary>
    public static AbilityTrees Use(HeroConfig hero, params NodeConfig[] steps) => Use(hero, hero.Always("activeTime"), steps);

    /// <summary>A skill whose use is a tree.</summary>
    /// <param name="seconds">How long the button counts as active.</param>
    public static AbilityTrees Use(HeroConfig hero, IFloatValueProvider seconds, params NodeConfig[] steps) => new()
    {
        Components = [new ComponentConfig(new ConstructorFlag())],
        InstallPacks =
        [
            new StartHeroSkillEffectConfig(
            [
                new ResetHeroSkillCooldownANodeConfig { FloatValueProvider = new HeroSkillCountDownTimeProvider { HeroConfig = hero } },
                new SetActiveSkillTimeANodeConfig { FloatValueProvider = seconds },
                Set(new EquipmentActivationHeroAbilityTrigger(), on: Entities.Team),
                Sound(ESound.UX_UseSkillBtn),
                .. steps,
            ]),
        ],
    };

    /// <summary>Keeps the skill for later as long as there is no tower that it could help.</summary>
    public static AbilityTrees ForTowers(this AbilityTrees skill) => skill with
    {
        InstallPacks =
        [
            .. skill.InstallPacks,
            new PerformAbilityEffectConfig(
                If(new CountManyEntityProvider
                {
                    ManySelector = new HighestTowerPlaces { CountProvider = Values.Count(1) },
                    PredictorEntity = new TruePredictor(),
                }.Is(0),
                    Set(new IsHeroSkillForbidden()))
                    .Else(Remove<IsHeroSkillForbidden>())),
        ],
    };

    /// <summary>Takes aim at each selected entity in turn, for steps that shoot.</summary>
    public static NodeConfig AimAtEach(IManySelector targets, params NodeConfig[] steps) =>
        new ForEachANodeConfig { ManySelector = targets, UseTempEntity = true }.Then([new SetTargetANodeConfig { EntityProvider = Entities.Other }, .. steps]);

    /// <summary>Fires in an arc at an enemy, or at the middle of the road when there is none.</summary>
    public static NodeConfig Fire(Shot shot, ISelector target, NodeConfig[] onArrival) => new ManyNodeConfig().Then(
        new SetTargetANodeConfig { EntityProvider = target },
        If(new HasTargetEntityAndValid(), shot.Lob(onArrival))
            .Else(shot.Throw(new ByPathDistancePosition { NormalizeDistance = Values.Value(0.5f) }, onArrival)));

    /// <summary>Lets something fall from the sky.</summary>
    /// <param name="look">The picture of what falls.</param>
    public static NodeConfig Drop(string look, IVector3Provider place, params NodeConfig[] onArrival) => Make(
    [
        Set(new ConstructorFlag()),
        Set(new Projectile()),
        Set(new HitVoice { Sound = new Shot(look).Voice }),
        new PrepareToFallANodeConfig { PlaceProvider = place },
        new SetMoveSpeedANodeConfigs { SpeedProvider = Values.Value(FallSpeed) },
        new InstantiateGoWithBindingEntityANodeConfig
        {
            InstantiateSettings = new TemplateProviderSettings { TemplateProvider = new ShotTemplate { Shot = look } },
        },
        new SetProjectileRotateAlongMoveANodeConfig(),
        .. Shot.Smoke(look),
        Set(new ReachedPositionEffectConfig([.. onArrival, new SetClearEntityANodeConfig()])),
    ]);

    /// <summary>Makes something that acts for the hero.</summary>
    public static NodeConfig Make(params NodeConfig[] steps) => new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
    [
        Copy<InTeam>(),
        Copy<AbilityLink>(),
        Copy<NsSourceDamageLink>(),
        Copy<NcDamageValue>(),
        Copy<TowerTypeId>(),
        .. steps,
    ]);

    /// <summary>Sends something down the road, or back from the house, that meets every enemy on its way once.</summary>
    /// <param name="look">What is seen of it.</param>
    /// <param name="onMeeting">A damage tree.</param>
    public static NodeConfig Run(
        ITemplateProvider look,
        IFloatValueProvider speed,
        IFloatValueProvider radius,
        bool isReversed,
        NodeConfig[] onMeeting,
        params NodeConfig[] steps) => Make(
    [
        Set(new EntityCollection()),
        new SetMoveSpeedANodeConfigs { SpeedProvider = speed },
        new SetPathMovementNotInitializedANodeConfig { IsReversed = isReversed },
        new InstantiateGoWithBindingEntityANodeConfig { InstantiateSettings = new TemplateProviderSettings { TemplateProvider = look } },
        Every(Values.Value(Glance), new DefaultDelayEffectData(),
            Hits.HitAroundWith(
                radius,
                [
                    new AddEntityInEntityCollectionANodeConfig { VolleyCacheEntityProvider = Entities.Source, TargetEntityProvider = Entities.Target },
                    .. onMeeting,
                ],
                new HasNotInEntityCollection()),
            If(Conditions.Has<UnitReachTarget>(), new SetClearEntityANodeConfig())),
        .. steps,
    ]);

    /// <summary>For a hit: weakens the target for a time. One that is weakened so already stays as it is.</summary>
    public static NodeConfig Weaken<T>(IBuffProvider buff, IFloatValueProvider seconds) where T : struct, IBuff =>
        If(!new HasBuff<T>().Of(Entities.Target),
            new ApplyBuffANodeConfig { TransferBuff = new DefaultTransferBuff { ToEntityProvider = Entities.Target, BuffProvider = buff } },
            On(Entities.Target, After(seconds, new DefaultDelayEffectData(), new RemoveBuffANodeConfig<T>())));

    /// <summary>The player hears only his own hero.</summary>
    public static NodeConfig Sound(ESound sound) => If(new IsUserTeam(), new CreateSoundPlayRequestEntityANodeConfig { SoundType = sound });
}
