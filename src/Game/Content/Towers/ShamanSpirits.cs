using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>The helpers of the Shaman. Everything is for his ability.</summary>
public sealed class Spirits(TowerConfig tower)
{
    private const int StrongOnes = 3, MostWisdom = 20;

    /// <summary>The one whom the ability has drawn.</summary>
    public NodeConfig[] Call =>
    [
        new SwitchByIntNodeConfig { KeyIntValueProvider = new ShamanSpiritTypeProvider() }.Then(
            new ManyNodeConfig().Then(Burn(HowMany)),
            new ManyNodeConfig().Then(Blow(HowMany)),
            new ManyNodeConfig().Then(Shake)),
        new SetShamanStrongInspirationCountANodeConfig
        {
            CountProvider = new AddIntValueProvider { IntValueProvider = new ShamanStrongInspirationCountProvider(), AddValue = 1 },
        },
        // A Copycat's spirits would teach the side whose Shaman she plays.
        If(HasTalent<ShamanTalent_4_1_WisdomOfSpirits>(tower.Id).Of(Entities.Team),
            new IncrementCounterValueANodeConfig { CounterEntityProvider = Kind }, Teach),
    ];

    /// <summary>Every third spirit is stronger, for those who know how.</summary>
    private IIntValueProvider HowMany => new FloatToIntProvider
    {
        FloatValueProvider = new IfFloatProvider
        {
            Predictor = HasTalent<ShamanTalent_1_1_StrongInspiration>() & (new ShamanStrongInspirationCountProvider() % StrongOnes).Is(StrongOnes - 1),
            TrueFloatValueProvider = tower.Talent("60_1_1"),
            FalseFloatValueProvider = Value(tower.Fixed.Float("towers")),
        },
    };

    /// <summary>Own towers hit harder.</summary>
    public NodeConfig[] Burn(IIntValueProvider towers) => Burn(new InSameTeam(), towers);

    private static NodeConfig[] Burn(IPredictorEntity side, IIntValueProvider towers) =>
    [
        ForEach(Draw(Targets.Towers(side & Targets.ArePhysical), towers), OnTower(
            Renew(new ShamanFireFactoryBuffProvider { EntityProvider = Giver, TimerFloatValueProvider = new ShamanBuffDurationFloatProvider().Of(Giver) }),
            If(HasTalent<ShamanTalent_3_1_GiftOfFire>().Of(Giver), Renew(new ShamanTalent_3_1_GiftOfFireBuffProvider { ValueProvider = Value(1) })),
            On(Entities.Tower, Looks.Show(VfxIds.FactionBuff)))),
    ];

    /// <summary>Towers of the other side miss, but a partner's catch fire, and the enemies are blown back.</summary>
    private NodeConfig[] Blow(IIntValueProvider towers) =>
    [
        If(IsCoop, Burn(new InOppositeTeam(), towers)).Else(ForEach(Draw(Targets.Towers(new InOppositeTeam() & DoesDamage), towers), OnTower(
            Renew(new ShamanWindFactoryBuffProvider { EntityProvider = Giver, TimerFloatValueProvider = new ShamanBuffDurationFloatProvider().Of(Giver) }),
            On(Entities.Tower, Looks.Show(VfxIds.Miss))))),
        If(HasTalent<ShamanTalent_3_2_PranksOfWind>(), ForEach(Targets.All(),
            If(IsBoss, CarryBack("bossBlownBack")).Else(CarryBack("blownBack")))),
    ];

    /// <summary>All enemies lose their feet.</summary>
    private NodeConfig[] Shake =>
    [
        HeroSkills.AimAtEach(Targets.All(),
            Stuns.StunTarget(Value(tower.Fixed.Float("earthStun"))),
            If(HasTalent<ShamanTalent_2_2_EarthEnergy>(), ManaGains.Earn(Count((int)tower.CalculateAttributesForKey("Talent_60_2_2_V1", 1))))),
    ];

    /// <summary>The whole side remembers every spirit. It serves the entity that stands for all Shamans, too.</summary>
    public NodeConfig Teach
    {
        get
        {
            var spirits = new ClampIntProvider
            {
                InputValueProvider = new CounterValueProvider { EntityProvider = Kind }, MinValueProvider = Count(0), MaxValueProvider = Count(MostWisdom),
            };
            return If(spirits > 0, ForEach(Targets.OwnAbilities(new TruePredictor()), Renew(new ShamanTalent_4_1_WisdomOfSpiritsBuffProvider
            {
                ValueProvider = spirits.AsFloat().Of(Other) * tower.Talent("60_4_1"),
            })));
        }
    }

    private static IEntityProvider Kind => new TowerTypeEntityProvider();

    /// <summary>Seen from an ability that gets something: whose spirit it is.</summary>
    private static IEntityProvider Giver => Other.Then(Other);

    private static IPredictorEntity DoesDamage => new IsHasDamageValue().Of(Entities.Tower.Then(new FirstAbilityListEntityProvider())).OfOther();

    private static ManySelectRandom Draw(IManySelector places, IIntValueProvider count) =>
        new() { ManySelector = places, CountProvider = count, AreUniqueOnly = true };

    /// <summary>From a place to the ability on it.</summary>
    private static NodeConfig OnTower(params NodeConfig[] steps) => OnLinked(Entities.Tower.Then(new FirstAbilityListEntityProvider()), steps);

    private NodeConfig[] CarryBack(string distance) =>
    [
        new SetUnitMovementAtDistanceANodeConfig
        {
            FloatValueProvider = new ClampFloatProvider
            {
                InputProvider = new PassedDistanceProvider() - Value(tower.Fixed.Float(distance)),
                MinValueProvider = Value(0),
                MaxValueProvider = new PassedDistanceProvider(),
            },
        },
        new SetPathMovementNotInitializedANodeConfig(),
    ];
}
