using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Towers;

/// <summary>Bowhunter: a tower that does more damage with its first hit on each enemy, even if other Bowhunters have hit that enemy before.</summary>
public sealed class Huntsman : TowerContent
{
    public override int TowerId => TowerIds.Huntsman;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Shooting(Targets.First, new("arrow"),
                If(new HasNotInEntityCollection().Between(Attacker, Target),
                    new AdditiveDamageModificatorANodeConfig { FloatValueProvider = new HuntsmanMoreDamage().Of(Attacker) },
                    new AddEntityInEntityCollectionANodeConfig { VolleyCacheEntityProvider = Attacker, TargetEntityProvider = Target }))
                .With(new NcHuntsman(), new EntityCollection()),
        ],
    };
}
