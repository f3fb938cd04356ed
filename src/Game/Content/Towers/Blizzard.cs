using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Snowdrift: a tower that hits all enemies on the road at once. Each gust adds frost to them, which slows them down and raises the damage of the
/// next gusts.
/// </summary>
public sealed class Blizzard : TowerContent
{
    public override int TowerId => TowerIds.Blizzard;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["22_1_1"] = Mark<BlizzardTalent_1_1_IceShackles>(),
        ["22_2_1"] = Mark<BlizzardTalent_2_1_FierceCold>(),
        ["22_2_2"] = Mark<BlizzardTalent_2_2_Cooling>(),
    };

    public override TowerTrees Build(TowerConfig tower)
    {
        var isRooting = HasTalent<BlizzardTalent_1_1_IceShackles>() & Conditions.IsEveryNthAttack((int)tower.CalculateAttributesForKey("Talent_22_1_1_V1", 1));
        return new()
        {
            // For the talent Cooling, which strengthens the neighbours.
            TowerComponents = [new ComponentConfig(new NcNeighbours())],
            Abilities =
            [
                Attacks.Attack(Targets.First,
                    new SetDamageValueANodeConfig { PhysicalProvider = Value(0), ElementalProvider = new BlizzardDamageProvider() },
                    ForEach(Targets.All(), Looks.ShowHere(VfxIds.FrostGust), If(new FrostStackCountProvider() < tower.Fixed.Int("maxStacks"), Freeze)),
                    If(
                        isRooting,
                        Hits.HitEverybodyWith(DamageTree.Standard(new PrepareFrozenANodeConfig(), Stuns.StunTarget(Value(tower.Fixed.Float("rootSeconds"))))))
                    .Else(Hits.HitEverybodyWith(DamageTree.Standard(new PrepareFrozenANodeConfig()))),
                    If(HasTalent<BlizzardTalent_2_2_Cooling>(), On(Entities.Tower, ForEach(new NeighboursEntity(), Cool(tower)))))
                    .At(If(HasTalent<BlizzardTalent_2_1_FierceCold>() & new IsBossFight(),
                        new MultiplicativeAttackTimeModificatorANodeConfig { FloatValueProvider = tower.Talent("22_2_1") }))
                    .With(new NcBlizzard(), new AutoAttackCounter(), new HitVoice { Sound = ESound.Battle_HitIce }),
            ],
        };
    }

    /// <summary>Steps for an enemy that add frost to it.</summary>
    private static ApplyBuffANodeConfig Freeze => new()
    {
        TransferBuff = new BlizzardTransferBuff
        {
            ToEntityProvider = new SelfEntityProvider(),
            BuffProvider = new FrostBuffFactoryProvider
            {
                SlowDownPerStackProvider = new BlizzardSlowDownProvider().Of(Other),
                CountStackProvider = new BlizzardStackCountProvider().Of(Other),
            },
        },
    };

    /// <summary>
    /// Steps for a neighbour of the tower. They raise its damage with each gust, up to a limit, and at last also its critical chance.
    /// </summary>
    private static ApplyBuffANodeConfig Cool(TowerConfig tower)
    {
        var perGust = tower.Fixed.Float("coolingPerGust");
        return new()
        {
            TransferBuff = new BlizzardTalent_2_2_CoolingTransferBuff
            {
                ToEntityProvider = new FirstAbilityListEntityProvider(),
                AddPerEachProvider = Value(perGust),
                AddCountChargeValueProvider = Count(1),
                CapCountChargeValueProvider = Count((int)MathF.Round(tower.CalculateAttributesForKey("Talent_22_2_2_V1", 1) / perGust)),
                CritChanceProvider = Value(tower.Fixed.Float("coolingCrit")),
                SoftCapChargeValueProvider = Count(tower.Fixed.Int("coolingCritFrom")),
            },
        };
    }
}
