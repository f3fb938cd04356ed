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

/// <summary>The spirits of the <see cref="Shaman"/>: fire, wind and earth. Unless a comment says otherwise, the steps are for its ability.</summary>
public sealed class Spirits(TowerConfig tower)
{
    /// <summary>
    /// For talents: every <c>StrongOnes</c>-th spirit is stronger, and up to <c>MostWisdom</c> spirits raise the damage of the side.
    /// </summary>
    private const int StrongOnes = 3, MostWisdom = 20;

    /// <summary>Steps that call the spirit which was drawn for the ability.</summary>
    public NodeConfig[] Call =>
    [
        new SwitchByIntNodeConfig { KeyIntValueProvider = new ShamanSpiritTypeProvider() }.Then(
            new ManyNodeConfig().Then(Burn(HowMany)),
            new ManyNodeConfig().Then(Blow(HowMany)),
            new ManyNodeConfig().Then(Shake)),
        // Each side counts its own spirits: a Cosplayer shares his kind with the other side's Shamans.
        If(HasTalent<ShamanTalent_1_1_StrongInspiration>(), On(Entities.Team, new SetShamanStrongInspirationCountANodeConfig
        {
            CountProvider = new AddIntValueProvider { IntValueProvider = new ShamanStrongInspirationCountProvider(), AddValue = 1 },
        })),
        // The talent is asked of the side, not of the tower. A Cosplayer in the form of a Shaman has the other
        // side's talents, and that side would get the bonus.
        If(HasTalent<ShamanTalent_4_1_WisdomOfSpirits>(tower.Id).Of(Entities.Team),
            new IncrementCounterValueANodeConfig { CounterEntityProvider = Kind }, Teach),
    ];

    /// <summary>How many towers a spirit reaches. With the talent Strong Inspiration, every third spirit reaches more.</summary>
    private IIntValueProvider HowMany => new FloatToIntProvider
    {
        FloatValueProvider = new IfFloatProvider
        {
            Predictor = HasTalent<ShamanTalent_1_1_StrongInspiration>()
                & (new ShamanStrongInspirationCountProvider().Of(Entities.Team) % StrongOnes).Is(StrongOnes - 1),
            TrueFloatValueProvider = tower.Talent("60_1_1"),
            FalseFloatValueProvider = Value(tower.Fixed.Float("towers")),
        },
    };

    /// <summary>Steps that call the spirit of fire: some physical towers of the own side do more damage for a while.</summary>
    /// <param name="towers">How many towers the spirit reaches. They are drawn at random.</param>
    public NodeConfig[] Burn(IIntValueProvider towers) => Burn(new InSameTeam(), towers);

    private static NodeConfig[] Burn(IPredictorEntity side, IIntValueProvider towers) =>
    [
        ForEach(Draw(Targets.Towers(side & Targets.ArePhysical), towers), OnTower(
            Renew(new ShamanFireFactoryBuffProvider { EntityProvider = Giver, TimerFloatValueProvider = new ShamanBuffDurationFloatProvider().Of(Giver) }),
            If(HasTalent<ShamanTalent_3_1_GiftOfFire>().Of(Giver), Renew(new ShamanTalent_3_1_GiftOfFireBuffProvider { ValueProvider = Value(1) })),
            On(Entities.Tower, Looks.Show(VfxIds.FactionBuff)))),
    ];

    /// <summary>
    /// Steps that call the spirit of wind: some towers of the rival miss with a part of their hits for a while. A partner's towers get fire
    /// instead. With a talent, all enemies are blown back.
    /// </summary>
    private NodeConfig[] Blow(IIntValueProvider towers) =>
    [
        If(IsCoop, Burn(new InOppositeTeam(), towers)).Else(ForEach(Draw(Targets.Towers(new InOppositeTeam() & DoesDamage), towers), OnTower(
            Renew(new ShamanWindFactoryBuffProvider { EntityProvider = Giver, TimerFloatValueProvider = new ShamanBuffDurationFloatProvider().Of(Giver) }),
            On(Entities.Tower, Looks.Show(VfxIds.Miss))))),
        If(HasTalent<ShamanTalent_3_2_PranksOfWind>(), ForEach(Targets.All(),
            If(IsBoss, CarryBack("bossBlownBack")).Else(CarryBack("blownBack")))),
    ];

    /// <summary>Steps that call the spirit of earth, which stuns all enemies.</summary>
    private NodeConfig[] Shake =>
    [
        HeroSkills.AimAtEach(Targets.All(),
            Stuns.StunTarget(Value(tower.Fixed.Float("earthStun"))),
            If(HasTalent<ShamanTalent_2_2_EarthEnergy>(), ManaGains.Earn(Count((int)tower.CalculateAttributesForKey("Talent_60_2_2_V1", 1))))),
    ];

    /// <summary>
    /// Steps that raise the elemental damage of all own towers for each spirit that was called, up to a limit. They also
    /// work on the entity that stands for all Shamans.
    /// </summary>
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

    /// <summary>The entity that stands for all Shamans, which counts the spirits.</summary>
    private static IEntityProvider Kind => new TowerTypeEntityProvider();

    /// <summary>The Shaman's ability, found from an ability that the spirit has reached.</summary>
    private static IEntityProvider Giver => Other.Then(Other);

    /// <summary>A condition for <see cref="Targets.Towers"/>: whether the tower on the place does damage.</summary>
    private static IPredictorEntity DoesDamage => new IsHasDamageValue().Of(Entities.Tower.Then(new FirstAbilityListEntityProvider())).OfOther();

    private static ManySelectRandom Draw(IManySelector places, IIntValueProvider count) =>
        new() { ManySelector = places, CountProvider = count, AreUniqueOnly = true };

    /// <summary>Steps for a place that run <paramref name="steps"/> on the first ability of its tower.</summary>
    private static NodeConfig OnTower(params NodeConfig[] steps) => OnLinked(Entities.Tower.Then(new FirstAbilityListEntityProvider()), steps);

    /// <summary>Steps for an enemy that take it back on the road.</summary>
    /// <param name="distance">The key of the distance in the tower's row.</param>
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
