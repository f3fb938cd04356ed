using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Attacks on other towers, which curse or strengthen them.</summary>
public static class TowerShots
{
    /// <summary>An attack with shots at towers, each drawn at random. If the tower is gone when its shot arrives, nothing happens.</summary>
    /// <param name="whom">
    /// Which towers can be hit: a condition on the ability and a place with a tower. It is asked again when the shot arrives, since the tower
    /// may have been merged or hit by another shot meanwhile.
    /// </param>
    /// <param name="onTower">Steps for the tower that is hit. <see cref="Entities.Other"/> is the shot.</param>
    public static AbilityTrees Shooting(IPredictorEntity whom, Shot shot, params NodeConfig[] onTower) => Shooting(whom, [], shot, onTower);

    /// <inheritdoc cref="Shooting(IPredictorEntity, Shot, NodeConfig[])"/>
    /// <param name="favourites">Conditions for places that are preferred among these. The first one counts most.</param>
    public static AbilityTrees Shooting(IPredictorEntity whom, IPredictorEntity[] favourites, Shot shot, params NodeConfig[] onTower) => Attacks.Attack(
        new SelectRandomTarget
        {
            ManySelector = favourites.Aggregate(
                Targets.Towers(whom), static (places, favourite) => new PreferredManySelector { Selector = places, PredictorEntity = favourite }),
        },
        [
            .. shot.Shoot(If(new HasNcSourceDamageLinkEntityAndValid() & new HasTargetEntityAndValid(),
                If(new HasTowerLinkAndValid().Of(Target) & whom.Between(Attacker, Target), OnLinked(Target.Then(Entities.Tower), onTower)))),
            // Without this the next shot would fly to the same place: a target is kept as long as it can be hit.
            Remove<TargetEntity>(),
        ]);
}
