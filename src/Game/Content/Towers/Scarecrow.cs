using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>
/// Scarecrow: a tower that gives its four neighbours a chance to kill an enemy with a single physical hit. It shoots at enemies as well.
/// </summary>
public sealed class Scarecrow : TowerContent
{
    public override int TowerId => TowerIds.Scarecrow;

    public override TowerTrees Build(TowerConfig tower) =>
        new TowerTrees { Abilities = [Attacks.Shooting(Targets.First, Shot.Of(tower)).With(new NcScarecrow())] }
            .WithAura<NcScarecrowBuff>(TowerId, new ScarecrowTransferBuff
            {
                BuffProvider = Auras.FromAbility(new ScarecrowBuffFactoryProvider()),
                ToEntityProvider = new FirstAbilityListEntityProvider(),
            });
}
