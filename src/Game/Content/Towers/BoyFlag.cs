using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Steps for the flag that Boys with a talent plant halfway down their side's road. They do more damage the nearer the first enemy is to the flag.
/// </summary>
internal static class BoyFlag
{
    /// <summary>The seconds between two checks whether an enemy is at the flag, and how long Boys attack faster each time.</summary>
    private const float Renewal = 1;

    /// <summary>Selects the flag of the entity's own side.</summary>
    public static ISelector Own => new SelectFirstByFilter
    {
        FilterNodeSettings = new() { With = [typeof(BoyPathPoint), typeof(InTeam)] },
        PredictorEntity = new InSameTeam(),
    };

    /// <summary>Whether an enemy has reached the flag or passed it, asked of the flag. On a side without a flag, it is false.</summary>
    public static IPredictorEntity IsReached => Has<BoyPathPoint>() & !Has<TimeComponent>();

    /// <summary>Steps for an ability that let it do more damage the nearer the first enemy is to the flag.</summary>
    public static NodeConfig Defend => new ApplyBuffANodeConfig
    {
        TransferBuff = new DefaultTransferBuff
        {
            ToEntityProvider = new SelfEntityProvider(),
            BuffProvider = new BoyTalent_1_1_BuffProvider { ToBoyFlagEntityProvider = Own },
        },
    };

    /// <summary>
    /// Steps for any entity of a side. All towers beside a Boy get the bonus of <see cref="Defend"/>, and towers that no longer stand there lose it.
    /// </summary>
    public static NodeConfig CallNeighbours => ForEach(Targets.OwnAbilities(!new ActsAsTower { Id = TowerIds.Boy }),
        If(new ForEachPredictor { ManySelector = Targets.OwnAbilities(TowerIds.Boy), ForEachPredictorEntity = new IsPlusNeighbours() },
            If(new HasBuff<BoyTalent_1_1_LittleDefenderBuff>()).Else(Defend))
        .Else(new RemoveBuffANodeConfig<BoyTalent_1_1_LittleDefenderBuff>()));

    /// <summary>
    /// Steps for a side that plant its flag. With the talent Quick Foot, its Boys attack faster while an enemy is at the flag or past it.
    /// </summary>
    public static NodeConfig Plant(TowerConfig boy)
    {
        var place = Value(boy.Fixed.Float("flagPlace"));
        return new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
            Copy<InTeam>(),
            Set(new BoyPathPoint()),
            new SetFloatDataANodeConfig { DataProvider = Value(0) },
            new SetVector3DataANodeConfig { XDataProvider = Value(boy.Fixed.Float("flagDamage")), YDataProvider = boy.Talent("1_1_1") },
            new SetNormalizedPassedDistanceANodeConfig { ValueProvider = place },
            new SetPositionComponentANodeConfig { Vector3Provider = new ByPathDistancePosition { NormalizeDistance = place } },
            new InstantiateGoWithBindingEntityANodeConfig { InstantiateSettings = new InstantiateVfxSettings { VfxId = VfxIds.BoyFlag } },
            If(HasTalent<BoyTalent_2_2_Foot>(TowerIds.Boy).Of(Entities.Team),
                Every(Value(Renewal), new BoyTalentDelayEffectData(),
                    If(IsReached, ForEach(Targets.OwnAbilities(TowerIds.Boy), SpeedUp(boy.Talent("1_2_2")))))));
    }

    private static NodeConfig SpeedUp(IFloatValueProvider share) =>
        Renew(new SpeedAttackBuffProvider { ValueProvider = share, TimerProvider = Value(Renewal) });
}
