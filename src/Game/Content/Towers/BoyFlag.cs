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

/// <summary>The flag that a side's Boys plant halfway down the road, and defend.</summary>
internal static class BoyFlag
{
    private const float Renewal = 1;

    public static ISelector Own => new SelectFirstByFilter
    {
        FilterNodeSettings = new() { With = [typeof(BoyPathPoint), typeof(InTeam)] },
        PredictorEntity = new InSameTeam(),
    };

    /// <summary>An enemy stands at the flag or behind it. A Copycat's side has none.</summary>
    public static IPredictorEntity IsReached => Has<BoyPathPoint>() & !Has<TimeComponent>();

    /// <summary>For an ability: the nearer the first enemy is to the flag, the harder it hits.</summary>
    public static NodeConfig Defend => new ApplyBuffANodeConfig
    {
        TransferBuff = new DefaultTransferBuff
        {
            ToEntityProvider = new SelfEntityProvider(),
            BuffProvider = new BoyTalent_1_1_BuffProvider { ToBoyFlagEntityProvider = Own },
        },
    };

    /// <summary>Lets the towers beside a Boy defend the flag too, and only those. For the side's Boys as a whole.</summary>
    public static NodeConfig CallNeighbours => ForEach(Targets.OwnAbilities(!new IsTowerTypeId { Id = TowerIds.Boy, OtherEntity = true }),
        If(new ForEachPredictor { ManySelector = Targets.OwnAbilities(TowerIds.Boy), ForEachPredictorEntity = new IsPlusNeighbours() },
            If(new HasBuff<BoyTalent_1_1_LittleDefenderBuff>()).Else(Defend))
        .Else(new RemoveBuffANodeConfig<BoyTalent_1_1_LittleDefenderBuff>()));

    /// <summary>For the side that owns it.</summary>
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
