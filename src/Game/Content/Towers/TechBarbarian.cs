using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Data;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Iron Arm: a tower that does more damage to bosses and special enemies. While bosses are fighting, it attacks twice as fast and does more damage to
/// all.
/// </summary>
public sealed class TechBarbarian : TowerContent
{
    public override int TowerId => TowerIds.TechBarbarian;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Shooting(Targets.First, new("bullet"),
                If(
                    !new UnitTypePredictor { Types = [EUnitType.DEFAULT] }.Of(Target),
                    Add(new TechbarbarianMoreDamageToRareAndBoss { EntityProvider = Attacker })),
                If(new IsBossFight(), Add(new TechbarbarianMoreDamageBuffPhase { EntityProvider = Attacker })))
                .At(If(new IsBossFight(), new MultiplicativeAttackTimeModificatorANodeConfig { FloatValueProvider = Value(1) }))
                .With(new NcTechbarbarian()),
        ],
    };

    private static AdditiveDamageModificatorANodeConfig Add(IFloatValueProvider share) => new() { FloatValueProvider = share };
}
