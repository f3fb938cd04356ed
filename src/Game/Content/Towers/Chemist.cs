/*
 * Builds a shooting ability whose hit steps put an armour buff on the enemy, with the buff made
 * from the ability that fired and a floor from the tower's fixed values.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;

namespace Corvane.Content.Towers;

/// <summary>Hazmat: a tower whose hits lower an enemy's armour against physical damage for good, down to a limit.</summary>
public sealed class Chemist : TowerContent
{
    public override int TowerId => TowerIds.Chemist;

    /// <summary>
    /// The steps run for the hit, so the enemy is Target and the ability is Attacker. The buff
    /// factory is asked of Attacker, which carries the NcChemist component added at the end.
    /// </summary>
    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Shooting(Targets.First, new("virus"),
                new ApplyBuffANodeConfig
                {
                    TransferBuff = new AdditiveTransferBuff
                    {
                        ToEntityProvider = Target,
                        BuffProvider = new CompositeBuffProvider { EntityProvider = Attacker, BuffProvider = new ChemistFactoryBuffProvider() },
                        Floor = tower.Fixed.Signed("floor"),
                    },
                })
                .With(new NcChemist()),
        ],
    };
}
