using Corvane.Battle.Abilities;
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

/// <summary>
/// Pep Stone: a tower that doesn't attack, but adds damage to each hit of its four neighbours. With its talent, every merge on its side charges it,
/// and it adds more.
/// </summary>
public sealed class PowerStone : TowerContent
{
    public override int TowerId => TowerIds.PowerStone;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["33_1_1"] = Mark<PowerStoneTalent_1_1_EnergyTransfer>() };

    public override TowerTrees Build(TowerConfig tower) => new TowerTrees
    {
        Abilities = [Auras.Idle.With(new PowerStoneBuff())],
        InitializeSkillNodeConfig = If(Has<PowerStoneTalent_1_1_EnergyTransfer>(),
            new AddToEffectANodeConfig<PowerStoneTalentRegisterEffect> { AddNodeConfig = If(Has<MergeEvent>(), Charge(tower)) }),
    }
        .WithAura<PowerStoneBuff>(TowerId, new PowerStoneTransferBuff
        {
            BuffProvider = Auras.FromAbility(new PowerStoneBuffProvider()),
            ToEntityProvider = new FirstAbilityListEntityProvider(),
        });

    /// <summary>Steps for a merge event that charge all Power Stones of the side, except one that has just come out of this merge.</summary>
    private NodeConfig Charge(TowerConfig tower)
    {
        var charges = new ClampIntProvider
        {
            InputValueProvider = new AddIntValueProvider { IntValueProvider = new PowerStoneBuffChargeProvider(), AddValue = 1 },
            MinValueProvider = Count(0),
            MaxValueProvider = Count(tower.Fixed.Int("mostCharges")),
        };
        return On(new MergeEventEntityProvider { MergeEventEntity = EMergeEventEntity.TowerPlaceReceive }, ForEach(Targets.OwnAbilities(TowerId),
            If(!new EqualsTwoEntities().Between(Place, Other),
                new SetPowerStoneBuffANodeConfig { ChargeCount = charges, BuffPerCharge = tower.Talent("33_1_1") })));
    }
}
