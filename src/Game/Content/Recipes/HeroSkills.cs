using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Building blocks for the skills of heroes.</summary>
public static class HeroSkills
{
    /// <summary>The seconds between two searches for enemies in <see cref="Run"/>.</summary>
    private const float SearchInterval = 0.05f;

    private const float FallSpeed = 9;

    /// <summary>A skill that runs the steps when it is used. It stays active for the <c>activeTime</c> in the hero's row.</summary>
    public static AbilityTrees Use(HeroConfig hero, params NodeConfig[] steps) => Use(hero, hero.Always("activeTime"), steps);

    /// <summary>A skill that runs the steps when it is used.</summary>
    /// <param name="seconds">How long the skill stays active. Meanwhile its button stays full.</param>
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

    /// <summary>The same skill, but it can't be used while its side has no tower.</summary>
    public static AbilityTrees ForTowers(this AbilityTrees skill) => skill with
    {
        InstallPacks =
        [
            .. skill.InstallPacks,
            new PerformAbilityEffectConfig(
                If(new CountManyEntityProvider
                {
                    // Towers that leave the board in this frame count, too: when the only two are merged, the new one comes in the next frame.
                    ManySelector = new ByFilterEntity { FilterSettings = new() { With = [typeof(Tower), typeof(InTeam)] }, PredictorEntity = new InSameTeam() },
                    PredictorEntity = new TruePredictor(),
                }.Is(0),
                    Set(new IsHeroSkillForbidden()))
                    .Else(Remove<IsHeroSkillForbidden>())),
        ],
    };

    /// <summary>Makes each selected entity the target of the current one in turn, and runs the steps each time. They usually shoot.</summary>
    public static NodeConfig AimAtEach(IManySelector targets, params NodeConfig[] steps) =>
        new ForEachANodeConfig { ManySelector = targets, UseTempEntity = true }.Then([new SetTargetANodeConfig { EntityProvider = Entities.Other }, .. steps]);

    /// <summary>Fires the shot in an arc at an enemy. If there is none, it flies to the middle of the road.</summary>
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

    /// <summary>Creates an entity that acts for the hero's skill, such as a bomb or a puddle, and runs the steps on it.</summary>
    public static NodeConfig Make(params NodeConfig[] steps) => new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
    [
        Copy<InTeam>(),
        Copy<AbilityLink>(),
        Copy<NsSourceDamageLink>(),
        Copy<NcDamageValue>(),
        Copy<TowerTypeId>(),
        .. steps,
    ]);

    /// <summary>Creates something that runs along the road, or back from its end, and hits every enemy on its way once.</summary>
    /// <param name="look">Its picture or visual effect.</param>
    /// <param name="onMeeting">The steps of each hit, usually from <see cref="DamageTree"/>.</param>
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
        Every(Values.Value(SearchInterval), new DefaultDelayEffectData(),
            Hits.HitWithin(
                radius,
                [
                    new AddEntityInEntityCollectionANodeConfig { VolleyCacheEntityProvider = Entities.Source, TargetEntityProvider = Entities.Target },
                    .. onMeeting,
                ],
                new HasNotInEntityCollection()),
            If(Conditions.Has<UnitReachTarget>(), new SetClearEntityANodeConfig())),
        .. steps,
    ]);

    /// <summary>Steps for a hit that give its target a harmful buff for a time. If it already has one of this type, nothing changes.</summary>
    public static NodeConfig Weaken<T>(IBuffProvider buff, IFloatValueProvider seconds) where T : struct, IBuff =>
        If(!new HasBuff<T>().Of(Entities.Target),
            new ApplyBuffANodeConfig { TransferBuff = new DefaultTransferBuff { ToEntityProvider = Entities.Target, BuffProvider = buff } },
            On(Entities.Target, After(seconds, new DefaultDelayEffectData(), new RemoveBuffANodeConfig<T>())));

    /// <summary>Plays a sound, but only if the entity is on the player's side.</summary>
    public static NodeConfig Sound(ESound sound) => If(new IsUserTeam(), new CreateSoundPlayRequestEntityANodeConfig { SoundType = sound });
}
