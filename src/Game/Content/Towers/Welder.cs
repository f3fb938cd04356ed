using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Actions;
using Corvane.Battle.Constructor.Predictors;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Towers;

/// <summary>Holds a flame on the first enemy. The longer it stays on the same one, the more it hurts.</summary>
public sealed class Welder : TowerContent
{
    public override int TowerId => 3;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Beaming(Targets.First, "flame",
                If(new HasNotInEntityCollection().Between(Attacker, Target),
                    On(Attacker, new ClearEntityCollectionANodeConfig(), new ResetMoreDamageByTimeANodeConfig()),
                    new AddEntityInEntityCollectionANodeConfig { VolleyCacheEntityProvider = Attacker, TargetEntityProvider = Target }),
                new PrepareMoreDamageByTimeANodeConfig { ApplyPhysical = false },
                new CalculateMoreDamageByTimeANodeConfig { EntityProvider = Attacker })
                .With(new MoreDamageByTime(), new EntityCollection()),
        ],
    };
}
